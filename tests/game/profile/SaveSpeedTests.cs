using System.Diagnostics;
using Xunit.Abstractions;

namespace Sandtable.Game.Tests;

public sealed class SaveSpeedTests(ITestOutputHelper output) : ProfileTest
{
    [Fact]
    public void Saving_a_large_profile_fits_into_a_frame()
    {
        PlayerData.loadFromFile();
        LargeProfile.Fill(300);
        PlayerData.saveToFile();
        var times = new List<double>();
        for (int i = 0; i < 200; i++)
        {
            long start = Stopwatch.GetTimestamp();
            PlayerData.saveToFile();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        output.WriteLine($"{PlayerData.toBytes().Length} bytes: {times[100]:0.00} ms, one in twenty above {times[190]:0.00} ms");
        Assert.True(times[100] < 5, $"{times[100]} ms");
    }
}
