namespace Skirmish.Battle.Units.Damage;

/// Whose squad ended whose, and what drove in them. A building is no unit, and its type is empty.
public sealed record KillData(string AttackerId = "", string KilledId = "", string AttackUnitType = "", string KilledUnitType = "")
{
    public override string ToString() =>
        $"KillData: AttackerId={AttackerId}, KilledId={KilledId}, AttackUnitType={AttackUnitType}, KilledUnitType={KilledUnitType}";
}
