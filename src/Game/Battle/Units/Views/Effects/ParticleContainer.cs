namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Holds a unit's effect particles, at most one per identifier.</summary>
public sealed class ParticleContainer : Component, IDisposable
{
    /// <summary>Must hold nothing else: <see cref="Dispose"/> destroys all its children.</summary>
    public SceneObject container = null!;

    private readonly Dictionary<string, Particles> spawnedParticles = [];

    public bool CanApply(ParticleViewData data) => data.ActivateParticle != null;

    /// <summary>Spawns the particle, or restarts the existing one if it has finished.</summary>
    public Particles ApplyView(string identifier, ParticleViewData data, bool forceRestart)
    {
        if (spawnedParticles.TryGetValue(identifier, out var particle) && particle.IsAlive())
        {
            if (forceRestart || !particle.IsPlaying) particle.Play();
            return particle;
        }
        particle = spawnedParticles[identifier] = data.ActivateParticle!.Instantiate(container);
        particle.Transform.Rotation = Quaternion.Identity;
        particle.Play();
        return particle;
    }

    /// <summary>A particle with a stop action is left to end by itself.</summary>
    public void ClearView(string identifier, ParticleViewData data)
    {
        if (!spawnedParticles.Remove(identifier, out var particle) || !particle.IsAlive()) return;
        if (particle.StopAction == ParticleStopAction.None) particle.Object.Destroy();
    }

    public void ClearAll()
    {
        foreach (var particle in spawnedParticles.Values)
            if (particle.IsAlive()) particle.Object.Destroy();
        spawnedParticles.Clear();
    }

    public void Dispose()
    {
        ClearAll();
        foreach (var child in container.Children) child.Destroy();
    }

    protected override void OnEnabled() => ClearAll();
}
