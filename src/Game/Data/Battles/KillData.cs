namespace Skirmish.Data.Battles;

/// <summary>Owner ids and unit types of the attacker and the killed squad. The unit type is empty for a building.</summary>
public sealed record KillData(
    string AttackerId = "", string KilledId = "", string AttackUnitType = "", string KilledUnitType = "")
{
    public override string ToString() =>
        $"KillData: AttackerId={AttackerId}, KilledId={KilledId}, "
        + $"AttackUnitType={AttackUnitType}, KilledUnitType={KilledUnitType}";
}
