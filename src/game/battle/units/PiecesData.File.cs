/*
 * Stores a unit as one block with its length in front, and reads it back into a fresh record. The
 * same pass methods serve both directions, so the order of their calls is the file layout. Fixed
 * fields come first, then the groups that may be absent, then a tail that may end early.
 * Constructions that are read gather in the static mBuildList, which keeps them until
 * clearBuildList is called.
 */
namespace Sandtable.Game;

public sealed partial class PiecesData
{
    public void saveToFile(ByteWriter writer) => writer.Framed(body => pass(new ProfileStream(body)));

    /// <summary>Reads one record; groups that older files lack keep their defaults.</summary>
    public static PiecesData loadFromFile(ByteReader file)
    {
        var data = new PiecesData();
        // The slice ends with this record, so hasMore in the tail sees the end of the block and
        // not of the whole file.
        data.pass(new ProfileStream(file.Slice(file.Int()), walksPast: false));
        return data;
    }

    private void pass(ProfileStream s)
    {
        // A field put in between would shift all that follow; new ones belong at the end of the
        // tail, behind their own hasMore.
        s.item(ref m_guid);
        s.item(ref mSaveVersionId);
        s.item(ref mPiecesIdx);
        s.item(ref mDieNum);
        s.item(ref mLimitMoveTurn);
        s.item(ref m_GeneralId);
        s.item(ref m_GeneralLevl);
        s.item(ref m_troopId);
        s.item(ref countryIdx);
        s.item(ref mCampId);
        s.item(ref mPlayerId);
        s.item(ref m_isMoved);
        s.item(ref m_isAttack);
        s.item(ref m_allHp);
        s.item(ref m_curHp);
        s.item(ref m_curOil);
        s.item(ref m_allOil);
        s.item(ref m_curBullet);
        if (s.isReading) CurBullet = m_curBullet; // never below zero
        s.item(ref m_allBullet);
        s.item(ref m_rank);
        s.item(ref m_exp);
        s.item(ref m_shiqi);
        // No count is written here, so the length of the array, three by default, is itself part
        // of the layout.
        for (int i = 0; i < m_crossState.Length; i++) s.item(ref m_crossState[i]);
        s.item(ref m_AIName);
        s.item(ref m_killNum);
        s.item(ref m_ishide);
        s.list(m_zhuangzaiGuid);
        s.item(ref mTileId);
        s.item(ref mPreTileId);
        s.item(ref m_MoveTargetTileId);
        s.item(ref m_canLoaded);
        passGroups(s);
        passTail(s);
    }

    private void passGroups(ProfileStream s)
    {
        if (s.has(mBuildData))
        {
            // A fresh record holds no construction yet, so reading fills a new one.
            BuildData building = mBuildData ?? new BuildData();
            building.pass(s);
            // Comes after the fields are filled, because share compares them.
            if (s.isReading) share(building);
        }
        if (s.has(mProducts))
        {
            s.item(ref mProductDelta);
            s.item(ref mProductDeltaDef);
            s.array(ref mProducts, leastSize: 8, (ref set) =>
            {
                set ??= new ProductSet();
                s.item(ref set.mPlayerId);
                s.item(ref set.mProductId);
            });
        }
        // The version is tested first so that has does not touch the stream for such blocks.
        if (mSaveVersionId == 0 || !s.has(mTagSet)) return; // blocks of that version have no tag group at all
        s.array(ref mTagSet, leastSize: 5, (ref set) =>
        {
            set ??= new TagSet();
            s.item(ref set.mPlayerId);
            s.item(ref set.mProductTag);
        });
    }

    /// <summary>Builder and building hold one and the same construction.</summary>
    private void share(BuildData read)
    {
        // Whichever of the two records is read second finds equal values in the list and takes
        // over that object, dropping its own copy.
        mBuildData = mBuildList.Find(read.isEquip);
        if (mBuildData == null) mBuildList.Add(mBuildData = read);
    }

    private void passTail(ProfileStream s)
    {
        // Each hasMore is a place where a block may end. One that stops after mTag leaves the mode
        // at attack and the tile to defend at -1.
        if (!s.hasMore) return;
        s.item(ref mTag);
        if (!s.hasMore) return;
        s.small(ref mCurAiMode);
        s.item(ref mDefendTileId);
        s.item(ref mInStealth);
        if (!s.hasMore) return;
        s.item(ref mInLighting);
        s.item(ref mLimitAtkTurn);
        if (!s.hasMore) return;
        s.map(mUsedMainSkill);
        s.item(ref m_CreateTurn);
        if (!s.hasMore) return;
        s.small(ref mCurDirection);
        if (!s.hasMore) return;
        s.item(ref mInPermanentBurn);
        if (!s.hasMore) return;
        s.map(attributeBuffs, leastSize: 24, (ref buff) => (buff ??= new AttributeBuffLogic()).pass(s));
    }
}
