/*
 * Adds a temporary boost to the speed of the movement component. Initialize starts it if the squad
 * has an accelerator, OnUpdate lets it fade, and the start of a fight moves the timer close to its
 * end. The part of the speed that comes from this buff is remembered, so that each change replaces
 * only that part.
 */
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Views.Effects;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>Raises a squad's speed at its launch. The boost fades linearly, and almost at once when a fight starts.</summary>
public sealed class AcceleratorBuff : Component, IInitializingComponent
{
    /// <summary>
    /// A share of the duration. With 2 seconds, a fight sets the timer to 1.98, which leaves 1% of
    /// the boost for the last 0.02 seconds.
    /// </summary>
    private const float ProgressAtFightStart = 0.99f;

    public AcceleratorView? acceleratorView;
    public MovementComponent movementComponent = null!;
    public FighterComponent fighterComponent = null!;

    private float interpolation, duration, initialBoost, boost;
    private bool isBoosted;

    public void Initialize()
    {
        Dispose();
        if (movementComponent.Accelerator is { } accelerator) Accelerate(accelerator);
    }

    public void Dispose()
    {
        isBoosted = false;
        acceleratorView?.OnAccelerationEnd();
    }

    protected override void OnCreated() => fighterComponent
        .Subscribe<IDamageable>(_ => interpolation = duration * ProgressAtFightStart).UntilDestroyed(this);

    protected override void OnUpdate()
    {
        if (isBoosted) UpdateSpeed();
    }

    private void Accelerate(Accelerator accelerator)
    {
        acceleratorView?.OnAccelerate();
        interpolation = 0;
        duration = accelerator.AcceleratorTime;
        boost = 0;
        isBoosted = true;
        // Takes the current speed as the base, so the movement component must have its speed
        // before Initialize runs. Speed 4 with coefficient 1.5 gives a boost of 2: the squad
        // starts at 6 and has 5 at half time.
        initialBoost = movementComponent.Speed * (accelerator.SpeedCoefficient - 1);
        SetBoost(initialBoost);
    }

    private void UpdateSpeed()
    {
        if (interpolation >= duration)
        {
            Dispose();
            return;
        }

        interpolation += GameTime.Delta;
        // The last step usually overshoots the duration. The lower limit of 0 keeps it from
        // slowing the squad below its base speed.
        SetBoost(initialBoost * Math.Max(1 - interpolation / duration, 0));
    }

    // Applies the difference, so that freezing keeps its share of the speed.
    private void SetBoost(float value)
    {
        movementComponent.Speed += value - boost;
        boost = value;
    }
}
