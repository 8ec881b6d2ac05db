namespace Skirmish.Battle.Units.Effects;

/// <summary>Lengthens a unit's cooldown by (1 - coefficient) times its base value.</summary>
public sealed class AttackSpeedDeBuff(float attackSpeedCoefficient) : PermanentEffect, IBuff
{
    public float AttackSpeedCoefficient { get; set; } = attackSpeedCoefficient;
}
