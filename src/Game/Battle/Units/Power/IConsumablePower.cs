namespace Skirmish.Battle.Units.Power;

/// <summary>Power that can be spent on squads.</summary>
public interface IConsumablePower
{
    bool CanSpent { get; }
    void Spent(int spentPower);
}
