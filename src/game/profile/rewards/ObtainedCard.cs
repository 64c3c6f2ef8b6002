using System.Numerics;

namespace Sandtable.Game;

/// <summary>The big picture, badge and name of one troop or general just obtained. Two popups have such a card.</summary>
internal sealed class ObtainedCard(Node root)
{
    private static readonly Vector2 m_badgeSize = new(54, 64), m_flagSize = new(42, 30);

    private const float Gap = 8;

    public readonly Image icon = root.Find<Image>("img_icon"), badge = root.Find<Image>("img_type");
    public readonly Node back = root.Find("back")!, frame = root.Find("img_other")!;
    private readonly Panel portrait = root.Find<Panel>("portrait");
    public readonly Text name = root.Find<Text>("txt_name"), note = root.Find<Text>("txt_note");

    public Visual[] parts => [back.Get<Visual>()!, icon, badge, frame.Get<Visual>()!, portrait, name, note];

    public void showTroop(int piecesId)
    {
        PiecesConfig piece = GameConfigData.mPiecesConfig[piecesId];
        icon.Node.GetOrAdd<FiringPicture>().show(piece);
        badge.Picture = Global.getMainPieceType(piece.mType) switch
        {
            pieces_type.pieces_type_navy => "UI/common/pic_skill/general_skill011",
            pieces_type.pieces_type_infantry => "UI/common/pic_skill/general_skill09",
            pieces_type.pieces_type_Artillery => "UI/common/pic_skill/general_skill013",
            pieces_type.pieces_type_armor => "UI/common/pic_skill/general_skill010",
            pieces_type.pieces_type_air => "UI/common/pic_skill/general_skill012",
            _ => "",
        };
        badge.Node.UseBox().Size = m_badgeSize;
        badge.Node.Active = badge.Picture != "";
        showPicture(ofGeneral: false);
        (name.Content, note.Content) = (piece.mName, "");
        centre();
    }

    public void showGeneral(int generalId)
    {
        GeneralData general = GameConfigData.mGeneralDatas[generalId];
        GeneralPortrait.fill(portrait, generalId, isLarge: true);
        badge.Node.UseBox().Size = m_flagSize;
        if (Global.getCountryConfig(GameConfigData.mCampConfig, general.m_countryId) is { } country) badge.Picture = country.mFlagTexture;
        showPicture(ofGeneral: true);
        (name.Content, note.Content) = (general.m_name, Msg.getMsgByKey("key_generalServes"));
        centre();
    }

    private void showPicture(bool ofGeneral)
    {
        portrait.Node.Active = ofGeneral;
        back.Active = icon.Node.Active = frame.Active = !ofGeneral;
    }

    /// <summary>Puts badge and name, as wide as they are together, under the middle of the picture.</summary>
    private void centre()
    {
        Box badgeBox = badge.Node.UseBox(), nameBox = name.Node.UseBox();
        float badgeWidth = badge.Node.Active ? badgeBox.Size.X + Gap : 0, left = -(badgeWidth + name.Preferred.X) / 2;
        badgeBox.Position = badgeBox.Position with { X = left + badgeBox.Size.X / 2 };
        nameBox.Position = nameBox.Position with { X = left + badgeWidth + nameBox.Size.X / 2 };
    }

    public void setActive(bool active)
    {
        foreach (Visual part in parts) part.Node.Active = active;
    }
}
