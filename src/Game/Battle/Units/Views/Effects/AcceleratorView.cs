/*
 * Shows the accelerator particle by activating its object between OnAccelerate and
 * OnAccelerationEnd.
 */
namespace Skirmish.Battle.Units.Views.Effects;

public sealed class AcceleratorView : Component
{
    public Particles acceleratorParticle = null!;

    public void OnAccelerate() => acceleratorParticle.Object.SetActive(true);

    public void OnAccelerationEnd() => acceleratorParticle.Object.SetActive(false);
}
