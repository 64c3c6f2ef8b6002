namespace Sandtable.Game;

/// <summary>The services that hear how the game is played.</summary>
public partial class MianCamera
{
    private static bool isSilent => Global.m_currentChannel == channel.channel_amazon;

    /// <summary>From here on plain named events are kept.</summary>
    public static void InitFirebase()
    {
        if (Global.mIsFireBaseInitSuccess || isSilent) return;
        Global.mIsFireBaseInitSuccess = true;
        Global.onFireBaseEvent("login");
    }

    /// <summary>Purchases are reported only after the player has decided about it.</summary>
    private static void InitAdjustSDK(string name, DataBundle? bundle)
    {
        if (isSilent || Stage.Current.Find(SDKSendEventManager.Service) != null) return;
        Node service = new(SDKSendEventManager.Service);
        Stage.Current.Add(service);
        service.Keep();
    }
}
