namespace Sandtable.Game;

/// <summary>What the chosen troop is worth, what its general adds to that, and what the next level will.</summary>
public sealed partial class ui_troopPage
{
    private static readonly (string name, Func<TroopValues, float> of, Func<float, string> write)[] m_values =
    [
        ("txt_attackValue", one => (int)one.attack, whole), ("txt_defendValue", one => (int)one.defence, whole),
        ("txt_moveValue", one => one.movement, points => Figures.tiles((int)points)), ("txt_rangeValue", one => one.range, whole),
        ("txt_ammoValue", one => one.ammunition, Figures.store), ("txt_fuelValue", one => one.fuel, Figures.store),
    ];

    private Node valueGrid => m_rightPanel.Find("panel_troopAbility/panel_ability")!;

    private static string whole(float value) => Figures.number((int)value);

    private void showValues(SpecialTroop troop)
    {
        TroopValues all = TroopValues.of(troop), alone = TroopValues.of(troop, TroopValues.unitOf(troop), troop.getLevel(), ConstantData.invalid);
        foreach ((string name, Func<TroopValues, float> of, Func<float, string> write) in m_values)
        {
            Node cell = valueGrid.Find(name)!;
            Rise.write(cell.Find<Text>("value"), write(of(all)));
            bool isHelped = write(of(all)) != write(of(alone));
            Text part = cell.Find<Text>("part");
            part.Node.Active = isHelped;
            part.Content = isHelped ? $"{GeneralShow.nameOf(TroopValues.generalOf(troop))} +{write(of(all) - of(alone))}" : "";
            cell.Find("name")!.UseBox().Position = cell.Find("name")!.UseBox().Position with { Y = isHelped ? 8 : 0 };
        }
    }

    /// <summary>On the button: what the money buys, in the whole numbers that the page shows.</summary>
    private void showGain(SpecialTroop troop, Node gain)
    {
        TroopValues now = TroopValues.of(troop), next = TroopValues.of(troop, TroopValues.unitOf(troop), troop.getLevel() + 1, TroopValues.generalOf(troop));
        write("attack", now.attack, next.attack, MathF.Floor);
        write("defence", now.defence, next.defence, MathF.Floor);
        write("life", now.life, next.life, MathF.Ceiling);

        void write(string name, float before, float after, Func<float, float> rounded)
        {
            (int from, int to) = ((int)rounded(before), (int)rounded(after));
            gain.Find(name)!.Active = to != from;
            gain.Find<Text>(name + "/from").Content = Figures.number(from);
            gain.Find<Text>(name + "/to").Content = Figures.number(to);
        }
    }

    private void celebrateValues(TroopValues before, TroopValues after)
    {
        foreach ((string name, Func<TroopValues, float> of, Func<float, string> write) in m_values)
            if (of(after) != of(before)) Rise.play(valueGrid.Find<Text>(name + "/value"), of(before), of(after), write);
        Rise.play(m_midPanel.Find<Text>("exp_bar/txt_levelValue"), shown!.getLevel(), shown.getLevel() + 1, whole);
    }
}
