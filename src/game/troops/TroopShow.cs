using SkiaSharp;

namespace Sandtable.Game;

/// <summary>How special troops look wherever they are shown, and which general leads one.</summary>
public static class TroopShow
{
    private static readonly SKColor m_sea = new(0x3f, 0x6f, 0x80);

    public static void unit(Image picture, PiecesConfig piece) => picture.Picture = piece.mIcon ?? "";

    /// <summary>The large picture of a unit, on the ground that it needs.</summary>
    public static void model(Image picture, Panel ground, PiecesConfig piece)
    {
        picture.Picture = piece.largePicture;
        ground.Icon = GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, piece) ? "backdrops/parade-sea" : "backdrops/parade";
    }

    /// <summary>Ships lie on blue felt.</summary>
    public static void felt(Panel plate, PiecesConfig piece) =>
        plate.Tint = GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, piece) ? m_sea : default;

    public static string emblemOf(SpecialTroop troop) => GameConfigData.mMedalData.GetValueOrDefault(troop.m_iconId)?.m_icon ?? "";

    public static void health(Node bar, SpecialTroop troop)
    {
        float share = troop.getHpPercent(), full = TroopValues.of(troop).life;
        bar.Find<Panel>("img_HP_bg/img_HP_bar").Share = share;
        bar.Find<Text>("img_HP_bg/txt_HP_bar").Content = Figures.outOf((int)MathF.Ceiling(share * full), (int)MathF.Ceiling(full));
    }

    /// <summary>One list for both campaigns, and whose generals it shows.</summary>
    public static string whereTheyServe => Msg.getMsgByKey("key_bothCampaigns",
        Msg.getMsgByKey(Global.m_curSelectCamp == CampType.campType_Ussr ? "key_campUssr" : "key_campAxis"));

    /// <summary>Binds a general for this campaign; −1 lets him go.</summary>
    public static void bindGeneral(SpecialTroop troop, int general)
    {
        bool isBound = general != ConstantData.invalid;
        if (Global.m_curSelectCamp == CampType.campType_Ussr) (troop.m_IsBindingInUssrUi, troop.m_BindingUssrId) = (isBound, general);
        else if (Global.m_curSelectCamp == CampType.campType_Axis) (troop.m_IsBindingInGerUi, troop.m_BindingGerId) = (isBound, general);
    }

    /// <summary>Lets choose who leads the troop, or that nobody does.</summary>
    /// <param name="bind">What is done with the chosen general; he takes command if none is given.</param>
    public static BaseUI? openBinding(SpecialTroop troop, Action changed, Action<int>? bind = null)
    {
        bind ??= chosen => bindGeneral(troop, chosen);
        (bool isBound, int general) = troop.boundGeneral;
        return UIManager.LoadDialg(View_Id.ui_troopBindgeneral, new uiParam().PutIntValue("CurSelectTroopGeneralId", isBound ? general : ConstantData.invalid)
            .PutIntValue("troopindex", troop.m_idx).PutObjectValue("generalCloseCallback", changed)
            .PutObjectValue<Action<int>>("generalUpCallback", chosen =>
            {
                bind(chosen);
                PlayerData.saveToFile();
                changed();
            }));
    }

    /// <summary>The two skills between which a slot lets choose.</summary>
    public static (int, int) skillPair(SpecialTroop troop, int slot)
    {
        PiecesConfig piece = GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId);
        List<int> skills = ConstantData.troopSkillDic[Global.getMainPieceType(piece.mType)];
        return (skills[2 * slot], skills[2 * slot + 1]);
    }
}
