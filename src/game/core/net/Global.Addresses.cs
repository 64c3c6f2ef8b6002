namespace Sandtable.Game;

public static partial class Global
{
    /// <summary>Where to ask whether a code for another game was used: at the host that gave it out.</summary>
    public static string getMutualPushRewarCodeState() => ServerHosts.of("promotion") + "/vrkWeb/servlet/getMutualPushRewarCodeState";
}
