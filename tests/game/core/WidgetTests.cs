using System.Numerics;
using Sandtable.Engine;
using SkiaSharp;

namespace Sandtable.Game.Tests;

public sealed class WidgetTests
{
    [Fact]
    public void A_counter_runs_to_its_end_and_may_begin_again()
    {
        List<string> heard = [];
        TimeCounter counter = new(2, isGameTime: true)
        {
            mStartCallback = () => heard.Add("start"), mFinishCallBack = () => heard.Add("finish"), mEndCallBack = _ => heard.Add("end"), Loop = true,
        };
        counter.updateTime(5); // not started
        counter.Start();
        counter.updateTime(0.5f);
        counter.pause();
        counter.updateTime(5);
        Assert.Equal(0.5f, counter.getPregress());
        counter.resume();
        counter.updateTime(0.5f);
        Assert.Equal(0, counter.mTime);
        counter.mEndCallBack = one => one.stop();
        counter.updateTime(1);
        Assert.Equal(Time_State.Time_State_none, counter.getState());
        Assert.Equal(["start", "finish", "end", "start", "finish"], heard);
    }

    [Fact]
    public void What_is_lit_stays_bright()
    {
        using var game = new TestGame();
        Node canvas = new("canvas"), white = new("white", canvas), dark = new("dark", canvas), lamp = new("lamp", canvas);
        canvas.Add(new Canvas { Order = 90 });
        white.UseBox().Fill();
        white.Add(new Image { Color = SKColors.White });
        dark.UseBox().Fill();
        DarkEffect shade = dark.Add(new DarkEffect { Color = SKColors.Black });
        lamp.UseBox().Size = new Vector2(100, 40);
        Stage.Current.Add(canvas);
        game.run(0.05f);
        shade.addLightItem(lamp, 0);
        Assert.Equal((255, 0, 0), (at(0, 0), at(0, 100), at(300, 0)));
        shade.removeLightItem(lamp);
        shade.addLightItem(lamp, 90); // 120 on a screen 720 high
        Assert.Equal((255, 255, 0), (at(0, 0), at(0, 100), at(300, 0)));
        for (int i = 0; i < 12; i++) shade.addLightItem(new Node("other", canvas), 10);
        shade.removeLightItemById("other");
        Assert.True(shade.continuesLightItem(lamp));
        lamp.Destroy();
        game.run(0.05f);
        Assert.Equal(0, at(0, 0));

        static int at(int x, int y)
        {
            using var picture = new SKBitmap(1280, 720);
            using var canvas = new SKCanvas(picture);
            Interface.Draw(canvas, 1280, 720);
            return picture.GetPixel(640 + x, 360 - y).Red;
        }
    }
}
