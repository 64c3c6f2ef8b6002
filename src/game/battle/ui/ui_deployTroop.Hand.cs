namespace Sandtable.Game;

/// <summary>A tap takes a troop in hand, from the row or from its tile, and the next one says where it is to go.</summary>
public sealed partial class ui_deployTroop
{
    private SpecialTroop? m_inHand;

    private PiecesLogic? unitInHand => m_inHand == null ? null : mPiecesLogicDic.Find(unit => unit.TroopId == m_inHand.m_idx);

    /// <summary>Where what is in hand can stand; none while the hand is empty.</summary>
    private Predicate<BoardTileLogic>? groundInHand
    {
        get
        {
            if (m_inHand is not { } troop) return null;
            if (unitInHand is not { } unit) return tile => BoardLogic.isFreeFor(tile, troop);
            PiecesConfig config = unit.ConfigData;
            return tile => tile.mTile.admits(config);
        }
    }

    /// <param name="troop">None empties the hand.</param>
    private void take(SpecialTroop? troop)
    {
        if (troop == m_inHand) return;
        m_inHand = troop;
        for (int i = 0; i < mContent.Children.Count; i++) mContent.Children[i].Find("chosen")!.Active = mTroopList[i] == troop;
        PiecesLogic? unit = unitInHand;
        mBoardLogic.mCurSelectedTile = unit?.mBoardTileLogic;
        m_body.Find("back")!.Active = unit != null;
        guide();
    }

    private void tap(BoardTileLogic tile)
    {
        PiecesLogic? there = mPiecesLogicDic.Find(unit => unit.mBoardTileLogic == tile), unit = unitInHand;
        if (unit == null && there != null)
        {
            AudioManager.playAudio("click_button");
            take(there.getTroopData());
        }
        else if (unit != null && unit == there) take(null);
        else if (m_inHand is not { } troop)
        {
            if (tile.mBufFlagName != "") tell("key_deploytroop1");
        }
        else if (unit == null) putOn(tile, troop);
        else if (!isDeployTile(tile)) sayWhyNot(tile);
        else if (exchange(unit.mBoardTileLogic!, tile, unit)) take(null);
    }

    private void takeBackFromHand()
    {
        if (unitInHand is { mBoardTileLogic: { } tile } unit) takeBack(unit, tile);
    }
}
