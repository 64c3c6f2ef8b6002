namespace Sandtable.Forge;

/// <summary>Lambert's equal-area projection round the middle of the theatre, as on staff maps of the time.</summary>
public static class Projection
{
    private const double Degree = Math.PI / 180, CenterLongitude = 22 * Degree, CenterLatitude = 50 * Degree;
    private const double Scale = 1750, CenterX = 1150, CenterY = 650;

    /// <summary>A place on the campaign map of 2300x1300, where levels have their signs.</summary>
    public static Vector2 ToMap(double longitude, double latitude)
    {
        (double sinX, double cosX) = Math.SinCos(longitude * Degree - CenterLongitude);
        (double sin, double cos) = Math.SinCos(latitude * Degree);
        (double sinCenter, double cosCenter) = Math.SinCos(CenterLatitude);
        double stretch = Scale * Math.Sqrt(2 / (1 + sinCenter * sin + cosCenter * cos * cosX));
        return new Vector2((float)(CenterX + stretch * cos * sinX),
            (float)(CenterY - stretch * (cosCenter * sin - sinCenter * cos * cosX)));
    }
}
