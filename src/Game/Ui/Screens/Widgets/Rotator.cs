namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Spins its object around the local z axis while enabled.</summary>
public sealed class Rotator : Component
{
    public bool clockwise = true;

    /// <summary>Seconds per full turn.</summary>
    public float rotationTime;

    protected override void OnEnabled() => Transform.RotateLocalBy(new Vector3(0, 0, clockwise ? -360 : 360), rotationTime)
        .Eased(Ease.Linear).Looped().UntilDisabled(this);
}
