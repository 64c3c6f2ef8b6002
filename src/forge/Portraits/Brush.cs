namespace Sandtable.Forge;

/// <summary>Goes over a rendered bust like a painter: flat strokes that follow the forms, fine ones for eyes and mouth, muted colours, and the ink left standing.</summary>
public static class Brush
{
    private const float InkFrom = .08f, InkTo = .36f, Colourful = .85f;
    private const float DetailFrom = 9, DetailTo = 30; // how much a broad stroke may change a colour before a fine one is taken

    /// <param name="stroke">Half the width of a stroke, in pixels.</param>
    public static SKBitmap Paint(SKBitmap picture, int stroke)
    {
        int width = picture.Width, height = picture.Height;
        var sums = new double[(width + 1) * (height + 1) * Sums];
        SKColor[] from = picture.Pixels, to = new SKColor[from.Length];
        AddUp(from, width, height, sums);
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                SKColor old = from[y * width + x];
                if (old.Alpha == 0) continue;
                Vector3 broad = Calmest(sums, width, height, x, y, stroke), fine = Calmest(sums, width, height, x, y, Math.Max(stroke / 4, 1));
                float detail = Math.Clamp((Vector3.Distance(broad, fine) - DetailFrom) / (DetailTo - DetailFrom), 0, 1);
                to[y * width + x] = Inked(Vector3.Lerp(broad, fine, detail), old);
            }
        });
        return new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul)) { Pixels = to };
    }

    /// <summary>Red, green, blue, squared brightness and weight of all pixels above and to the left.</summary>
    private const int Sums = 5;

    private static void AddUp(SKColor[] pixels, int width, int height, double[] sums)
    {
        Span<double> row = stackalloc double[Sums];
        for (int y = 0; y < height; y++)
        {
            row.Clear();
            for (int x = 0; x < width; x++)
            {
                SKColor colour = pixels[y * width + x];
                double weight = colour.Alpha / 255.0, light = Light(colour.Red, colour.Green, colour.Blue);
                row[0] += colour.Red * weight;
                row[1] += colour.Green * weight;
                row[2] += colour.Blue * weight;
                row[3] += light * light * weight;
                row[4] += weight;
                int at = ((y + 1) * (width + 1) + x + 1) * Sums;
                for (int i = 0; i < Sums; i++) sums[at + i] = sums[at - (width + 1) * Sums + i] + row[i];
            }
        }
    }

    /// <summary>Of the four squares that meet in a pixel, the mean colour of the one with the least contrast.</summary>
    private static Vector3 Calmest(double[] sums, int width, int height, int x, int y, int stroke)
    {
        (double contrast, float red, float green, float blue) best = (double.MaxValue, 0, 0, 0);
        Span<double> sum = stackalloc double[Sums];
        for (int corner = 0; corner < 4; corner++)
        {
            int left = Math.Max(x - (corner % 2 == 0 ? stroke : 0), 0), right = Math.Min(x + (corner % 2 == 0 ? 0 : stroke), width - 1) + 1;
            int top = Math.Max(y - (corner < 2 ? stroke : 0), 0), bottom = Math.Min(y + (corner < 2 ? 0 : stroke), height - 1) + 1;
            for (int i = 0; i < Sums; i++)
                sum[i] = At(right, bottom, i) - At(left, bottom, i) - At(right, top, i) + At(left, top, i);
            if (sum[4] < .5) continue;
            double red = sum[0] / sum[4], green = sum[1] / sum[4], blue = sum[2] / sum[4], light = Light(red, green, blue);
            double contrast = sum[3] / sum[4] - light * light;
            if (contrast < best.contrast) best = (contrast, (float)red, (float)green, (float)blue);
        }
        return new(best.red, best.green, best.blue);

        double At(int column, int row, int i) => sums[(row * (width + 1) + column) * Sums + i];
    }

    private static SKColor Inked(Vector3 paint, SKColor old)
    {
        float ink = Math.Clamp(((float)Light(old.Red, old.Green, old.Blue) / 255 - InkFrom) / (InkTo - InkFrom), 0, 1);
        float grey = (float)Light(paint.X, paint.Y, paint.Z);
        return new(Tone(paint.X), Tone(paint.Y), Tone(paint.Z), old.Alpha);

        byte Tone(float part) => (byte)Math.Clamp((grey + (part - grey) * Colourful) * ink, 0, 255);
    }

    private static double Light(double red, double green, double blue) => .299 * red + .587 * green + .114 * blue;
}
