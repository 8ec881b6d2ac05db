/*
 * Turns the drone's events into animator parameters and playback speed. Following and arrival are
 * separate flags: a killed unit clears only the first, and OnReset clears both.
 */
namespace Skirmish.Battle.Map.Views.Bonuses;

/// <summary>Animates the defender drone. The animation freezes while the drone aims.</summary>
public sealed class DefenderDroneView : Component
{
    /// <summary>
    /// These strings must match the parameter names in the animator.
    /// </summary>
    public const string IsFollowingUnit = "IsFollowingUnit", IsDestinationReached = "IsDestinationReached";

    /// <summary>
    /// With a Delta of 0.02, a frame covers 2 * 0.02 = 4% of the remaining rotation, so the return
    /// slows towards the end.
    /// </summary>
    private const float ReturnRate = 2;

    public Animator droneAnimator = null!;
    public Transform rotationTransform = null!;

    private bool isShooting;

    public void OnUnitFollow() => droneAnimator.SetParameter(IsFollowingUnit, true);

    public void OnUnitKilled() => droneAnimator.SetParameter(IsFollowingUnit, false);

    public void OnUnitDestinationReach() => droneAnimator.SetParameter(IsDestinationReached, true);

    public void OnReset()
    {
        droneAnimator.SetParameter(IsFollowingUnit, false);
        droneAnimator.SetParameter(IsDestinationReached, false);
    }

    /// <summary>
    /// The flag also stops OnUpdate from pulling the rotation back to neutral during aiming.
    /// </summary>
    public void OnTargetFound() => (isShooting, droneAnimator.Speed) = (true, 0);

    public void OnTargetLost() => (isShooting, droneAnimator.Speed) = (false, 1);

    protected override void OnUpdate()
    {
        if (isShooting) return;
        rotationTransform.LocalRotation =
            Quaternion.Lerp(rotationTransform.LocalRotation, Quaternion.Identity, ReturnRate * GameTime.Delta);
    }
}
