/*
 * Stores the radius only in the object's scale, and while the start and target radius differ, each
 * update moves it linearly to the target.
 */
namespace Skirmish.Battle.Units.Shooting;

/// <summary>The circle on the ground that shows a shooter's range. Its object is one unit across before scaling.</summary>
public sealed class RadiusView : Component
{
    public float radiusScaleAnimationDuration = 1;

    private float interpolation, initialRadius, targetRadius;

    public float CurrentRadius
    {
        get => Transform.LocalScale.X / 2;
        private set => Transform.LocalScale = new Vector3(2 * value);
    }

    public void Show(float radius) => CurrentRadius = initialRadius = targetRadius = radius;
    /// <summary>
    /// Starts from the radius now shown, so a call during an animation causes no jump.
    /// </summary>
    public void AnimateTo(float radius) => (interpolation, initialRadius, targetRadius) = (0, CurrentRadius, radius);

    protected override void OnUpdate()
    {
        if (initialRadius == targetRadius) return;
        interpolation += GameTime.Delta;
        // Show makes both radii equal, which ends the animation. A duration of 0 ends here, before
        // the division.
        if (interpolation >= radiusScaleAnimationDuration) Show(targetRadius);
        else CurrentRadius = float.Lerp(initialRadius, targetRadius, interpolation / radiusScaleAnimationDuration);
    }
}
