/*
 * Runs battles with one unit against one or two enemies and checks which target an attack picks,
 * how often it comes and how its projectile flies. A test places units, advances the simulation
 * with Wait or Step, and then reads health, recorded events or logged errors. The battle moves on
 * only through these calls, so a test can shift a unit at a chosen moment of the fight.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data.Units;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class AttackTests : SimulationTest
{
    [Fact]
    public void Unit_fights_the_nearest_enemy_and_keeps_it_while_it_attacks()
    {
        var unit = Place(0, 0, 0, Data("unit", attack: 1));
        var (near, far) = (Place(1, 0, -4), Place(1, 0, -6));
        Wait(2);
        // Seen from the origin, far is now about 2.2 away and near still 4. A unit that chose anew
        // before each attack would switch here and lower far's health.
        Battle.UpdateUnit(far, new Vector3(1, 0, -2));
        Wait(3);
        Assert.True(near.Health < 97);
        Assert.Equal(100, far.Health);
        Assert.All(Events.Where(e => e.Source == unit), e => Assert.Same(near, e.Target));
    }

    [Fact]
    public void Attacks_follow_the_attack_speed_and_a_waiting_unit_attacks_at_once()
    {
        Place(0, 0, 0, Data("unit", attack: 1, attackSpeed: 2));
        var enemy = Place(1, 0, -12);
        Wait(4.2f);
        // At 2 attacks per second, 4.2 seconds hold 8 full intervals. Each hit takes 1, so 7 or 8
        // of them have landed.
        Assert.InRange(enemy.Health, 92, 93);
    }

    [Fact]
    public void Unit_without_muzzles_is_logged_and_cannot_fire()
    {
        var unarmed = Data("unarmed", attack: 5, abilities: EverySecond("{ projectile: true, effects: [{ intensity: -1 }] }"));
        Place(0, 0, 0, unarmed with { AutoBattlerBody = new AutoBattlerBody { Muzzles = [] } });
        var enemy = Place(1, 0, -4);
        Wait(3);
        Assert.Equal(100, enemy.Health);
        // Both the attack and the projectile ability lack a muzzle for 3 seconds, yet one error is
        // logged, not one per try.
        Assert.Contains("unarmed", Assert.Single(Errors));
    }

    [Fact]
    public void Projectile_starts_at_the_muzzles_in_turn_and_hits_a_target_that_has_left()
    {
        var data = Data("unit", attack: 5) with
        {
            AutoBattlerBody = new AutoBattlerBody
            {
                FlightHeight = 1,
                Turret = new AutoBattlerTurret { Position = new(0, 0.5f, 0) },
                Muzzles = [new(0.3f, 0.2f, 1), new(-0.3f, 0.2f, 1)],
                Projectile = new AutoBattlerProjectile
                {
                    MovementSpeed = 3,
                    MovementType = ProjectileMovementType.Parabola,
                    MaxParabolaHeight = 2,
                },
            },
        };
        var unit = Place(0, 0, 4, data);
        var enemy = Place(1, 0, -4);
        var starts = new List<Vector3>();
        var highest = 0f;
        Battle.Events.Subscribe(e =>
        {
            if (e.Type == BattleEventType.ProjectileFired && e.Source == unit
                && FindPosition(e.Projectile) is { } position)
                starts.Add(position);
        });
        Wait(2.2f);
        // The shot covers 7 units at speed 3, about 2.3 seconds, so the target steps aside while
        // it is still in the air.
        Battle.UpdateUnit(enemy, new Vector3(3, 0, -4));
        var shot = Events.First(e => e.Type == BattleEventType.ProjectileFired && e.Source == unit).Projectile;
        while (FindPosition(shot) is { } position)
        {
            highest = Math.Max(highest, position.Y);
            Battle.Step();
        }
        Assert.Equal(95, enemy.Health);
        // The unit faces -z, so its left muzzle is at +x.
        Assert.Equal([-0.3f, 0.3f], starts.Take(2).Select(start => MathF.Round(start.X, 2)));
        // The height adds up from FlightHeight 1, turret 0.5 and muzzle 0.2. The muzzle lies 1
        // ahead of the unit, so z is 4 - 1 = 3.
        Assert.Equal((1.7f, 3), (MathF.Round(starts[0].Y, 2), MathF.Round(starts[0].Z, 2)));
        // The shot follows a point that moves along the arc.
        Assert.Equal(3.7f, highest, 0.1);

        // Gives null once the projectile's entity is deleted, which ends the loop above.
        Vector3? FindPosition(PackedEntity projectile) => Battle.World.TryUnpack(projectile, out var entity)
            ? Battle.World.GetPool<TransformComponent>().Get(entity).Position
            : null;
    }
}
