namespace Skirmish.Battle.Units.Shooting;

public interface IShootingCondition
{
    bool CanShoot();

    /// <summary>Starts the wait for the next shot.</summary>
    void Reset();
}
