/*
 * Checks how attribute values come about from base values, modifiers and current health, and how
 * block, dodge and death act on a hit. The tests send requests from an attacker to a target
 * through Change, which also runs one simulation step, so each request has taken effect when the
 * call returns. Change adds up the blocks and dodges it sees after its step, and the tests compare
 * these sums with the number of hits.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class AttributesTests : SimulationTest
{
    private readonly UnitWrapper attacker, target;
    private int blocked, dodged;

    public AttributesTests()
    {
        // Units placed with these defaults have an attack of 0, so the two do each other no harm
        // and health changes only through the requests.
        attacker = Place(1, 0, -2);
        target = Place(0, 0, 2);
    }

    /// <summary>
    /// Coefficients are summed before they scale the value: (100 + 20 - 50) * (1 + 0.5 - 0.3) = 84,
    /// while multiplying them one by one would give 73.5. In the last row the factor is 1 - 1.5 =
    /// -0.5, and the result stops at 0.
    /// </summary>
    [Theory]
    [InlineData(new float[0], new float[0], 100)]
    [InlineData(new[] { 20f }, new[] { 0.5f }, 180)]
    [InlineData(new[] { 20f, -50f }, new[] { 0.5f, -0.3f }, 84)]
    [InlineData(new float[0], new[] { -0.7f, -0.8f }, 0)]
    public void Value_adds_flat_modifiers_then_scales_by_the_coefficients(float[] flat, float[] coefficients, float expected)
    {
        foreach (var value in flat) Change(AttributeType.Health, AttributeTargetType.Modifier, value, ModifierType.Flat);
        foreach (var value in coefficients) Change(AttributeType.Health, AttributeTargetType.Modifier, value);
        Assert.Equal(expected, AttributesOf(target).GetAttribute(AttributeType.Health), 0.001);
    }

    [Fact]
    public void Modifier_ends_with_its_time_and_frees_its_slot()
    {
        // A unit holds at most 20 modifiers of an attribute here, so the last 5 of the 25 are
        // dropped. Each call takes one step, and the 25 steps last less than half a second, so
        // none has ended after the first wait below.
        for (var i = 0; i < 25; i++) Change(AttributeType.Attack, AttributeTargetType.Modifier, 1, ModifierType.Flat, seconds: 1);
        Assert.Equal(20, AttributesOf(target).GetAttribute(AttributeType.Attack));
        Wait(0.5f);
        Assert.Equal(20, AttributesOf(target).GetAttribute(AttributeType.Attack));
        Wait(0.5f);
        Assert.Equal(0, AttributesOf(target).GetAttribute(AttributeType.Attack));
        // A full list that kept its ended modifiers would refuse this one.
        Change(AttributeType.Attack, AttributeTargetType.Modifier, 3, ModifierType.Flat);
        Assert.Equal(3, AttributesOf(target).GetAttribute(AttributeType.Attack));
    }

    [Fact]
    public void Healing_stops_at_the_primary_value_and_a_new_primary_value_keeps_the_share()
    {
        Hit(60);
        Change(AttributeType.Health, AttributeTargetType.Base, 50);
        // The hit leaves 40 of 100. Raising the maximum to 150 keeps that share of 0.4, which
        // gives 60.
        Assert.Equal((60, 150), (target.Health, target.MaxHealth));
        Change(AttributeType.Health, AttributeTargetType.Current, 500);
        Assert.Equal(150, target.Health);
        Change(AttributeType.Dodge, AttributeTargetType.Base, 0.25f);
        Assert.Equal(0.25f, AttributesOf(target).GetAttribute(AttributeType.Dodge));
    }

    [Fact]
    public void Block_charges_absorb_whole_hits_those_of_modifiers_first()
    {
        Change(AttributeType.DamageBlock, AttributeTargetType.Base, 3);
        // With the base of 3 this makes 5 charges, so two hits leave 3 and five leave none. The
        // long duration makes sure that charges go by hits and not by time.
        for (var i = 0; i < 2; i++)
            Change(AttributeType.DamageBlock, AttributeTargetType.Modifier, 1, ModifierType.Flat, seconds: 100);
        Assert.True(AttributesOf(target).IsActive(AttributeType.DamageBlock));

        Hit(90);
        Hit(90);
        Assert.Equal(3, AttributesOf(target).GetAttribute(AttributeType.DamageBlock));
        for (var i = 0; i < 3; i++) Hit(90);
        Assert.Equal((5, 100, false), (blocked, target.Health, AttributesOf(target).IsActive(AttributeType.DamageBlock)));
        Hit(30);
        Assert.Equal(70, target.Health);
    }

    [Fact]
    public void Dodge_is_a_chance_to_avoid_a_hit_but_not_healing()
    {
        Change(AttributeType.Dodge, AttributeTargetType.Base, 0.3f);
        for (var i = 0; i < 1000; i++)
        {
            Hit(50);
            // Brings health back to 100 after a hit and is cut off there after a dodge. If healing
            // could be dodged, the target would lose health over the rounds and die.
            Change(AttributeType.Health, AttributeTargetType.Current, 50);
        }
        // About 300 dodges are expected. The bounds lie more than three standard deviations away.
        Assert.InRange(dodged, 250, 350);
        Assert.Equal(100, target.Health);

        // Base changes add up, so 0.3 + 0.7 makes every hit miss, even one of 1000.
        Change(AttributeType.Dodge, AttributeTargetType.Base, 0.7f);
        Hit(1000);
        Assert.True(target.IsAlive);
    }

    [Fact]
    public void Unit_dies_at_exactly_0_health_and_can_still_be_read()
    {
        Hit(100);
        Assert.False(target.IsAlive);
        Assert.Equal((0, new Vector3(0, 0, 2)), (target.Health, target.Pose.Position));
        Assert.Equal(target, Events.Single(e => e.Type == BattleEventType.Death).Target);
    }

    [Fact]
    public void Effect_with_a_duration_is_applied_in_every_step_until_it_ends()
    {
        // Change would run a step before the duration could be added, so the request is created by
        // hand.
        var effect = new EffectRequestHandler<AttributeModifyRequestComponent>(Battle.World).Create(attacker.Entity, target.Entity,
            new() { TargetType = AttributeTargetType.Current, Type = AttributeType.Health, Value = -1 });
        Battle.World.GetPool<EffectDurationComponent>().Add(effect, new EffectDurationComponent { Value = 0.5f });
        // The effect takes 1 in each step for half a second, 30 in all, and the other half second
        // takes nothing.
        Wait(1);
        Assert.Equal(70, target.Health, 1);
    }

    [Fact]
    public void Copy_shares_the_values_and_a_deep_copy_does_not()
    {
        var (copy, deepCopy) = (AttributesOf(target), AttributesOf(target).DeepCopy());
        Hit(60);
        Change(AttributeType.Health, AttributeTargetType.Modifier, 5, ModifierType.Flat);
        // The shared copy sees 100 - 60 + 5 = 45.
        Assert.Equal((45, 100), (copy.GetAttribute(AttributeType.Health), deepCopy.GetAttribute(AttributeType.Health)));
    }

    /// <summary>
    /// A negative change of the current value is damage, a positive one is healing.
    /// </summary>
    private void Hit(float damage) => Change(AttributeType.Health, AttributeTargetType.Current, -damage);

    private void Change(
        AttributeType type, AttributeTargetType targetType, float value, ModifierType modifierType = default, float seconds = 10)
    {
        new EffectRequestHandler<AttributeModifyRequestComponent>(Battle.World).Create(attacker.Entity, target.Entity, new AttributeModifyRequestComponent
        {
            TargetType = targetType,
            ModifierType = modifierType,
            Type = type,
            Value = value,
            Duration = seconds,
        });
        Battle.Step();
        // Counted after every step, so a hit adds 1 only as long as its component is gone by the
        // next step.
        blocked += Battle.World.With<BlockDamageComponent>().ToFilter().Count;
        dodged += Battle.World.With<DodgeViewComponent>().ToFilter().Count;
    }
}
