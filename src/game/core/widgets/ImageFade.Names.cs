namespace Sandtable.Game;

/// <summary>Lets a picture fade within a second, and then leaves it.</summary>
public class ImageFade : Component
{
    protected override void Update()
    {
        Image image = Get<Image>()!;
        image.Alpha -= Stage.Delta;
        if (image.Alpha <= 0) Destroy();
    }
}
