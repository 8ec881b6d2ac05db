/*
 * Carries the assets that effect views display. The two records are fixed once created, and the
 * CanApply methods of the icon and particle containers reject a null asset in them. The two
 * container classes hold a reference that can be replaced instead.
 */
namespace Skirmish.Battle.Units.Views.Effects;

public interface IViewableItem;

/// <param name="ActivateParticle">A template.</param>
public sealed record ParticleViewData(Particles? ActivateParticle) : IViewableItem;

public sealed record IconViewData(Sprite? ActivationSprite) : IViewableItem;

public interface IViewContainerData : IDisposable;

public sealed class ParticleContainerViewData(Particles? particleSystem = null) : IViewContainerData
{
    public Particles? ParticleSystem { get; private set; } = particleSystem;

    public void UpdateData(Particles? value) => ParticleSystem = value;

    /// <summary>
    /// Only drops the reference; the particle is neither stopped nor destroyed.
    /// </summary>
    public void Dispose() => ParticleSystem = null;
}

public sealed class IconContainerViewData(IconView? icon = null) : IViewContainerData
{
    public IconView? Icon { get; private set; } = icon;

    public void UpdateData(IconView? value) => Icon = value;

    public void Dispose() => Icon = null;
}
