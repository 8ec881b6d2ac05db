namespace Skirmish.Battle.Units.Power;

/// A blow, in points of power.
public interface IDamage
{
    float Value { get; }
}
