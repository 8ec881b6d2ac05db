/*
 * Checks which targets a unit may attack and which of a boss's guns fires. Both tests spawn real
 * prefabs through the host. The first asks each rule directly through CanAttack, while the second
 * lets game time run and reads the result from the power the target has left.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class AttackRuleTests : UnitTest
{
    [Fact]
    public void Rules_filter_targets_by_owner_type_and_movement()
    {
        var (tank, enemy) = (Spawn(player, 1, 0), Spawn(red, 1, 10));
        var helicopter = Spawn(red, 1, 20, template: "Helicopter/Helicopter");
        var building = Host.Assets.Instantiate<Building>("Map/TankFactory.prefab");
        building.occupied.Initialize(red);
        var barricade = Host.Assets.Instantiate<DamageableObstacle>("Map/Barricade.prefab");
        // The barricade X has no owner, so owner rules let it through, and the expected strings
        // must keep the order of the targets array because the letters are joined in that order. A
        // composite passes only what each of its parts passes: an empty one gives "tehBX", while
        // the unit restriction combined with the enemy's owner rule leaves just "X".
        var neutral = Spawn(new Owner("neutral"), 1, 30).ownerComponent;
        (char Letter, IDamageable Target)[] targets = [('t', tank), ('e', enemy), ('h', helicopter), ('B', building),
            ('X', barricade)];

        (IAttackRule Rule, string Allowed)[] cases =
        [
            (new CompositeAttackRule(), "tehBX"),
            (new OwnerAttackRule(tank.ownerComponent), "ehBX"),
            (new OwnerAttackRule(new OwnerComponent()), "tehBX"),
            (new OccupiedOwnerAttackRule(building.occupied), "tX"),
            (new NeutralAttackRestrictionAttackRule(neutral), ""),
            (new PassableUnitAttackRule(PassableType.Air), "h"),
            (new CompositeAttackRule(new UnitAttackRestrictionAttackRule(), new OwnerAttackRule(enemy.ownerComponent)), "X"),
            (new DamageableObstacleOnPathAttackRule((MovementComponent)tank.movement), "tehB"),
            (tank.fighter.attackRule, "eh"),
        ];

        Assert.All(cases, test => Assert.Equal(
            test.Allowed, string.Concat(targets.Where(pair => test.Rule.CanAttack(pair.Target)).Select(pair => pair.Letter))));
    }

    /// <summary>
    /// At x = 1.5 both the 45-135 and the 0-180 gun cover the target, and the earlier one in the
    /// list wins with 3 damage. At 2.9 the target is out of range and keeps its 100.
    /// </summary>
    [Theory]
    [InlineData(1.5f, -3)]
    [InlineData(-1.5f, -5)]
    [InlineData(2.9f, 0)]
    public void Only_the_first_gun_whose_sector_and_range_cover_the_target_fires(float x, int firstHit)
    {
        var boss = Host.Assets.Instantiate<Unit>("Units/Boss/Juggernaut.prefab");
        var fighter = (MultiGunFighterComponent)boss.fighter;
        var turret = boss.fightCollider.Transform;
        AdditionGun Gun(int damage, float from, float to) =>
            new()
            {
                Damage = damage,
                StartAngle = from,
                EndAngle = to,
                AttackSpeed = 1,
                Trigger = boss.fightCollider,
                Gun = turret
            };
        fighter.guns = [Gun(3, 45, 135), Gun(4, 0, 180), Gun(5, 225, 315)];
        boss.Initialize(50, player, Line(0, 0), null, null, "boss");
        boss.ActivateBuff(new AttackSpeedDeBuff(0.5f));

        var target = Dummy(x);
        Wait(2.9);

        // Two shots fit into 2.9 seconds under the attack speed debuff, so the first case ends at
        // 100 - 2 * 3 = 94.
        Assert.Equal(100 + 2 * firstHit, target.Power.Value);
    }
}
