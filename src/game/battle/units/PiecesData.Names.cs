/*
 * Passes each property straight to its field, with no clamping, no event and no update of related
 * state; a write here equals a write to the field. Rules that tie several fields together live in
 * the methods that change them, such as changeAiMode and createBuildData.
 */
namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class PiecesData
{
    /// <summary>
    /// Afterwards isMianSkillUsed is false and getMianSkillUsedTurn gives -1 for the skill; an id
    /// that was not noted changes nothing.
    /// </summary>
    public void removeUsedMianSkill(int skillId) => mUsedMainSkill.Remove(skillId);

    public void LogBuffInfo()
    {
        foreach (AttributeBuffLogic buff in attributeBuffs.Values)
            Log.Info($"Buff {buff.attributeBuffId}, turns: {buff.GetRemainTurn()}, stacks: {buff.GetStacks()}");
    }

    public int TroopId { get => m_troopId; set => m_troopId = value; }
    public bool IsMoved { get => m_isMoved; set => m_isMoved = value; }
    public bool IsAttack { get => m_isAttack; set => m_isAttack = value; }
    public bool CanLoaded { get => m_canLoaded; set => m_canLoaded = value; }
    public float AllHp { get => m_allHp; set => m_allHp = value; }
    /// <summary>
    /// Not held between zero and AllHp; the caller has to keep the range.
    /// </summary>
    public float CurHp { get => m_curHp; set => m_curHp = value; }
    public int CurOil { get => m_curOil; set => m_curOil = value; }
    public int AllOil { get => m_allOil; set => m_allOil = value; }
    public int AllBullet { get => m_allBullet; set => m_allBullet = value; }
    public int Exp { get => m_exp; set => m_exp = value; }
    public int Shiqi { get => m_shiqi; set => m_shiqi = value; }
    public int KillNum { get => m_killNum; set => m_killNum = value; }
    /// <summary>
    /// Hands out the list itself, so changes to it reach this record and copies made by under.
    /// </summary>
    public List<int> ZhuangzaiGuid { get => m_zhuangzaiGuid; set => m_zhuangzaiGuid = value; }
    public int GeneralId { get => m_GeneralId; set => m_GeneralId = value; }
    public int GeneralLevl { get => m_GeneralLevl; set => m_GeneralLevl = value; }
    /// <summary>
    /// A replacement needs three flags, since reading a saved block expects that many.
    /// </summary>
    public bool[] CrossState { get => m_crossState; set => m_crossState = value; }
    /// <summary>
    /// Not part of the saved block; a loaded unit starts again at 0.
    /// </summary>
    public int AttackNum { get => m_attackNum; set => m_attackNum = value; }
    public bool Ishide { get => m_ishide; set => m_ishide = value; }
    /// <summary>
    /// Changes only the number; the list of units that the tile holds is not touched.
    /// </summary>
    public int TileId { get => mTileId; set => mTileId = value; }
    public int PreTileId { get => mPreTileId; set => mPreTileId = value; }
    public int MoveTargetTileId { get => m_MoveTargetTileId; set => m_MoveTargetTileId = value; }
    public int CreateTurn { get => m_CreateTurn; set => m_CreateTurn = value; }
    public bool IsInStealth { get => mInStealth; set => mInStealth = value; }
    /// <summary>
    /// Not saved either, so it is 0 after loading until it is set again.
    /// </summary>
    public int DodgeRate { get => m_dodgeRate; set => m_dodgeRate = value; }
    public bool InLighting { get => mInLighting; set => mInLighting = value; }
    public bool InPermanentBurn { get => mInPermanentBurn; set => mInPermanentBurn = value; }
    public int LimitMoveTurn { get => mLimitMoveTurn; set => mLimitMoveTurn = value; }
    public int LimitAtkTurn { get => mLimitAtkTurn; set => mLimitAtkTurn = value; }
    public string PiecesTag { get => mTag; set => mTag = value; }
    public int PlayerId { get => mPlayerId; set => mPlayerId = value; }
    public int CurDirection { get => mCurDirection; set => mCurDirection = value; }
    public bool IsNeedBeSave { get => mIsNeedBeSave; set => mIsNeedBeSave = value; }
    /// <summary>
    /// Sets the tile alone, whereas setDefendTileId of PiecesLogic also switches the unit to
    /// defence.
    /// </summary>
    public int DefendTileId { get => mDefendTileId; set => mDefendTileId = value; }
    /// <summary>
    /// The number of an ai_mode. The name of the AI graph stays as it was; changeAiMode sets both.
    /// </summary>
    public int AIMode { get => mCurAiMode; set => mCurAiMode = value; }
    public ProductSet[]? Products { get => mProducts; set => mProducts = value; }
    public TagSet[]? TagSets { get => mTagSet; set => mTagSet = value; }
    public int ProductDelta { get => mProductDelta; set => mProductDelta = value; }
    public int ProductDeltaDef { get => mProductDeltaDef; set => mProductDeltaDef = value; }
    /// <summary>
    /// Not saved; 0 after loading.
    /// </summary>
    public int FightBackCount { get => fightBackCount; set => fightBackCount = value; }
    /// <summary>
    /// Without a setter, because builder and building must point to one object: createBuildData
    /// links both, while clearBuildData releases only the record it is called on.
    /// </summary>
    public BuildData? BuildData => mBuildData;
}
