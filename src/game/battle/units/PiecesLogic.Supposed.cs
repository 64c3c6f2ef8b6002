namespace Sandtable.Game;

/// <summary>
/// What a unit would be worth elsewhere or under a general. The formulas of the fight work it out for a likeness that no
/// tile, list or event knows of; the unit itself is only read.
/// </summary>
public sealed partial class PiecesLogic
{
    /// <summary>The unit as lists and records of the battle know it: itself, or the one that a likeness stands for.</summary>
    internal PiecesLogic real { get => field ?? this; private init; }

    /// <summary>The strength of somebody on board: once he has left the carrier, his general and his skills serve him again.</summary>
    public (int attack, int defence) shownStrengthBeside(PiecesLogic carrier)
    {
        PiecesLogic landed = likeness(carrier.mBoardTileLogic, GeneralIdx, GeneralLevel);
        return ((int)landed.attackOnOpenGround(true, null, mPiecesData.m_curHp), (int)Math.Max(landed.defenceOnOpenGround(true, null, true), 0));
    }

    /// <summary>The strength under a general whom it does not have yet; one for hire comes as he is.</summary>
    public (int attack, int defence) shownStrengthUnder(int generalId)
    {
        int level = PlayerData.getGeneralById(generalId)?.Level ?? GameConfigData.mGeneralDatas[generalId].minLevel;
        return likeness(mBoardTileLogic, generalId, level).shownStrength;
    }

    private PiecesLogic likeness(BoardTileLogic? place, int generalId, int generalLevel) => new()
    {
        real = this,
        mPiecesData = mPiecesData.under(generalId, generalLevel),
        mBoardLogic = mBoardLogic,
        mBoardTileLogic = place,
        mLoaded = mLoaded,
    };
}
