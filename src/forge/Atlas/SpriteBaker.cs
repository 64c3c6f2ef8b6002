namespace Sandtable.Forge;

/// <summary>Runs jobs in parallel and skips those whose result is in the cache.</summary>
public sealed class SpriteBaker(SpriteCache cache)
{
    public IReadOnlyList<Sprite> Bake(string title, IReadOnlyList<SpriteJob> jobs)
    {
        var results = new IReadOnlyList<Sprite>[jobs.Count];
        var progress = new Progress(title, jobs.Count);
        Parallel.For(0, jobs.Count, i =>
        {
            bool isCached = cache.TryLoad(jobs[i], out results[i]);
            if (!isCached)
            {
                // Read back what was stored, so that a fresh picture equals a cached one to the last bit
                cache.Store(jobs[i], jobs[i].Bake());
                cache.TryLoad(jobs[i], out results[i]);
            }
            progress.Step(jobs[i].Name, isCached);
        });
        progress.Finish();
        return [.. results.SelectMany(sprites => sprites)];
    }
}
