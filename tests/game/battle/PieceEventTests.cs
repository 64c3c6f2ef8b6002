using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class PieceEventTests : IDisposable
{
    private readonly List<string> m_heard = [];

    public void Dispose()
    {
        PiecesEventManager.clearListeners();
        PiecesLogic.clearFormulaChains();
    }

    [Fact] public void Listeners_of_everything_come_first_and_inner_events_are_finished_first()
    {
        PiecesEventManager.addListener(PEvent.PEvent_moveEnd, hear);
        PiecesEventManager.addListener(PEvent.PEvent_moveEnd, hear);
        PiecesEventManager.addListener((which, bundle) =>
        {
            m_heard.Add("all " + which);
            if (which == PEvent.PEvent_moveEnd) PiecesEventManager.onPiecesEvent(PEvent.PEvent_hurt, DataBundle.getDefaultBundle());
            Assert.Equal(which == PEvent.PEvent_moveEnd, bundle!.haskey("PreTileId"));
        });
        DataBundle sent = DataBundle.getDefaultBundle().setValue("PreTileId", 5);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_moveEnd, sent);
        Assert.Equal(["all PEvent_moveEnd", "all PEvent_hurt", "one", "one"], m_heard);
        Assert.False(sent.haskey("PreTileId"));
        Assert.Same(sent, DataBundle.getDefaultBundle());

        PiecesEventManager.removeListener(PEvent.PEvent_moveEnd, hear);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_Supply, DataBundle.getDefaultBundle());
        Assert.Equal(5, m_heard.Count);
    }

    [Fact] public void Contributions_add_up_and_the_same_provider_counts_once()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        battle.expect("addFormulaInterface failed cause repeat,ft=Formula_atkPecent");
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(1)[^1];
        float before = unit.getFormulaChainValue(FormulaType.Formula_atkPecent, null, null);
        PiecesLogic.addFormulaInterface(FormulaType.Formula_atkPecent, tenth);
        PiecesLogic.addFormulaInterface(FormulaType.Formula_atkPecent, tenth);
        PiecesLogic.addFormulaInterfacePType(FormulaType.Formula_atkPecent, (_, _, _, _, _) => 0.05f);
        Assert.Equal(before + 0.15f, unit.getFormulaChainValue(FormulaType.Formula_atkPecent, null, null), 5);
        PiecesLogic.clearFormulaChains();
        Assert.Equal(0, unit.getFormulaChainValue(FormulaType.Formula_atkPecent, null, null));

        static float tenth(FormulaType kind, PiecesLogic one, PiecesLogic? other, float sum) => 0.1f;
    }

    private void hear(PEvent which, DataBundle? bundle) => m_heard.Add("one");
}
