using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The card of the selected unit, and the general who commands it.</summary>
public sealed partial class GameUI
{
    private static readonly SKColor m_scarce = new(255, 122, 84), m_gained = new(0x5d, 0xc3, 0xff);

    private const float NoteHeight = 46, NoteMargin = 12;

    private BoardTileLogic? m_shownTile;

    /// <summary>Describes the unit of a tile as the player may know it; hides the card without one.</summary>
    public void showUnitCard(BoardTileLogic? tile)
    {
        m_shownTile = tile;
        PiecesLogic? unit = shownOf(tile);
        bool known = unit?.isMapData() == false;
        Node card = mViewRoot.Find("unit")!;
        card.Active = known;
        if (!known)
        {
            showCommander(null);
            return;
        }
        PiecesConfig config = unit!.ConfigData;
        card.Find<Image>("img_unit").Picture = pictureOf(config, unit.PieceCampId);
        card.Find<Text>("txt_name").Content = PlayerData.getTroopData(unit.TroopId)?.m_name ?? PlaceNames.of(unit);
        flushUnitCard();
    }

    /// <summary>All wear the colours of their owner, whoever they were built for.</summary>
    internal static string pictureOf(in PiecesConfig config, int camp)
    {
        string own = $"{config.mIcon.Split('_')[0]}_{(PieceState.campOf(camp) == Camp.Ussr ? "USSR" : PieceState.campOf(camp))}";
        return Pictures.Exists(own) ? own : config.mIcon;
    }

    /// <summary>What changes while a unit is selected.</summary>
    public void flushUnitCard()
    {
        Node card = mViewRoot.Find("unit")!;
        if (!card.Active || shownOf(m_shownTile) is not { } unit) return;
        showCommander(unit);
        if (terrainCard.Active) flushTerrainBuffInfo(m_shownTile);
        card.Find("img_level")!.Active = unit.Rank >= 1;
        card.Find<Image>("img_level").Picture = "UI/common/battle/level_" + (unit.Rank + 1);
        Panel order = card.Find<Panel>("order");
        order.Node.Active = SkillManager.preparedBy(unit) != null;
        if (SkillManager.preparedBy(unit) is { } prepared) GeneralShow.skill(order, prepared);
        float hp = MathF.Ceiling(unit.getCurHp()), all = MathF.Ceiling(unit.getMaxHp());
        Panel bar = card.Find<Panel>("hp");
        bar.Node.Active = all > 0;
        if (all > 0) (bar.Share, bar.Caption) = (hp / all, $"{hp} / {all}");
        (int attack, int defence) = unit.shownStrength;
        bool fights = unit.canBattleAble(), moves = unit.getMoveDistance() > 0;
        write("attack", fights ? attack.ToString() : "-");
        write("defend", defence.ToString());
        (int basicAttack, int basicDefence) = basicStrength(unit);
        tint("attack", attack - basicAttack);
        tint("defend", defence - basicDefence);
        write("move", moves ? Figures.tiles(unit.getMoveDistance()) : "-");
        write("range", fights ? unit.shownRange : "-");
        write("oil", unit.getAllOil() > 0 ? $"{unit.getCurOil()}/{unit.getAllOil()}" : "-");
        write("bullet", unit.getAllBullet() > 0 ? $"{unit.getCurBullet()}/{unit.getAllBullet()}" : "-");

        Panel notes = card.Find<Panel>("notes");
        Text note = notes.Node.Find<Text>("txt");
        string?[] lines = [UnitNotes.of(unit), unit.isNearlyDry ? UnitNotes.supply(unit) : null, leaderBeside(unit)];
        (note.Content, note.Color) = (string.Join('\n', lines.Where(line => !string.IsNullOrEmpty(line))), unit.isFlightInDanger ? m_scarce : SKColors.White);
        notes.Node.Active = note.Content != "";
        Box plate = notes.Node.UseBox();
        plate.Size = plate.Size with { Y = Math.Max(NoteHeight, note.Preferred.Y + NoteMargin) };
        card.Find<Text>("values/oil/txt").Color = unit.isShortOfOil ? m_scarce : SKColors.White;
        card.Find<Text>("values/bullet/txt").Color = unit.isShortOfBullets ? m_scarce : SKColors.White;

        // What ground, general and skills take or give in all, as the information counts it
        void tint(string value, int change) => card.Find<Text>($"values/{value}/txt").Color = change < 0 ? m_scarce : change > 0 ? m_gained : SKColors.White;
        void write(string value, string text) => card.Find<Text>($"values/{value}/txt").Content = text;
    }

    /// <summary>A small picture of the ground or building under the unit.</summary>
    public void flushMapIcon(pieces_type type)
    {
        Image ground = mViewRoot.Find<Image>("unit/img_ground");
        ground.Node.Active = type != pieces_type.pieces_type_none;
        if (ground.Node.Active) ground.Picture = "UI/common/battle/battle_map_" + (int)type;
    }

    private void showCommander(PiecesLogic? unit)
    {
        Node card = mViewRoot.Find("UI_LiftTop/general")!;
        card.Active = unit != null && GameConfigData.mGeneralDatas.ContainsKey(unit.GeneralIdx);
        if (!card.Active) return;
        GeneralData general = GameConfigData.mGeneralDatas[unit!.GeneralIdx];
        Panel portrait = card.Find<Panel>("portrait");
        GeneralShow.portrait(portrait, general.m_idx, greyIfNotOwned: false);
        portrait.Count = (int)PieceState.campOf(unit.PieceCampId);
        card.Find<Text>("txt_name").Content = GeneralShow.nameOf(general.m_idx);
        card.Find<Text>("txt_camp").Content = Figures.level(unit.GeneralLevel);
        card.Find<Text>("txt_morale").Content = unit.getShiqi().ToString();
        card.Find<Panel>("bar").Share = unit.getShiqi() / (float)ConstantData.MORALE_MAX;
    }

    /// <summary>Of a unit on several tiles all show the same.</summary>
    private static PiecesLogic? shownOf(BoardTileLogic? tile) => tile?.getSeenPieces()?.wholeUnit;
}
