namespace Sandtable.Game;

/// <summary>When a scripted event fires.</summary>
public sealed partial class GameEventManager
{
    private const byte Nobody = 255;
    private const string RuledOut = "ruledOut";

    /// <summary>Tests the events of one kind of trigger; true when one has fired.</summary>
    public static bool triggerEvent(gameEventTrigger_type type, int turn, PiecesLogic? unit, BoardTileLogic? tile) =>
        mInstance is { mBoardLogic.isOver: false } manager && manager.checkEventTrigger(type, turn, unit, tile);

    public void onPiecesEvent(PEvent what, DataBundle? bundle)
    {
        if (bundle == null || mBoardLogic.isOver) return;
        int round = mBoardLogic.RoundCount;
        PiecesLogic? unit = bundle.getValue<PiecesLogic?>(what switch
        {
            PEvent_piecesDie => "die",
            PEvent_occupy => "occupier",
            _ => "pieces",
        }, null);
        BoardTileLogic? tile = unit?.mBoardTileLogic;
        switch (what)
        {
            case PEvent_moveEnd:
                checkEventTrigger(gameEventTrigger_type.gameEventTrigger_type_StandHere, round, unit, tile);
                break;
            case PEvent_piecesDie:
                checkEventTrigger(gameEventTrigger_type.gameEventTrigger_type_PiecesDie, round, unit, tile);
                checkEventTrigger(gameEventTrigger_type.gameEventTrigger_type_PiecesNum, round, null, null);
                checkEventTrigger(gameEventTrigger_type.gameEventTrigger_type_pieceHurt, round, unit, tile);
                break;
            case PEvent_occupy:
                checkEventTrigger(isFriend(unit) ? gameEventTrigger_type.gameEventTrigger_type_Occop : gameEventTrigger_type.gameEventTrigger_type_Occoped,
                    round, unit, tile);
                break;
            case PEvent_hurt:
                checkEventTrigger(gameEventTrigger_type.gameEventTrigger_type_pieceHurt, round, unit, tile);
                break;
        }
    }

    public bool checkEventTrigger(gameEventTrigger_type type, int turn, PiecesLogic? unit, BoardTileLogic? tile)
    {
        bool fired = false;
        foreach (GameEventEx one in mEventList ?? [])
        {
            if (one.m_isTrigger) continue;
            if (hasSameGroupInTriggered(one.m_groupIdx)) mTriggeredEvent.Add(one);
            else if (one.m_TriggerType == (int)type && CheckTriggerGlobalVariable(one)) fired |= checkTriggerValue(one, turn, unit, tile);
        }
        return fired;
    }

    public bool hasSameGroupInTriggered(int group) => group >= 0 && mTriggeredEvent.Exists(one => one.m_groupIdx == group);

    public static bool CheckTriggerGlobalVariable(GameEventEx one) => !one.isNeedFormula || BoardData.compare(
        BoardData.GetGlobalVariablle(one.parameter1), one.comparisonSymbol,
        one.isGlobalVarial ? one.parameter2 : BoardData.GetGlobalVariablle(one.parameter3));

    /// <summary>Tests an event's own trigger and fires it when that holds.</summary>
    public bool checkTriggerValue(GameEventEx one, int turn, PiecesLogic? unit, BoardTileLogic? tile)
    {
        bool holds = (gameEventTrigger_type)one.m_TriggerType switch
        {
            gameEventTrigger_type.gameEventTrigger_type_roundNum => turn >= one.getValue("turn", 10000),
            gameEventTrigger_type.gameEventTrigger_type_StandHere => unit != null && tile != null
                && one.getNumbers("tileId").Contains(tile.mTile.mIdx) && isMeant(one, unit),
            gameEventTrigger_type.gameEventTrigger_type_PiecesDie => unit != null && hasDied(one, unit),
            gameEventTrigger_type.gameEventTrigger_type_Occop => isFriend(unit) && allHeldBy(one, friends: true),
            gameEventTrigger_type.gameEventTrigger_type_Occoped => unit != null && !isFriend(unit) && allHeldBy(one, friends: false),
            gameEventTrigger_type.gameEventTrigger_type_PiecesNum => isNumber(one),
            gameEventTrigger_type.gameEventTrigger_type_previouActive =>
                mTriggeredEvent.Exists(before => before.mIdx == one.getValue("previouId", -1)) && countDown(one, "turn", -1),
            gameEventTrigger_type.gameEventTrigger_type_pieceHurt => unit != null && isMeant(one, unit),
            _ => false,
        };
        if (holds) handleEventTrigger(one);
        return holds;
    }

