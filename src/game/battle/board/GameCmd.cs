namespace Sandtable.Game;

/// <summary>A command that the battle screen can offer for a unit: the tag of its button, its text and its picture.</summary>
public sealed record GameCmd(string cmdTag, string cmdName, string cmdIcon)
{
    public const string CMD_TAG_INFO = "INFO";
    public const string CMD_TAG_CHAILEI = "CHAILEI";
    public const string CMD_TAG_STANDBY = "STANDBY";
    public const string CMD_TAG_ATTACK = "ATTACK";
    public const string CMD_TAG_MOVE = "MOVE";
    public const string CMD_TAG_GENERAL = "GENERAL";
    public const string CMD_TAG_PRODUCT = "PRODUCT";
    public const string CMD_TAG_FLYCHANGEMODE = "FLYCHANGEMODE";
    public const string CMD_TAG_BUILD = "BUILD";
    public const string CMD_TAG_BUJI = "BUJI";
    public const string CMD_TAG_ZHUANGZAI = "ZHUANGZAI";
    public const string CMD_TAG_XIEXIA = "XIEXIA";
    public const string CMD_TAG_KONGTOU = "KONGTOU";
    public const string CMD_TAG_MICAIFU = "MICAIFU";
    public const string CMD_TAG_FANTANKE = "FANTANK";
    public const string CMD_TAG_SANSHE = "SANSHE";
    public const string CMD_TAG_CURE = "CURE";
    public const string CMD_TAG_GENERAL_SKILL = "GENERAL_SKILL";
    public const string CMD_TAG_LAND = "LAND";
    public const string CMD_TAG_TAKE_OFF = "TAKE_OFF";
    public const string CMD_TAG_HELP_BUILD = "HELP_BUILD";

    internal const string Pictures = "UI/common/battle/battle_op_";

    /// <summary>All of them: the orders describe their own.</summary>
    public static readonly OrderedDictionary<string, GameCmd> mDicCmd = table(
        (CMD_TAG_INFO, "key_Info", "info"),
        (CMD_TAG_ATTACK, "key_Attack", "3"),
        (CMD_TAG_MOVE, "key_Move", "6"),
        (CMD_TAG_FLYCHANGEMODE, "key_Swirling", "16"),
        (CMD_TAG_KONGTOU, "key_airdrop", "airdrop"),
        (CMD_TAG_MICAIFU, "key_Camouflage", "15"),
        (CMD_TAG_FANTANKE, "key_AntiVehicle", "14"),
        (CMD_TAG_SANSHE, "key_Scatter", "24"),
        (CMD_TAG_GENERAL_SKILL, "key_general_skill", "skill"));

    private static OrderedDictionary<string, GameCmd> table(params (string tag, string key, string icon)[] rows)
    {
        OrderedDictionary<string, GameCmd> commands = [];
        foreach ((string tag, string key, string icon) in rows)
            commands.Add(tag, new GameCmd(tag, key, Pictures + icon));
        foreach (BattleOrder order in BattleOrders.all) commands.Add(order.tag, order.button);
        return commands;
    }
}
