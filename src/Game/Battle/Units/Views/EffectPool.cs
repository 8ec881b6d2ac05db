namespace Skirmish.Battle.Units.Views;

/// <summary>Shows short-lived effects without creating objects for them. The instances belong to the active scene.</summary>
public static class EffectPool
{
    private const int MaxInstancesPerTemplate = 32;

    private static readonly HostLocal<Dictionary<Particles, Particles>> emitters = new(() => []);
    private static readonly HostLocal<Dictionary<Component, List<Component>>> instances = new(() => []);

    /// <summary>Returns the template <c>Effects/{name}.prefab</c>.</summary>
    public static Particles Template(string name) => Host.Current.Assets.Get<Particles>($"Effects/{name}.prefab");

    public static void Play(Particles template, Vector3 position, float scale = 1) =>
        Play(template, new Emission(position) { Scale = scale });

    /// <summary>Emits the template's bursts from one particle system that all callers share.</summary>
    public static void Play(Particles template, in Emission emission)
    {
        if (!emitters.Value.TryGetValue(template, out var emitter) || !emitter.IsAlive())
        {
            emitter = emitters.Value[template] = template.Instantiate();
            emitter.StopAction = ParticleStopAction.None;
            emitter.Stop();
        }
        emitter.Emit(emission);
    }

    /// <summary>
    /// Returns an inactive instance for the caller to set up and activate, or null if too many are active. The instance returns
    /// to the pool by deactivating itself.
    /// </summary>
    public static T? Rent<T>(T template) where T : Component
    {
        if (!instances.Value.TryGetValue(template, out var pool)) instances.Value[template] = pool = [];
        pool.RemoveAll(static instance => !instance.IsAlive());
        foreach (var instance in pool)
            if (!instance.Object.IsActiveSelf) return (T)instance;
        if (pool.Count >= MaxInstancesPerTemplate) return null;
        var created = template.Instantiate();
        created.Object.SetActive(false);
        pool.Add(created);
        return created;
    }
}
