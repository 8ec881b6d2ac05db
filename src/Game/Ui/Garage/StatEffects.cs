using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;
using Skirmish.Data.Units;
using static Skirmish.Data.Units.CardParametersType;

namespace Skirmish.Ui.Garage;

/// <summary>Tells what a unit's stats mean in a battle, by the rules of the battle.</summary>
public static class StatEffects
{
    // Large, because a squad loses whole vehicles only.
    private const int SquadSize = 1000;

    // Whole shots at a single vehicle would hide the gain of most upgrades.
    private const int TargetCount = 10;

    /// <summary>
    /// Damage: a vehicle's shots to destroy ten basic tanks. Attack speed: shots per second. Movement speed: seconds to cross a
    /// hex. Range: in hexes. Health: a basic tank's shots to destroy ten of these vehicles.
    /// </summary>
    public static float Calculate(CardParametersType stat, UnitParameters unit)
    {
        var tank = Armies.StartingUnit(UnitType.Tank).Parameters;
        return stat switch
        {
            Damage => CountShots(unit, tank),
            AttackSpeed => 1 / (1 / unit.AttackSpeed.Value + FighterViewComponent.TurnSeconds),
            MoveSpeed => CoreConstants.TILE_WIDTH / unit.MovementSpeed.Value,
            AttackRange => unit.AttackRange.Value / CoreConstants.TILE_WIDTH,
            Health => CountShots(tank, unit),
            _ => throw new ArgumentOutOfRangeException(nameof(stat), stat, null),
        };
    }

    private static float CountShots(UnitParameters attacker, UnitParameters target)
    {
        var squad = Squad.Create(SquadSize, target.Health?.Value);
        squad.TakeDamage(new CoefficientDamage(SquadSize, attacker.DamageCoefficient.Value));
        return MathF.Ceiling((float)TargetCount * SquadSize / (SquadSize - squad.Amount.Value));
    }
}
