namespace Skirmish.Battle.Units.Damage;

/// <summary>Damage, measured in points of power.</summary>
public interface IDamage
{
    float Value { get; }
}
