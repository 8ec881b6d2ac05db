/*
 * Swaps the container for a particle effect on collection, and shows it again when the component
 * is enabled. At most one effect is tracked, so it is destroyed before a new one starts and when
 * the component is disabled.
 */
namespace Skirmish.Battle.Map.Views.Bonuses;

/// <summary>Shows a bonus until it is collected, and its pick-up effect afterwards.</summary>
public class CollectableBonusView : Component
{
    public SceneObject container = null!;
    public Particles? collectParticle = Host.Current.Assets.Get<Particles>("Effects/Collect.prefab");

    private Particles? instantiatedParticleSystem;

    public void OnCollect()
    {
        DestroyEffect();
        instantiatedParticleSystem = collectParticle?.Instantiate(Object);
        container.SetActive(false);
    }

    protected override void OnEnabled() => container.SetActive(true);

    protected override void OnDisabled() => DestroyEffect();

    private void DestroyEffect()
    {
        // The effect may never have been created, or may already be gone.
        if (instantiatedParticleSystem.IsAlive()) instantiatedParticleSystem.Object.Destroy();
    }
}
