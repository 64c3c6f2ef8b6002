using System.Security.Cryptography;
using System.Text;

namespace Sandtable.Forge;

/// <summary>Keeps baked sprites on disk, one file a job, named after the hash of what went into it.</summary>
public sealed class SpriteCache(string folder)
{
    private static readonly string RendererSources = ReadRendererSources();

    public bool TryLoad(SpriteJob job, out IReadOnlyList<Sprite> sprites)
    {
        string path = PathOf(job);
        sprites = [];
        if (!File.Exists(path)) return false;

        using var reader = new BinaryReader(File.OpenRead(path));
        var loaded = new Sprite[reader.ReadInt32()];
        for (int i = 0; i < loaded.Length; i++)
        {
            string key = reader.ReadString();
            int anchorX = reader.ReadInt32(), anchorY = reader.ReadInt32();
            loaded[i] = new Sprite(key, SKBitmap.Decode(reader.ReadBytes(reader.ReadInt32())), anchorX, anchorY);
        }
        sprites = loaded;
        return true;
    }

    public void Store(SpriteJob job, IReadOnlyList<Sprite> sprites)
    {
        Directory.CreateDirectory(folder);
        foreach (string old in Directory.GetFiles(folder, job.Name + "@*")) File.Delete(old);

        // Written aside and renamed, so that an interrupted run leaves no half file behind
        string path = PathOf(job), draft = path + ".tmp";
        using (var writer = new BinaryWriter(File.Create(draft)))
        {
            writer.Write(sprites.Count);
            foreach (Sprite sprite in sprites)
            {
                using SKData png = sprite.Image.Encode(SKEncodedImageFormat.Png, 100);
                writer.Write(sprite.Key);
                writer.Write(sprite.AnchorX);
                writer.Write(sprite.AnchorY);
                writer.Write((int)png.Size);
                writer.Write(png.Span);
            }
        }
        File.Move(draft, path, overwrite: true);
    }

    private string PathOf(SpriteJob job)
    {
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes(RendererSources + job.Fingerprint));
        return Path.Combine(folder, $"{job.Name}@{Convert.ToHexString(hash)[..16]}");
    }

    /// <summary>The renderer's own source is built into the program: a change there makes every sprite stale.</summary>
    private static string ReadRendererSources()
    {
        var assembly = typeof(SpriteCache).Assembly;
        var text = new StringBuilder();
        foreach (string name in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal))
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(name)!);
            text.Append(reader.ReadToEnd());
        }
        return text.ToString();
    }
}
