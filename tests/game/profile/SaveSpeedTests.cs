namespace Sandtable.Game.Tests;

public sealed class SaveSpeedTests : ProfileTest
{
    /// <summary>Counted in memory, not in time: that would measure what else the machine does.</summary>
    [Fact]
    public void Saving_a_large_profile_costs_little_more_than_its_own_size()
    {
        PlayerData.loadFromFile();
        LargeProfile.Fill(300);
        PlayerData.saveToFile();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++) PlayerData.saveToFile();
        double times = (GC.GetAllocatedBytesForCurrentThread() - before) / 50.0 / PlayerData.toBytes().Length;
        Assert.True(times < 8, $"{times:0.0} times its size");
    }
}
