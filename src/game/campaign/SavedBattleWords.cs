namespace Sandtable.Game;

/// <summary>A saved battle by name, wherever the player is asked to give one up.</summary>
public sealed record SavedBattleWords(LevelData level, game_DiffcultMode mode)
{
    private string place => level.place != "" ? level.place : level.mName;

    /// <summary>"Crete · Easy · Round 4". An event has no difficulty, and a damaged save tells no round.</summary>
    public string name
    {
        get
        {
            int round = BoardData.roundOf(LevelSaveManager.savePath(level, mode));
            return string.Join(" · ", new[]
            {
                place, level.isEvent ? "" : Msg.getMsgByKey(bigMap.getModeStr(mode)), round > 0 ? Msg.getMsgByKey("key_inRound", round) : "",
            }.Where(part => part != ""));
        }
    }

    public string giveUp => level.place != "" ? Msg.getMsgByKey("key_giveUpPlace", level.place) : Msg.getMsgByKey("key_giveup");

    /// <summary>Who comes home with it; nothing if nobody is held.</summary>
    public string troops
    {
        get
        {
            int index = PlayerData.levelIndexInCamp(level.mCampType, level.mId);
            string[] names = [.. PlayerData.mUseTroopDatas.Where(one => one.isIn(level.mCampType, index, mode))
                .Select(one => PlayerData.getTroopData(one.m_idx)?.m_name ?? "")];
            return names.Length == 0 ? "" : Msg.getMsgByKey("key_heldThere", string.Join(" · ", names));
        }
    }

    /// <summary>None if there is no such level.</summary>
    public static SavedBattleWords? of(CampType camp, int levelIndex, game_DiffcultMode mode) =>
        GameConfigData.mLevelDatas.GetValueOrDefault(camp)?.ElementAtOrDefault(levelIndex) is { } level ? new(level, mode) : null;

    /// <summary>The battle that waits; none if there is none.</summary>
    public static SavedBattleWords? recent() => SavedBattle.battleOf(SavedBattle.recent()) is var (camp, index, mode) ? of(camp, index, mode) : null;
}
