using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// A unit on a card that fires now and then. Every step stands on the same spot at the same size; a large picture, which has no
/// steps, is thrown back a little.
/// </summary>
public sealed class FiringPicture : Component
{
    private const string Rest = "standby";
    private const float Pause = 1.4f, Step = 0.12f;
    private static readonly string[] m_steps = ["attack0", "attack1", "attack0", "attack1", Rest];

    /// <summary>Large pictures have a wide rim for wings and ships, and room for the shadow at the lower right.</summary>
    private const float LargeScale = 1.36f;
    private static readonly Vector2 m_largeShift = new(-14, 12);
    private static readonly Vector2 m_recoil = new(-6, -2); // all guns point to the right and a little up

    private Image m_image = null!;
    private Vector2 m_size, m_place;
    private string m_base = "";
    private Tween? m_back; // from the recoil; goes on by itself

    protected override void Awake()
    {
        m_image = Get<Image>()!;
        (m_size, m_place) = (Node.UseBox().Size, Node.UseBox().Position);
    }

    /// <summary>The large picture, if there is one: small ones blur on a card.</summary>
    public void show(PiecesConfig unit) => show(unit.largePicture);

    /// <param name="picture">Of the unit at rest; any other picture stands still.</param>
    private void show(string picture)
    {
        string real = Pictures.Target(picture);
        m_base = real.EndsWith("/" + Rest, StringComparison.Ordinal) && Pictures.Exists(real[..^Rest.Length] + m_steps[0]) ? real[..^Rest.Length] : "";
        bool isLarge = picture.StartsWith(PiecesConfig.LargePictures, StringComparison.Ordinal);
        (Node.UseBox().Size, Node.UseBox().Position) = isLarge ? (m_size * LargeScale, m_place + m_largeShift) : (m_size, m_place);
        m_image.Picture = picture;
        StopRoutines();
        m_back?.Stop();
        if (m_base != "") StartRoutine(move());
        else if (isLarge) StartRoutine(recoil());
    }

    private IEnumerator<Wait> recoil()
    {
        while (true)
        {
            yield return Wait.Seconds(Pause);
            for (int shot = 0; shot < 2; shot++)
            {
                Node.UseBox().Position = m_place + m_largeShift + m_recoil;
                yield return Wait.Seconds(Step / 2);
                yield return Wait.For(m_back = Node.SlideTo(m_place + m_largeShift, Step));
            }
        }
    }

    private IEnumerator<Wait> move()
    {
        while (true)
        {
            yield return Wait.Seconds(Pause);
            foreach (string step in m_steps)
            {
                showStep(step);
                yield return Wait.Seconds(Step);
            }
        }
    }

    private void showStep(string step)
    {
        if (Pictures.Sprite(m_base + Rest) is not { } rest || Pictures.Sprite(m_base + step) is not { } sprite) return;
        float scale = MathF.Min(m_size.X / rest.Area.Width, m_size.Y / rest.Area.Height);
        Vector2 shift = centreOf(sprite) - centreOf(rest);
        Node.UseBox().Size = new Vector2(sprite.Area.Width, sprite.Area.Height) * scale;
        Node.UseBox().Position = m_place + shift with { Y = -shift.Y } * scale;
        m_image.Picture = m_base + step;
    }

    /// <summary>Seen from the place on the ground.</summary>
    private static Vector2 centreOf(Sprite sprite) => new(sprite.Area.Width / 2f - sprite.Anchor.X, sprite.Area.Height / 2f - sprite.Anchor.Y);
}
