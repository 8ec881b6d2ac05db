namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Holds a unit's effect particles, one per identifier. They are reused across spawns.</summary>
public sealed class ParticleContainer : Component, IDisposable
{
    public SceneObject container = null!;

    private readonly Dictionary<string, Particles> spawnedParticles = [];

    public bool CanApply(ParticleViewData data) => data.ActivateParticle != null;

    /// <summary>Shows the particle, or restarts it if it has finished.</summary>
    public Particles ApplyView(string identifier, ParticleViewData data, bool forceRestart)
    {
        if (!spawnedParticles.TryGetValue(identifier, out var particle))
        {
            particle = spawnedParticles[identifier] = data.ActivateParticle!.Instantiate(container);
            if (particle.StopAction != ParticleStopAction.None) particle.StopAction = ParticleStopAction.Deactivate;
        }
        else if (particle.IsPlaying && !forceRestart) return particle;
        particle.Object.SetActive(true);
        particle.Transform.Rotation = Quaternion.Identity;
        particle.Play();
        return particle;
    }

    /// <summary>A particle with a stop action is left to end by itself.</summary>
    public void ClearView(string identifier, ParticleViewData data)
    {
        if (spawnedParticles.GetValueOrDefault(identifier) is { StopAction: ParticleStopAction.None } particle)
            particle.Object.SetActive(false);
    }

    public void ClearAll()
    {
        foreach (var particle in spawnedParticles.Values)
            if (particle.IsAlive()) particle.Object.SetActive(false);
    }

    public void Dispose() => ClearAll();

    protected override void OnEnabled() => ClearAll();
}
