namespace Sandtable.Game;

/// <summary>
/// The door to native code on a phone with iOS. There is none behind it yet: requests end here, and questions have a
/// fixed answer.
/// </summary>
public sealed class IOSBrige : Singleton<IOSBrige>
{
    public void requestCopyText(string text) { }
    public void requestRate() { }
    public void requestshowProgress(string message) { }
    public void requestDisProgress() { }
    public void requestToWeb(string url) { }
    public void requestAddQQGroup() { }
    public void Share() { }
}