    /// <summary>Fires an event. The others of its group never will, and events that wait for them wait in vain.</summary>
    public void handleEventTrigger(GameEventEx one)
    {
        one.m_isTrigger = true;
        mTriggeredEvent.Add(one);
        if (one.m_groupIdx >= 0)
            foreach (GameEventEx other in mEventList!)
                if (other.m_groupIdx == one.m_groupIdx && !other.m_isTrigger)
                {
                    other.m_isTrigger = true;
                    other.changeValue(RuledOut, true); // a resumed battle must know them from those that fired
                }
        enqueue(one.m_eventData);
    }

    private bool isFriend(PiecesLogic? unit) => unit != null && unit.PieceCampId == mBoardLogic.getUserCamp();

    /// <summary>Whether an event or action that selects units means this one.</summary>
    private bool isMeant(ParamList one, PiecesLogic unit) => (GameEventPieceSelect)one.getValue("pselect", Nobody) switch
    {
        GameEventPieceSelect.user => !unit.IsAi(),
        GameEventPieceSelect.friendAi => unit.IsPlayerAi(),
        GameEventPieceSelect.user_friend => isFriend(unit),
        GameEventPieceSelect.enemy => !isFriend(unit),
        GameEventPieceSelect.target_tag => unit.PiecesTag == one.getValue("ptag", ""),
        GameEventPieceSelect.target_pieces => one.getNumbers("target_pieces").Contains(unit.GUID),
        _ => false,
    };

    /// <summary>Trigger types: 0 the last of them died, 1 any of them, 2 a number of them.</summary>
    private bool hasDied(GameEventEx one, PiecesLogic dead)
    {
        int type = one.getValue("triggerType", -1);
        bool user = one.getValue("pselect", Nobody) == (byte)GameEventPieceSelect.user;
        if (type == 2 && user) return mBoardLogic.AllLost >= one.getValue("num", 10_000_000);
        if (!isMeant(one, dead)) return false;
        return type switch
        {
            0 => isLast(one, dead),
            1 => true,
            2 => countDown(one, "num", 10_000_000),
            _ => false,
        };
    }

    private bool isLast(GameEventEx one, PiecesLogic dead)
    {
        PieceManager units = PieceManager.mInstance!;
        bool lives(PiecesLogic unit) => unit != dead && !unit.isDead();
        switch ((GameEventPieceSelect)one.getValue("pselect", Nobody))
        {
            case GameEventPieceSelect.friendAi: return !units.GetPlayerAiPieces().Exists(lives);
            case GameEventPieceSelect.enemy: return !units.getPieceDatasByMismatchCamp(mBoardLogic.getUserCamp()).Exists(lives);
            case GameEventPieceSelect.target_tag: return !units.getPiecesDataByTag(dead.PiecesTag).Exists(lives);
            case GameEventPieceSelect.target_pieces:
                int[] left = [.. one.getNumbers("target_pieces").Where(guid => guid != dead.GUID)];
                one.changeValue("target_pieces", left);
                return left.Length == 0;
            default: return false;
        }
    }

    private bool allHeldBy(GameEventEx one, bool friends) => one.getNumbers("pieces") is { Length: > 0 } listed
        && Array.TrueForAll(listed, guid => PieceManager.mInstance!.getPieceLogicByGuid(guid) is not { } held || isFriend(held) == friends);

    private bool isNumber(GameEventEx one)
    {
        if (one.getValue<EventNumParam[]?>("params", null) is not { } conditions) return false;
        bool met(EventNumParam condition)
        {
            int count = condition.paramCamp == 0 ? mBoardLogic.CurPlayerUnitNum : mBoardLogic.CurEnemyNum;
            return condition.numCondition == 0 ? count > condition.num : condition.numCondition == 1 && count < condition.num;
        }
        return one.getValue("pattern", (byte)0) switch
        {
            0 => Array.Exists(conditions, met),
            1 => Array.TrueForAll(conditions, met),
            _ => false,
        };
    }

    /// <summary>The new value is kept with the event, and so saved with the battle.</summary>
    private static bool countDown(GameEventEx one, string key, int missing)
    {
        int left = one.getValue(key, missing) - 1;
        one.changeValue(key, left);
        return left <= 0;
    }
}
