namespace Sandtable.Game;

/// <summary>When a scripted event is tested.</summary>
public enum gameEventTrigger_type
{
    gameEventTrigger_Null = -1,
    gameEventTrigger_type_roundNum = 0,
    gameEventTrigger_type_StandHere = 1,
    gameEventTrigger_type_PiecesDie = 2,
    gameEventTrigger_type_Occop = 3,
    gameEventTrigger_type_Occoped = 4,
    gameEventTrigger_type_PiecesNum = 5,
    gameEventTrigger_type_previouActive = 6,
    gameEventTrigger_type_pieceHurt = 7,
}

/// <summary>Whom a trigger or an action means.</summary>
public enum GameEventPieceSelect
{
    none = -1,
    user = 0,
    friendAi = 1,
    user_friend = 2,
    enemy = 3,
    target_tag = 4,
    target_pieces = 5,
}

/// <summary>How two battle variables are compared.</summary>
public enum ComparisonSymbol
{
    GreaterThan = 0,
    BeEqualOrGreaterThan = 1,
    EqualTo = 2,
    LessThan = 3,
    LessThanOrEqualTo = 4,
}

/// <summary>A scripted event of a level: one trigger, an optional condition on a battle variable, and its actions.</summary>
public sealed partial class GameEventEx : ParamList
{
    public GameEventData[] m_eventData = [];
    public int m_TriggerType = -1;
    public int m_groupIdx = -1; // of a group only one event ever fires
    public int mIdx;
    public bool m_isTrigger;
    public bool isNeedFormula;
    public string parameter1 = "";
    public int comparisonSymbol = (int)ComparisonSymbol.EqualTo;
    public bool isGlobalVarial = true; // compares with parameter2, else with the variable named parameter3
    public int parameter2;
    public string parameter3 = "";

    public void pass(ProfileStream s)
    {
        s.small(ref m_TriggerType);
        s.item(ref mIdx);
        s.item(ref m_groupIdx);
        s.item(ref m_isTrigger);
        passParams(s);
        s.array(ref m_eventData!, leastSize: 4, (ref action) => (action ??= new GameEventData()).pass(s));
        s.item(ref isNeedFormula);
        s.item(ref parameter1);
        s.item(ref comparisonSymbol);
        s.item(ref isGlobalVarial);
        s.item(ref parameter2);
        s.item(ref parameter3);
    }

    /// <summary>What an action does.</summary>
    public enum GameEventType
    {
        GameEventType_Null = -1,
        GameEventType_AddTroop = 0,
        GameEventType_ChangePlayer = 2,
        GameEventType_ChangeShiqi = 3,
        GameEventType_MoveCamera = 4,
        GameEventType_Animation = 5,
        GameEventType_Cinema = 6,
        GameEventType_ChangeAi = 7,
        GameEventType_openFog = 8,
        GameEventType_openBlackEdge = 9,
        GameEventType_closeBlackEdge = 10,
        GameEventType_removePieces = 11,
        GameEventType_AiToPlayerContral = 12,
        GameEventType_showTileTips = 13,
        GameEventType_swapAi = 14,
        GameEventType_playAudio = 15,
        GameEventType_remove_effect = 16,
        GameEventType_ChangeRank = 17,
        GameEventType_GameEnd = 18,
        GameEventType_ChangeProductId = 19,
        GameEventType_PiecesAnimation = 20,
        GameEventType_RemovePiecesAnimation = 21,
        GameEventType_ChangeTilemap = 22,
        GameEventType_ChangeTileData = 23,
        GameEventType_ShowHitText = 24,
        GameEventType_ShowTeachTipsInBoard = 25,
        GameEventType_CloseTeachTipsInBoard = 26,
        GameEventType_ShowTeachTipsInPiece = 27,
        GameEventType_CloseTeachTipsInPiece = 28,
        GameEventType_ChangeGlobalVariableValue = 29,
        GameEventType_TagAnimation = 30,
    }
}
