using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Prints how many attacks a unit needs to destroy each kind of target: both fresh, on open ground, with the usual morale,
/// without general, skill, technology or luck. An equal should fall to two or three.
/// </summary>
public static class Weigh
{
    private static readonly int[] Targets = [1101, 1130, 1142, 1201, 1221, 1231, 1211, 1310, 1400, 1420, 1510, 1530, 1550, 600, 640];

    public static void Run(string built, int camp, TextWriter to)
    {
        Files.Content = built;
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        GameLoader.readTables("en", readTexts: () => { });
        SupressData.init();
        PiecesConfig[] targets = [.. Targets.Select(id => GameConfigData.mPiecesConfig[id])];
        to.WriteLine(new string(' ', 26) + string.Join(' ', targets.Select(target => $"{Short(target.mName, 7),7}")));
        foreach (PiecesConfig unit in GameConfigData.mPiecesConfig.Values)
            if (unit.m_campCfgId == camp && unit.mDamage > 0)
                to.WriteLine($"{Short(unit.mName, 25),-26}" + string.Join(' ', targets.Select(target => $"{Attacks(unit, target),7}")));
    }

    private static string Attacks(PiecesConfig unit, PiecesConfig target)
    {
        bool flies = GameConfigData.isPieceTypeOf(pieces_type.pieces_type_air, target);
        if (flies && (unit.mFunction & 1 << (int)Pfunction.Pfunction_atkAir) == 0) return "-";
        float factor = SupressData.factor(unit.mType, target.mType);
        float damage = DamageRules.throughDefence(unit.mDamage * factor, target.mDefense * DamageRules.moraleDefence(ConstantData.MORALE_INIT));
        return damage > 0 ? (target.mHp / damage).ToString("0.0", System.Globalization.CultureInfo.InvariantCulture) : "-";
    }

    private static string Short(string name, int length) => name.Length > length ? name[..length] : name;
}
