namespace Skirmish.Battle.Units.Shooting;

/// <summary>Allows a shot when the tower is fully charged. The shot empties the charge.</summary>
public sealed class PowerAccumulationShootingCondition(PowerAccumulationComponent accumulation, int defaultPowerNeeded = 50)
    : IShootingCondition
{
    private int levelPowerNeeded;

    public int PowerNeededToShoot => levelPowerNeeded > 0 ? levelPowerNeeded : defaultPowerNeeded;

    /// <summary>0 or less restores the template's value, so a pooled tower does not keep an earlier level's.</summary>
    public void SetPowerNeededToShoot(int power) => levelPowerNeeded = power;

    public bool CanShoot() => accumulation.powerComponent.Power.Value >= 1 && accumulation.CurrentPower >= PowerNeededToShoot;
    public void Reset() => accumulation.ReducePower(int.MaxValue);
}
