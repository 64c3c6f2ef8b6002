using System.Globalization;
using System.Text;

namespace Sandtable.Forge;

/// <summary>Writes down everything that decides how a model looks.</summary>
public sealed class Fingerprint
{
    private readonly StringBuilder text = new();

    public Fingerprint Add(object value)
    {
        text.Append(CultureInfo.InvariantCulture, $"{value};");
        return this;
    }

    public Fingerprint Add(Model model)
    {
        foreach (Solid solid in model.Solids)
        {
            Add(solid.Shape).Add(solid.Surface).Add(solid.Size).Add(solid.Extra).Add(solid.Center);
            Add(solid.Radius).Add(solid.EndRadius).Add(solid.Seed).Add(solid.Blend).Add(solid.Carves).Add(solid.InverseRotation);
            if (solid.Wash is { } wash) Add(wash);
        }
        return this;
    }

    public Fingerprint Add(Palette palette)
    {
        foreach (Material material in palette.Materials) Add(material);
        return this;
    }

    public override string ToString() => text.ToString();
}
