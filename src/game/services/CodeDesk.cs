namespace Sandtable.Game;

/// <summary>Redeems codes with the service, one at a time, and pays the medals that their class is worth on a screen.</summary>
internal sealed class CodeDesk(BaseUI screen, IReadOnlyDictionary<int, int> medals)
{
    private bool mRequestData;

    /// <summary>Runs after a code was paid out.</summary>
    public Action? closeEvent;

    public void redeem(string code)
    {
        if (mRequestData) return;
        if (code == "")
        {
            screen.tell("key_typeCode");
            return;
        }
        TrialAnswer.choose(screen, "codes", () => send(code), () => screen.tell("key_trs_inputcode"));
    }

    private void send(string code)
    {
        mRequestData = true;
        mobileMethd.showProgress(Msg.getMsgByKey("key_loading"), screen);
        screen.StartRoutine(CodeRequest.ask(code, answer));
    }

    private void answer(bool isReached, int? kind)
    {
        mobileMethd.DisProgress();
        mRequestData = false;
        if (!isReached) screen.tell("key_netError");
        else if (kind == null || !medals.TryGetValue(kind.Value, out int count)) screen.tell("key_trs_inputcode");
        else pay(count);
    }

    private void pay(int count)
    {
        Global.OnEventTDU("tap_into_duihuanma", "param,1");
        PlayerData.Medal += count;
        PlayerData.saveToFile();
        closeEvent?.Invoke();
        UIManager.DestoryView(screen);
        MsgDialog.inform(Msg.getMsgByKey("key_getMedal", count));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
    }
}
