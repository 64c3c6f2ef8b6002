namespace Sandtable.Game;

public partial class SpecialTroop
{
    private const int SaveID = 157;
    /// <summary>Added to the id: it tells this layout from the first one, which had neither recovery nor bound generals.</summary>
    private const int LayoutMark = 100000;

    public void writeToBinnary(ByteWriter writer)
    {
        writer.Int(m_idx + LayoutMark);
        writer.Text(m_ownName);
        writer.Byte((byte)m_campType);
        writer.Int(m_piecesId);
        writer.Int(m_iconId);
        writer.Int(m_rankExp);
        writer.Int(m_sortIdx);
        writer.Int(getExp(m_piecesId));
        writer.Int(m_battleNum);
        writer.Int(m_useablePiecesData.Count);
        foreach ((int id, TroopItem item) in m_useablePiecesData)
        {
            writer.Int(id);
            writer.Int(item.m_id);
            writer.Int(item.m_lv);
            writer.Int(item.m_exp);
            writer.Float(item.m_hpPercent);
            writer.ints(item.m_extraSkillId);
        }
        writer.Int(m_killedNum.Count);
        foreach ((pieces_type type, int kills) in m_killedNum)
        {
            writer.Byte((byte)type);
            writer.Int(kills);
        }
        writer.Int(SaveID);
        writer.Int(m_RecoverTime);
        writer.Bool(m_IsReCoverState);
        writer.Text(m_OnPressReCoverTime);
        writer.Text(m_CurReCoverTime);
        writer.Bool(m_IsBindingGeneral);
        writer.Int(m_BindingGerId);
        writer.Bool(m_IsBindingInUssrUi);
        writer.Int(m_BindingUssrId);
        writer.Bool(m_IsBindingInGerUi);
    }

    public void readFromBinnary(ByteReader reader)
    {
        int id = reader.Int();
        m_idx = id < LayoutMark ? id : id - LayoutMark;
        m_ownName = reader.Text();
        m_campType = (CampType)reader.Byte();
        m_piecesId = reader.Int();
        m_iconId = reader.Int();
        m_rankExp = reader.Int();
        m_sortIdx = reader.Int();
        reader.Int(); // experience: each item has its own
        m_battleNum = reader.Int();
        readItems(reader);
        m_killedNum = [];
        for (int n = reader.Count(5); n > 0; n--)
        {
            byte type = reader.Byte();
            m_killedNum[(pieces_type)type] = reader.Int();
        }
        if (id < LayoutMark) return;
        int layout = reader.Int();
        m_RecoverTime = reader.Int();
        m_IsReCoverState = reader.Bool();
        m_OnPressReCoverTime = reader.Text();
        m_CurReCoverTime = reader.Text();
        if (layout < SaveID) return;
        m_IsBindingGeneral = reader.Bool();
        m_BindingGerId = reader.Int();
        m_IsBindingInUssrUi = reader.Bool();
        m_BindingUssrId = reader.Int();
        m_IsBindingInGerUi = reader.Bool();
    }

    /// <summary>Older saves hold the kind's name in the language of the day on which the troop was won.</summary>
    public static void forgetKindNames(IEnumerable<SpecialTroop> troops)
    {
        List<SpecialTroop> named = [.. troops.Where(one => one.m_ownName != "")];
        if (named.Count == 0) return;
        HashSet<string> kinds = GameXmlLoader.unitNames(Language.codes);
        foreach (SpecialTroop troop in named)
            if (kinds.Contains(troop.m_ownName)) troop.m_ownName = "";
    }

    private void readItems(ByteReader reader)
    {
        m_useablePiecesData = [];
        for (int n = reader.Count(24); n > 0; n--)
        {
            reader.Int(); // the key: the item has it too
            var item = new TroopItem(reader.Int())
            {
                m_lv = Math.Clamp(reader.Int(), 0, ConstantData.m_troopMaxLv), m_exp = reader.Int(), m_hpPercent = reader.Float(),
            };
            if (!float.IsFinite(item.m_hpPercent)) item.m_hpPercent = 1;
            List<int> skills = reader.ints();
            if (skills.Count > item.m_extraSkillId.Length) throw reader.Damaged($"{skills.Count} skill slots");
            skills.CopyTo(item.m_extraSkillId);
            m_useablePiecesData[item.m_id] = item;
        }
        // Without an item for what it is now, a troop could not even be looked at.
        addTroopItem(m_piecesId);
    }
}
