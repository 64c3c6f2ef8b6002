namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public bool occupyAble() => hasFunction(Pfunction.Pfunction_occupy) || mGainOccupy
        || canGetScenceBuf() && ScienceManager.hasSkillFunctionForScience(this, pieces_type.pieces_type_none,
        Effect_Function.E_Function_getOccupyAbility) != null;

    public bool canOccupied() => hasFunction(Pfunction.Pfunction_product) || hasFunction(Pfunction.Pfunction_productRes);

    /// <summary>A building that the user's side could take, and doesn't have.</summary>
    public bool isToBeTaken => canOccupied() && PieceCampId != mBoardLogic.getUserCamp();

    /// <summary>The user has to shoot it down before anybody of his gets in.</summary>
    public bool isWalled => isToBeTaken && attackedAble();

    /// <summary>Nobody stands in this building: only its walls, if it has any, keep an enemy out.</summary>
    public bool isEmpty => mBoardTileLogic?.getTopPieces() == this;

    /// <summary>Captures the first building of another camp on the unit's tile.</summary>
    public bool checkOccupy()
    {
        if (mBoardTileLogic is not { PiecesCount: > 1 } tile || !occupyAble()) return false;
        PiecesLogic? building = tile.mPiecesLogic.Find(unit => unit != this && unit.PieceCampId != PieceCampId && unit.canOccupied());
        building?.occupied(this);
        return building != null;
    }

    /// <summary>This building now belongs to the capturer; whoever is inside dies.</summary>
    public void occupied(PiecesLogic capturer)
    {
        (int country, int player, int camp) = (CountryIdx, PlayerId, PieceCampId);
        PieceManager.mInstance!.onPiecesCountryChanged(this, player, capturer.PlayerId);
        mPiecesData.mPlayerId = capturer.PlayerId;
        mPiecesData.countryIdx = capturer.CountryIdx;
        mPiecesData.mCampId = capturer.PieceCampId;
        playClip(ConstantData.captureAnimation, false);
        if (ConfigData.mHp > 0)
        {
            mPiecesData.m_allHp = fullLife();
            setHp(Math.Min(ConfigData.mHp, mPiecesData.m_allHp));
        }
        while (popZhuangzaiList() is { } inside)
        {
            inside.mHarm = LossCause.by(capturer);
            inside.piecesDie(null);
        }
        if (!EffectsSkipped) mBoardLogic.mShow.sound("occ_bulid", Node.Position);
        PiecesEventManager.onPiecesEvent(PEvent_occupy, DataBundle.getDefaultBundle()
            .setValue("occupier", capturer).setValue("occupied", this)
            .setValue("oldcountry", country).setValue("oldplayer", player).setValue("oldcamp", camp));
        if (mBoardTileLogic != null) recheckStealthAround(mBoardTileLogic);
    }
}
