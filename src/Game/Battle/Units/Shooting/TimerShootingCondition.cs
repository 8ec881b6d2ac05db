namespace Skirmish.Battle.Units.Shooting;

/// <param name="fireRate">Seconds of game time between two shots.</param>
public sealed class TimerShootingCondition(float fireRate) : IShootingCondition
{
    private double lastShootingTime;

    public bool CanShoot() => GameTime.Now - lastShootingTime >= fireRate;
    public void Reset() => lastShootingTime = GameTime.Now;
}
