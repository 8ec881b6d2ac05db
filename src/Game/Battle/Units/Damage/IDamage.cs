namespace Skirmish.Battle.Units.Damage;

/// A blow, in points of power.
public interface IDamage
{
    float Value { get; }
}
