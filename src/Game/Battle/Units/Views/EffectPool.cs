namespace Skirmish.Battle.Units.Views;

/// <summary>
/// Reuses short-lived effects, which deactivate themselves when they end. Instances belong to the active scene. When too many of
/// one template are playing, further requests are dropped.
/// </summary>
public static class EffectPool
{
    private const int MaxInstancesPerTemplate = 32;

    private static readonly HostLocal<Dictionary<Component, List<Component>>> instances = new(() => []);

    public static void Play(Particles template, Vector3 position, float scale = 1)
    {
        if (Rent(template) is not { } effect) return;
        effect.StopAction = ParticleStopAction.Deactivate;
        effect.Transform.Position = position;
        effect.Transform.LocalScale = new Vector3(scale);
        effect.Object.SetActive(true);
    }

    /// <summary>Returns an inactive instance for the caller to set up and activate, or null at the limit.</summary>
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
