namespace Sandtable.Game;

public sealed partial class BoardLogic
{
    /// <summary>Gives a player the turn.</summary>
    public void setPlayerTurn(int playerId)
    {
        TurnData turn = mBoardData.CurTurnData;
        turn.m_curRoundPlayerId = playerId;
        turn.m_curRoundCamp = getCampIdByPlayerId(playerId);
        if (playerId == getUserPlayerId() && !isfirstTrunLoadFromFile) turn.m_RoundCount++;
        isfirstTrunLoadFromFile = false;
    }

    public void checkPlaneDrop() => setTouchFuntion(true);

    private void listen() => BroadcastCenter.addListener(ConstantData.TRIGGERUPDATEMIWU, UpdateMiWu);
}
