namespace Sandtable.Game;

public sealed partial class PiecesData
{
    public void saveToFile(ByteWriter writer) => writer.Framed(writeBody);

    /// <summary>Reads one record; groups that older files lack keep their defaults.</summary>
    public static PiecesData loadFromFile(ByteReader file)
    {
        ByteReader reader = file.Slice(file.Int());
        var data = new PiecesData();
        data.readHead(reader);
        data.readGroups(reader);
        data.readTail(reader);
        return data;
    }

    private void writeBody(ByteWriter writer)
    {
        writer.Int(m_guid);
        writer.Int(mSaveVersionId);
        writer.Int(mPiecesIdx);
        writer.Int(mDieNum);
        writer.Int(mLimitMoveTurn);
        writer.Int(m_GeneralId);
        writer.Int(m_GeneralLevl);
        writer.Int(m_troopId);
        writer.Int(countryIdx);
        writer.Int(mCampId);
        writer.Int(mPlayerId);
        writer.Bool(m_isMoved);
        writer.Bool(m_isAttack);
        writer.Float(m_allHp);
        writer.Float(m_curHp);
        writer.Int(m_curOil);
        writer.Int(m_allOil);
        writer.Int(m_curBullet);
        writer.Int(m_allBullet);
        writer.Int(m_rank);
        writer.Int(m_exp);
        writer.Int(m_shiqi);
        foreach (bool state in m_crossState) writer.Bool(state);
        writer.Text(m_AIName);
        writer.Int(m_killNum);
        writer.Bool(m_ishide);
        writer.Int(m_zhuangzaiGuid.Count);
        foreach (int guid in m_zhuangzaiGuid) writer.Int(guid);
        writer.Int(mTileId);
        writer.Int(mPreTileId);
        writer.Int(m_MoveTargetTileId);
        writer.Bool(m_canLoaded);
        writeGroups(writer);
        writeTail(writer);
    }

    private void writeGroups(ByteWriter writer)
    {
        writer.Bool(mBuildData != null);
        mBuildData?.saveToFile(writer);

        writer.Bool(mProducts != null);
        if (mProducts != null)
        {
            writer.Int(mProductDelta);
            writer.Int(mProductDeltaDef);
            writer.Int(mProducts.Length);
            foreach (ProductSet set in mProducts)
            {
                writer.Int(set.mPlayerId);
                writer.Int(set.mProductId);
            }
        }

        if (mSaveVersionId == 0) return; // blocks of that version have no tag group at all
        writer.Bool(mTagSet != null);
        if (mTagSet == null) return;
        writer.Int(mTagSet.Length);
        foreach (TagSet set in mTagSet)
        {
            writer.Int(set.mPlayerId);
            writer.Text(set.mProductTag);
        }
    }

    private void writeTail(ByteWriter writer)
    {
        writer.Text(mTag);
        writer.Byte((byte)mCurAiMode);
        writer.Int(mDefendTileId);
        writer.Bool(mInStealth);
        writer.Bool(mInLighting);
        writer.Int(mLimitAtkTurn);
        writer.Int(mUsedMainSkill.Count);
        foreach ((int skill, int round) in mUsedMainSkill)
        {
            writer.Int(skill);
            writer.Int(round);
        }
        writer.Int(m_CreateTurn);
        writer.Byte((byte)mCurDirection);
        writer.Bool(mInPermanentBurn);
        writer.Int(attributeBuffs.Count);
        foreach ((int id, AttributeBuffLogic buff) in attributeBuffs)
        {
            writer.Int(id);
            buff.SaveToFile(writer);
        }
    }

    private void readHead(ByteReader reader)
    {
        m_guid = reader.Int();
        mSaveVersionId = reader.Int();
        mPiecesIdx = reader.Int();
        mDieNum = reader.Int();
        mLimitMoveTurn = reader.Int();
        m_GeneralId = reader.Int();
        m_GeneralLevl = reader.Int();
        m_troopId = reader.Int();
        countryIdx = reader.Int();
        mCampId = reader.Int();
        mPlayerId = reader.Int();
        m_isMoved = reader.Bool();
        m_isAttack = reader.Bool();
        m_allHp = reader.Float();
        m_curHp = reader.Float();
        m_curOil = reader.Int();
        m_allOil = reader.Int();
        CurBullet = reader.Int();
        m_allBullet = reader.Int();
        m_rank = reader.Int();
        m_exp = reader.Int();
        m_shiqi = reader.Int();
        for (int i = 0; i < m_crossState.Length; i++) m_crossState[i] = reader.Bool();
        m_AIName = reader.Text();
        m_killNum = reader.Int();
        m_ishide = reader.Bool();
        for (int left = reader.Count(4); left > 0; left--) m_zhuangzaiGuid.Add(reader.Int());
        mTileId = reader.Int();
        mPreTileId = reader.Int();
        m_MoveTargetTileId = reader.Int();
        m_canLoaded = reader.Bool();
    }

    private void readGroups(ByteReader reader)
    {
        if (reader.Bool())
        {
            BuildData read = Game.BuildData.loadFromFile(reader);
            mBuildData = mBuildList.Find(read.isEquip);
            if (mBuildData == null) mBuildList.Add(mBuildData = read);
        }
        if (reader.Bool())
        {
            mProductDelta = reader.Int();
            mProductDeltaDef = reader.Int();
            mProducts = new ProductSet[reader.Count(8)];
            for (int i = 0; i < mProducts.Length; i++) mProducts[i] = new ProductSet { mPlayerId = reader.Int(), mProductId = reader.Int() };
        }
        if (mSaveVersionId == 0 || !reader.Bool()) return;
        mTagSet = new TagSet[reader.Count(5)];
        for (int i = 0; i < mTagSet.Length; i++) mTagSet[i] = new TagSet { mPlayerId = reader.Int(), mProductTag = reader.Text() };
    }

    private void readTail(ByteReader reader)
    {
        if (reader.AtEnd) return;
        mTag = reader.Text();
        if (reader.AtEnd) return;
        mCurAiMode = reader.Byte();
        mDefendTileId = reader.Int();
        mInStealth = reader.Bool();
        if (reader.AtEnd) return;
        mInLighting = reader.Bool();
        mLimitAtkTurn = reader.Int();
        if (reader.AtEnd) return;
        for (int left = reader.Count(8); left > 0; left--)
        {
            int skill = reader.Int();
            mUsedMainSkill[skill] = reader.Int();
        }
        m_CreateTurn = reader.Int();
        if (reader.AtEnd) return;
        mCurDirection = reader.Byte();
        if (reader.AtEnd) return;
        mInPermanentBurn = reader.Bool();
        if (reader.AtEnd) return;
        for (int left = reader.Count(24); left > 0; left--)
        {
            int id = reader.Int();
            attributeBuffs[id] = AttributeBuffLogic.LoadFromFile(reader);
        }
    }
}
