using System.Reactive.Subjects;
using Skirmish.Battle.Units.Power;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>Charges a tower in steps, in proportion to its power, while it has targets and is not neutral.</summary>
public sealed class PowerAccumulationComponent : Component, IObservable<PowerAccumulationShootingConditionData>
{
    public BaseShootingComponent baseShootingComponent = null!;
    public OccupiedComponent powerComponent = null!;

    /// <summary>Seconds per step.</summary>
    public float timeToAddPower = 1;

    /// <summary>Charge per step for each point of the building's power.</summary>
    public float accumulatedPowerPerUnit = 0.5f;

    private readonly Subject<PowerAccumulationShootingConditionData> updateData = new();
    private int prefPower;
    private bool hasTargets;

    public float CurrentTimeToAddPower { get; private set; }
    public float CurrentPower { get; private set; }

    public IDisposable Subscribe(IObserver<PowerAccumulationShootingConditionData> observer) => updateData.Subscribe(observer);

    public void ReducePower(int power)
    {
        // The last step may not have been reported yet.
        var hasPowerRaised = (int)CurrentPower != prefPower;
        (prefPower, CurrentTimeToAddPower) = (0, 0);
        if (CurrentPower > 0) Publish(hasPowerRaised);
        CurrentPower = Math.Max(0, CurrentPower - power);
    }

    protected override void OnCreated()
    {
        baseShootingComponent.Subscribe<TargetFoundData>(_ => hasTargets = true).UntilDestroyed(this);
        baseShootingComponent.Subscribe<AllTargetsLostData>(_ => hasTargets = false).UntilDestroyed(this);
    }

    protected override void OnUpdate()
    {
        Publish(hasPowerRaised: (int)CurrentPower != prefPower);
        // Updated even while charging is paused, so that each rise is reported once.
        prefPower = (int)CurrentPower;
        var power = powerComponent.Power.Value;
        if (power <= 0 || !hasTargets || powerComponent.Owner.Id == PlayersSettings.Current.NeutralId) return;
        CurrentTimeToAddPower += GameTime.Delta;
        if (CurrentTimeToAddPower < timeToAddPower) return;
        CurrentPower += accumulatedPowerPerUnit * power;
        CurrentTimeToAddPower = 0;
    }

    private void Publish(bool hasPowerRaised) => updateData.OnNext(new PowerAccumulationShootingConditionData(
        (int)CurrentPower, timeToAddPower > 0 ? CurrentTimeToAddPower / timeToAddPower : 0, hasPowerRaised,
        powerComponent.Power.Value));
}

/// <param name="PercentOfAccumulation">The progress of the current step, from 0 to 1.</param>
/// <param name="PowerValue">The building's power.</param>
public readonly record struct PowerAccumulationShootingConditionData(
    int CurrentPower, float PercentOfAccumulation, bool HasPowerRaised, int PowerValue);
