namespace Sandtable.Forge;

public static class IconBaker
{
    /// <summary>White on transparent, so that the game can tint them.</summary>
    public static void Bake(string folder, int size)
    {
        var progress = new Progress("icons", IconSet.Names.Count);
        foreach (string name in IconSet.Names)
        {
            using var bitmap = new SKBitmap(size, size);
            using (var canvas = new SKCanvas(bitmap))
                IconSet.Draw(canvas, name, size / 2f, size / 2f, size * .94f, SKColors.White, hasShadow: false);
            Pictures.SavePng(bitmap, Path.Combine(folder, name + ".png"));
            progress.Step(name);
        }
        progress.Finish();
    }
}
