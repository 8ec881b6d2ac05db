namespace Skirmish.Battle.Units.Power;

/// Has power to make squads of.
public interface IConsumablePower
{
    bool CanSpent { get; }
    void Spent(int spentPower);
}
