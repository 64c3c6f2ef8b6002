/*
 * Runs frames without waiting between them, measures each and prints one line of results. Run
 * calls the given action, steps the stage, draws the whole interface and presents it, and sorts
 * its measurements at the end. BuildInterface makes a scene of plain nodes for it, with Place
 * setting their boxes, and returns the action that scrolls the list; BattleBench provides the
 * other scene.
 */
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Sandtable.Desktop;

/// <summary>Measures frames as fast as they come: how long half of them take at most, how many stick out, and the memory each asks for.</summary>
internal static class Bench
{
    private const int WarmUp = 60, Frames = 600; // the first second is not counted
    private const double Hitch = 1.6;

    public static void Run(GameWindow window, Action<int>? eachFrame)
    {
        double[] times = new double[Frames], works = new double[Frames];
        long before = 0;
        TimeSpan worked = default;
        // Warm-up frames have negative numbers, -60 to -1, and are passed to the action as well,
        // so an action must cope with them.
        for (int i = -WarmUp; i < Frames; i++)
        {
            // The totals start here, so that memory and work of the warm-up stay out of them.
            if (i == 0) (before, worked) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
            long start = Stopwatch.GetTimestamp();
            // Processor time of the whole process up to now, all threads together. The difference
            // after the frame can therefore exceed the time that passed on the clock.
            TimeSpan idle = Environment.CpuUsage.TotalTime;
            eachFrame?.Invoke(i);
            Stage.Current.Step(1 / 60f);
            Interface.Draw(window.Surface.Canvas, window.Size.X, window.Size.Y);
            window.Present();
            if (i >= 0) (times[i], works[i]) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, (Environment.CpuUsage.TotalTime - idle).TotalMilliseconds);
        }
        // Counts what this thread allocated and no other. Read before sorting and printing, which
        // are not part of a frame.
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / Frames;
        // Sorted apart, so the same index in both arrays no longer means the same frame. Index 300
        // is then the median and 600 * 99 / 100 = 594 the slow mark, with five frames beyond it.
        Array.Sort(times);
        Array.Sort(works);
        // Work hardly depends on what else the machine does: a frame that asks for much more than others is a hitch of the game's own.
        int hitches = works.Count(one => one > works[Frames / 2] * Hitch);
        string time = $"median {times[Frames / 2]:0.0} ms, slowest of a hundred {times[Frames * 99 / 100]:0.0} ms";
        string load = $"{work:0.0} ms of all processors (at most {works[^1]:0.0}, {hitches} frames above {Hitch:0.0} times the median)";
        Console.WriteLine($"{time}, {load}, {bytes / Frames} bytes a frame ({window.Painter}, {window.Size.X} x {window.Size.Y})");
    }

    /// <summary>600 tiles, 150 sprites with labels and a list of 200 rows that moves.</summary>
    public static Action<int> BuildInterface()
    {
        Stage stage = Stage.Reset();
        Node ground = stage.Add(new Node("ground"));
        ground.UseBox().Fill();
        ground.Add(new Canvas());
        // Thirty tiles a row, odd rows shifted by 21: tile 31 is in column 1 of row 1, at 43 + 21
        // = 64 and 36.
        for (int i = 0; i < 600; i++)
            Place(ground, $"tile {i}", i % 30 * 43 + i / 30 % 2 * 21, i / 30 * 36, 46, 50)
                .Add(new Tile { Color = new SKColor((byte)(90 + i % 7 * 9), 110, 70) });
        for (int i = 0; i < 150; i++)
        {
            Node unit = Place(ground, $"unit {i}", i % 15 * 84, i / 15 * 70, 54, 54);
            unit.Add(new Image { Picture = "emblems/emblem_0" + i % 10 });
            Place(unit, "label", 0, 40, 54, 16).Add(new Text { Content = $"Pz {i}", FontSize = 14 });
        }

        Node list = Place(ground, "list", 900, 80, 340, 560);
        list.Add(new ScrollView());
        Node content = new("Content", list);
        // As wide as the list and hung from its upper edge, 200 * 28 = 5600 high.
        Box all = content.UseBox();
        (all.AnchorMin, all.AnchorMax, all.Pivot, all.Size) = (new(0, 1), Vector2.One, new(0.5f, 1), new(0, 200 * 28));
        for (int i = 0; i < 200; i++)
            Place(content, $"row {i}", 0, i * 28, 340, 26).Add(new Text { Content = $"Row {i} of the list that is scrolled", FontSize = 16 });
        // Seven units a frame. Math.Abs is for the warm-up's negative numbers, and the remainder
        // keeps the offset below 5600 - 560 = 5040, where the last row reaches the list's lower
        // edge.
        return frame => all.Position = new Vector2(0, Math.Abs(frame) * 7 % 5000);
    }

    /// <summary>From the parent's upper left corner.</summary>
    private static Node Place(Node parent, string name, float x, float y, float width, float height)
    {
        Node node = new(name, parent);
        // Anchors and pivot lie in the upper left corner and y grows upwards, hence the minus: 36
        // down is -36.
        Box box = node.UseBox();
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
        (box.Position, box.Size) = (new(x, -y), new(width, height));
        return node;
    }

    private sealed class Tile : Visual
    {
        /// <summary>
        /// Drawn as it is, without regard to the size given to Draw, so it must match the 46 x 50
        /// that BuildInterface gives its tiles.
        /// </summary>
        private static readonly SKPath Shape = SKPath.ParseSvgPathData("M23 0 L46 12 L46 37 L23 50 L0 37 L0 12 Z");
        private readonly SKPaint _paint = new() { IsAntialias = true };

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            _paint.Color = Color;
            canvas.DrawPath(Shape, _paint);
        }
    }
}
