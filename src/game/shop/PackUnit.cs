namespace Sandtable.Game;

/// <summary>The values of a unit that is sold as a troop, as strong as it can become.</summary>
internal static class PackUnit
{
    public static void show(Node panel, int unitId)
    {
        PiecesConfig unit = GameConfigData.mPiecesConfig[unitId];
        write("att", (int)SpecialTroop.getAtkOfConfigData(unit, ConstantData.m_troopMaxLv));
        write("def", (int)SpecialTroop.getDefOnConfig(unit, ConstantData.m_troopMaxLv));
        write("hp", SpecialTroop.getHpOfConfigData(unit, ConstantData.m_troopMaxLv));
        write("rang", unit.mAttackDistance);
        write("mov", unit.movesTiles);
        write("amo", unit.m_bulletCap);
        write("fuel", unit.m_oilCap);
        panel.Find<Text>("type/txt_value").Content = unit.m_typeName;

        void write(string line, float value) => panel.Find<Text>(line + "/txt_value").Content = Figures.number((int)value);
    }
}
