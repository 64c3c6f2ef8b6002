namespace Sandtable.Game;

/// <summary>What a kind of unit is worth: as a special troop of the highest level, or as battles produce it.</summary>
public static class TroopCard
{
    public static void fill(Node card, PiecesConfig piece, bool isProduced = false)
    {
        TroopShow.model(card.Find<Image>("img_unit"), card.Find<Panel>("ground"), piece);
        card.Find<Text>("txt_name").Content = piece.mName;
        GeneralShow.armLed(card.Find("armLed")!, piece.mType);
        card.Find<Text>("txt_des").Content = TroopRules.waitsFor(piece) is { } mission
            ? $"{piece.mDescrib}\n<color=#e7cd92>{Msg.getMsgByKey("key_servesFrom", mission.numberOrName)}</color>" : piece.mDescrib;
        if (isProduced) card.Find<Text>("heading").Key = "key_asNew";
        show("txt_attackValue", (int)(isProduced ? piece.mDamage : SpecialTroop.getAtkOfConfigData(piece, ConstantData.m_troopMaxLv)));
        show("txt_defendValue", (int)(isProduced ? piece.mDefense : SpecialTroop.getDefOnConfig(piece, ConstantData.m_troopMaxLv)));
        show("txt_moveValue", piece.movesTiles);
        show("txt_rangeValue", piece.mAttackDistance);
        write("txt_ammoValue", Figures.store(piece.m_bulletCap));
        write("txt_fuelValue", Figures.store(piece.m_oilCap));

        void show(string name, int value) => write(name, Figures.number(value));
        void write(string name, string value) => card.Find<Text>($"panel_ability/{name}/value").Content = value;
    }
}
