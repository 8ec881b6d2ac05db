/*
 * Keeps the scale of the aura in step with the building's power. Initialize subscribes to the
 * power and watches its maximum, and a change of either starts a new tween from the current scale.
 * Disabling the component ends both, so Initialize must run again afterwards.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>Scales a building's aura with the ratio of its power to its maximum power.</summary>
public sealed class IncreaseRadiusByPowerComponent : Component, IInitializingComponent
{
    public Transform buffZoneRadiusObj = null!;
    public float buffZoneRadiusMin = 1, buffZoneRadiusMax = 3;
    public float radiusIncreaseAnimationDuration = 0.5f;

    private readonly CompositeDisposable subscriptions = [];
    private IGrowthPower power = null!;
    private Tween? scaleTween;

    public void Initialize()
    {
        Dispose();
        power = GetComponent<IGrowthPower>()!;
        Frames.Watch(() => power.MaxPower).Subscribe(_ => BuildingPowerChanged(power.Power.Value)).AddTo(subscriptions);
        power.Power.Subscribe(BuildingPowerChanged).AddTo(subscriptions);
    }

    public void Dispose()
    {
        // Clear, unlike Dispose, leaves the collection usable for the next Initialize.
        subscriptions.Clear();
        scaleTween?.Kill();
    }

    protected override void OnDisabled() => Dispose();

    private void BuildingPowerChanged(int currentPower)
    {
        scaleTween?.Kill();
        // Avoids a division by zero, and sets the smallest scale without a tween.
        if (power.MaxPower == 0)
        {
            buffZoneRadiusObj.LocalScale = new Vector3(buffZoneRadiusMin);
            return;
        }

        // The cast prevents integer division. Power 15 of 20 gives 0.75, and so a scale of 2.5
        // between 1 and 3. Power above the maximum does not enlarge the aura further.
        var radius = float.Lerp(buffZoneRadiusMin, buffZoneRadiusMax, Math.Clamp(currentPower / (float)power.MaxPower, 0, 1));
        scaleTween = buffZoneRadiusObj.ScaleTo(radius, radiusIncreaseAnimationDuration).InGameTime();
    }
}
