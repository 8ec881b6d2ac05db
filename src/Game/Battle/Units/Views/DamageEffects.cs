/*
 * ApplyEffect gives each burning or freezing hit its own particle instance, and DisableEffect ends
 * it for the same damage object. Instances are deactivated instead of destroyed, and Rent hands
 * them out again. Both methods then derive the tint anew from the hits still in the dictionary.
 */
using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Views;

/// <summary>Shows particles and a tint for each active burning or freezing damage.</summary>
public sealed class DamageEffects : Component, IDisposable
{
    // Partial, so that the owner's colour stays recognizable.
    private const float BurningTint = 0.3f, FreezingTint = 0.65f;

    public Particles burningParticle = Host.Current.Assets.Get<Particles>("Effects/Burning.prefab");
    public Particles freezingParticle = Host.Current.Assets.Get<Particles>("Effects/Freezing.prefab");
    public Model[] unitMeshes = null!;
    public Vector3 particleOffset;

    // Keyed by reference, because two hits can be equal by value.
    private readonly Dictionary<IDamage, Particles> particleSystems = new(ReferenceEqualityComparer.Instance);
    private readonly List<Particles> instances = [];

    public void ApplyEffect(IDamage damage)
    {
        var particle = damage switch
        {
            BurningDamage => burningParticle,
            FreezingDamage => freezingParticle,
            _ => null,
        };
        // Other damage types have no particle, and a hit that is already shown must not rent a
        // second one.
        if (particle == null || particleSystems.ContainsKey(damage)) return;
        particleSystems[damage] = Rent(particle);
        UpdateTint();
    }

    public void DisableEffect(IDamage damage)
    {
        if (!particleSystems.Remove(damage, out var particle)) return;
        particle.Object.SetActive(false);
        UpdateTint();
    }

    public void Dispose()
    {
        // Dictionary allows removal during enumeration, which DisableEffect relies on here; adding
        // an entry would throw.
        foreach (var damage in particleSystems.Keys) DisableEffect(damage);
    }

    // One of each up front, so that the first hits of a fight instantiate nothing.
    protected override void OnCreated()
    {
        Rent(burningParticle).Object.SetActive(false);
        Rent(freezingParticle).Object.SetActive(false);
    }

    private Particles Rent(Particles template)
    {
        foreach (var instance in instances)
        {
            // Being inactive marks an instance as free, and the style tells burning instances from
            // freezing ones in the shared list.
            if (instance.Object.IsActiveSelf || instance.Style != template.Style) continue;
            instance.Object.SetActive(true);
            return instance;
        }
        instances.Add(template.Instantiate(Object));
        instances[^1].Transform.LocalPosition = particleOffset;
        return instances[^1];
    }

    private void UpdateTint()
    {
        // Hits of one kind do not add up: two burning hits give 0.3, ending one leaves 0.3, and
        // ending the other gives 0.
        var (burning, freezing) = (0f, 0f);
        foreach (var damage in particleSystems.Keys)
            if (damage is BurningDamage) burning = BurningTint;
            else freezing = FreezingTint;
        foreach (var mesh in unitMeshes) (mesh.Look.Burning, mesh.Look.Freezing) = (burning, freezing);
    }
}
