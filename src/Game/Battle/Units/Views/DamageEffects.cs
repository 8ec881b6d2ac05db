using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Views;

/// Shows that a squad burns or freezes, each with its own particles for as long as the damage lasts.
public sealed class DamageEffects : Component, IDisposable
{
    public Particles burningParticle = Host.Current.Assets.Get<Particles>("Effects/Burning.prefab");
    public Particles freezingParticle = Host.Current.Assets.Get<Particles>("Effects/Freezing.prefab");
    public Model[] unitMeshes = null!;

    // Two strikes may be alike.
    private readonly Dictionary<IDamage, Particles> particleSystems = new(ReferenceEqualityComparer.Instance);

    public void ApplyEffect(IDamage damage)
    {
        var particle = damage switch
        {
            BurningDamage => burningParticle,
            FreezingDamage => freezingParticle,
            _ => null,
        };
        if (particle == null || particleSystems.ContainsKey(damage)) return;
        particleSystems[damage] = particle.Instantiate(Object);
        Tint();
    }

    public void DisableEffect(IDamage damage)
    {
        if (!particleSystems.Remove(damage, out var particle)) return;
        particle.Object.Destroy();
        Tint();
    }

    public void Dispose()
    {
        foreach (var damage in particleSystems.Keys) DisableEffect(damage);
    }

    private void Tint()
    {
        var burning = particleSystems.Keys.Any(damage => damage is BurningDamage) ? 1 : 0;
        var freezing = particleSystems.Keys.Any(damage => damage is FreezingDamage) ? 1 : 0;
        foreach (var mesh in unitMeshes) (mesh.Look.Burning, mesh.Look.Freezing) = (burning, freezing);
    }
}
