using System.Collections;
using System.Globalization;
using System.Reflection;
using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// The whole state of the running battle as lines of text, field by field, so that a value which somebody adds later is
/// compared too. Units and tiles stand under their numbers.
/// </summary>
public sealed class BattleState
{
    /// <summary>Worked out anew whenever it is asked for, or of a go or a move that is over.</summary>
    private static readonly HashSet<string> Derived =
    [
        "mWays", "mRanges", "mPlacesAround", "mSets", "mKnown", "mPlainSkills", "mSkills", "mFoes", "m_finPoint", "m_aloneMovePath",
        "mMoveLimits", "mRemoveMoveCostTypes", "mTempInt", "aiPlayerBaseScienceId", "aiPlayerReformSckillId", "mWaysRound", "teachmove",
        "attackRangeTile", "attackAbleTile", "mReadyBuildPiecesId", "m_curAiAction", "m_aiMoveTarget", "m_aiAttackTarget", "m_aiTempObject",
        "mAiTmpList", "mServed", "mAiPieces", "m_curPiecesAiIdx", "m_curPiecesAiIsEnding",
        "mCanMoveBack", "mStartMoveTile", "m_movedDistance", "mPlayerDeployTile", "mtouchStateRecode", "mPreState",
        "mLastSelectPieceTime", "mCourse", "mBuildList", "troopTmpDic", "mTriggeredEvent", "mPiecesGuids", "mAlpha", "mRenderOrder",
        "mMoveFlagVisible", "mConfig", "lastShiye", "mSpineLoop", "mCurrentAnima", "skillTargetDic",
    ];

    private readonly List<string> _lines = [];
    private readonly HashSet<object> _open = new(ReferenceEqualityComparer.Instance);

    private BattleState() { }

    public static List<string> Of(BoardLogic board)
    {
        var state = new BattleState();
        state.Fields("board", board);
        state.Fields("data", board.BoardData);
        foreach (BoardTileLogic tile in board.mDicBoard.Values)
        {
            state.Fields($"tile {tile.Tile.mIdx}", tile);
            state.Fields($"tile {tile.Tile.mIdx} record", tile.Tile);
        }
        state.Value("players", PieceManager.mInstance!.mPieces.Keys.ToArray());
        foreach ((int player, List<PiecesLogic> units) in PieceManager.mInstance!.mPieces)
            foreach (PiecesLogic unit in units)
            {
                state.Fields($"unit {unit.m_guid}", unit);
                state.Fields($"unit {unit.m_guid} record", unit.PiecesData);
                state.Value($"unit {unit.m_guid} owner", player);
                if (board.troopTmpDic.GetValueOrDefault(unit.TroopId) is { } note) state.Fields($"unit {unit.m_guid} note", note);
                if (unit.CurBoardTileLogic != null)
                    state.Value($"unit {unit.m_guid} look", (unit.Node.Position, unit.mAlpha == 0, unit.mRenderOrder, unit.mMoveFlagVisible));
                if (unit.Node.Get<ProductAI>() is { } product) state.Fields($"unit {unit.m_guid} product", product);
            }
        foreach (object manager in (object[])[PieceManager.mInstance!, SkillManager.Instance!, GeneralManager.mInstance!, GameEventManager.Instance!,
            WeatherManager.Instance!, ScienceManager.mInstance!, AILogic.Instance!])
            state.Fields(manager.GetType().Name, manager);
        foreach (Type type in (Type[])[typeof(SkillManager), typeof(PiecesLogic), typeof(PiecesData), typeof(BoardData), typeof(PieceManager)])
            foreach (FieldInfo field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                if (!field.IsLiteral) state.Value($"{type.Name}.{field.Name}", field.GetValue(null));
        byte[] profile = PlayerData.toBytes();
        const int BytesALine = 16;
        foreach ((int i, byte[] bytes) in profile.Chunk(BytesALine).Index()) state._lines.Add($"profile {i * BytesALine}: {Convert.ToHexString(bytes)}");
        return state._lines;
    }

    private void Fields(string name, object owner)
    {
        for (Type? type = owner.GetType(); type != null && type != typeof(object) && type != typeof(Component); type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!Derived.Contains(field.Name)) Value($"{name}.{field.Name}", field.GetValue(owner));
    }

    private void Value(string name, object? value)
    {
        if (name.EndsWith(".mState") && value is -1) value = 0;
        switch (value)
        {
            case null or Delegate or Node or Component and not (PiecesLogic or BoardTileLogic or GameTeachData) or BattleShow or PieceManager
                or SkillManager or GeneralManager or GameEventManager or ScienceManager or WeatherManager or BoardClock:
                break; // not there, told elsewhere, or no state of the battle
            case PiecesLogic { m_guid: var guid } unit when unit.isDead() || guid < 0: break;
            case PiecesLogic unit: _lines.Add($"{name} = unit {unit.m_guid}"); break;
            case BoardTileLogic tile: _lines.Add($"{name} = tile {tile.Tile.mIdx}"); break;
            case PiecesData data when !name.EndsWith("]", StringComparison.Ordinal): _lines.Add($"{name} = record {data.m_guid}"); break;
            case SkillFramConfig frame: _lines.Add($"{name} = skill {frame.m_parent.m_id}"); break;
            case SkillConfig skill: _lines.Add($"{name} = skill {skill.m_id}"); break;
            case IFormattable or string or bool: _lines.Add(string.Create(CultureInfo.InvariantCulture, $"{name} = {value}")); break;
            case IEnumerable many: List(name, many); break;
            default:
                if (value.GetType().Assembly != typeof(BoardLogic).Assembly && !value.GetType().IsValueType) break;
                if (!value.GetType().IsValueType && !_open.Add(value)) break;
                Fields(name, value);
                _open.Remove(value);
                break;
        }
    }

    private static object Key(object key) => key switch
    {
        PiecesLogic unit => "unit " + unit.m_guid,
        BoardTileLogic tile => "tile " + tile.Tile.mIdx,
        _ => key,
    };

    private void List(string name, IEnumerable many)
    {
        int place = 0;
        if (many is IDictionary byKey)
            foreach (DictionaryEntry entry in byKey)
            {
                Value($"{name}[{Key(entry.Key)}]", entry.Value);
                place++;
            }
        else
            foreach (object? one in many) Value($"{name}[{place++}]", one);
        _lines.Add($"{name}.Count = {place}");
    }
}
