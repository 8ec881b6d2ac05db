/*
 * Runs small battles step by step and checks when abilities fire, whom they choose and how much
 * they change. Place puts units on the field, group 0 for the owner's side and group 1 for the
 * enemies, and Wait advances the simulated time. Results are read from the units' health or from
 * the recorded battle events. Units have 100 health unless told otherwise, and most abilities take
 * 10, so health shows the number of hits. The upgrade test needs no battle and works on the
 * definition alone.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.Data.Units;

namespace Skirmish.Game.Tests.AutoBattle;

/// <summary>The owner stands at the origin. Its abilities are written in the format of the units' definitions.</summary>
public sealed class AbilityTests : SimulationTest
{
    /// <summary>
    /// Attribute 3 is health, so a negative intensity is damage: one hit takes a unit from 100 to
    /// 90.
    /// </summary>
    private const string Damage10 = "effects: [{ target: 1, attributeType: 3, intensity: -10 }]";
    /// <summary>
    /// Length of one simulation step in seconds. Waits are lengthened or shortened by a few steps
    /// so that an assertion falls clearly before or after an event.
    /// </summary>
    private const float Step = 1f / StepsPerSecond;

    [Fact]
    public void Passive_ability_waits_for_its_cooldown_each_time()
    {
        var (owner, enemy) = (Place(0, 0, 0, Owner(Read(1, 2, Part(2, 4)))), Place(1, 0, -3));
        Wait(2 - Step);
        Assert.Equal(100, enemy.Health);
        Wait(2 * Step);
        Assert.Equal(90, enemy.Health);
        // Cooldown is the share that is left, not seconds: just after a use it is 1, although the
        // ability waits for 2 seconds.
        Assert.Equal(1, owner.Abilities[0].Cooldown, 0.02);
        Wait(2 + 2 * Step);
        Assert.Equal(80, enemy.Health);
    }

    [Fact]
    public void Active_ability_waits_for_a_request_which_a_stun_delays()
    {
        var stun = Read(1, 1.5f, """
            {
              scopeType: 1, targetType: 4, duration: 1, isApplyOnce: true,
              effects: [{ hasDuration: true, target: 2, modifierType: 1, attributeType: 8, intensity: 1 }]
            }
            """);
        var (owner, enemy) = (Place(0, 0, 0, Owner(Read(0, 1, Part(2, 4)))), Place(1, 0, -3, Owner(stun)));
        var ability = owner.ActiveAbility!;
        // A request during the cooldown is refused and not remembered; otherwise the enemy would
        // be hurt at 1 s and not be at 100 below.
        Assert.False(ability.Use());
        Wait(1.6f);
        // The stun comes every 1.5 s and lasts 1 s. At 1.6 s the owner is stunned but its cooldown
        // ended at 1 s, so the request is accepted. It is still pending at 2.1 s and takes effect
        // once the stun ends at 2.5 s.
        Assert.Equal((true, true, 100), (ability.IsReady, AttributesOf(owner).IsStunned(), enemy.Health));
        Assert.True(ability.Use());
        Wait(0.5f);
        Assert.Equal(100, enemy.Health);
        Wait(0.5f);
        Assert.Equal((90, false), (enemy.Health, ability.IsReady));
        // The next stun begins at 3 s, before the cooldown ends, and lasts until 4 s.
        Wait(1.2f);
        // At 3.8 s the cooldown is over, yet the ability is not ready, because the stun began
        // first. At 1.6 s it was ready despite a stun, since there the cooldown had ended before.
        Assert.Equal((0, false), (ability.Cooldown, ability.IsReady));
        Wait(0.4f);
        Assert.True(ability.IsReady);
        Battle.SetAutoUse(group: 0, true);
        Wait(3);
        Assert.True(enemy.Health < 90);
    }

    // Allies stand at 2, 4 and 6 units from the owner, enemies at 3, 5 and 7. The fields select the targets, in order.
    [Theory]
    [InlineData("scopeType: 1, targetType: 4", "E3")]
    [InlineData("scopeType: 1, targetType: 4, countTargets: 2", "E3 E5")]
    [InlineData("scopeType: 1, targetType: 4, countTargets: 2, isDescending: true", "E7 E5")]
    [InlineData("scopeType: 2, radius: 6, targetType: 4, countTargets: 9", "E3 E5")]
    [InlineData("scopeType: 0, targetType: 4, countTargets: 9", "E3")]
    [InlineData("scopeType: 1, targetType: 2, countTargets: 9", "A2 A4 A6")]
    [InlineData("scopeType: 1, targetType: 1", "A0")]
    [InlineData("scopeType: 1, targetType: 3, countTargets: 2", "A0 A2")]
    [InlineData("scopeType: 1, targetType: 1, countTargets: 3", "A0 A2 E3")]
    [InlineData("scopeType: 1, targetType: 6, countTargets: 3", "")]
    [InlineData("scopeType: 1, targetType: 0", "")]
    [InlineData("scopeType: 1, targetType: 4, sortingType: 1, sortingAttributeType: 3", "E7")]
    [InlineData("scopeType: 1, targetType: 4, sortingType: 1, sortingAttributeType: 3, isDescending: true", "E3")]
    public void Targets_are_chosen_by_side_scope_and_order(string fields, string expected)
    {
        Place(0, 0, 0, Data("A0", abilities: EverySecond($"{{ {fields}, {Damage10} }}")));
        foreach (var distance in (int[])[2, 4, 6]) Place(0, 0, distance, Data($"A{distance}"));
        // Health falls with distance, 97 for E3 and 93 for E7, so sorting by health gives the
        // reverse of sorting by distance, and the cases can tell the two apart.
        foreach (var distance in (int[])[3, 5, 7]) Place(1, 0, -distance, Data($"E{distance}", health: 100 - distance));
        // One cooldown and one step allow a single use, so the hits list the targets of that use
        // in their order.
        Wait(1 + Step);
        Assert.Equal(expected, string.Join(" ", Hits().Select(hit => hit.Target.Id)));
    }

    // The times are counted from the use.
    [Theory]
    [InlineData("duration: 0", "0")]
    [InlineData("duration: 2, applyInterval: 0.5", "0 0.5 1 1.5 2")]
    [InlineData("duration: 2, applyInterval: 0.5, isApplyOnce: true", "0")]
    [InlineData("countUse: 3, useInterval: 0.5", "0 0.5 1")]
    public void Ability_is_applied_for_its_duration_or_used_repeatedly(string fields, string expected)
    {
        // With a cooldown of 5 s the first use comes at 5 s, which is subtracted from the recorded
        // times. The wait of 9 s ends before a second use could add hits.
        Place(0, 0, 0, Owner(Read(1, 5, Part(2, 4, fields))));
        Place(1, 0, -3);
        var times = new List<float>();
        Battle.Events.Subscribe(e =>
        {
            if (e.Type == BattleEventType.Hit) times.Add(Battle.Time - 5);
        });
        Wait(9);
        var expectedTimes = expected.Split(' ').Select(float.Parse).ToArray();
        // Zip stops at the shorter list, so the lengths are compared first. A duration of 2 with
        // an interval of 0.5 gives five hits, since both ends count.
        Assert.Equal(expectedTimes.Length, times.Count);
        Assert.All(times.Zip(expectedTimes), pair => Assert.Equal(pair.Second, pair.First, 4 * Step));
    }

    [Fact]
    public void Intensity_scales_with_an_attribute_of_the_source_or_the_target()
    {
        const string effects = """
            effects: [
              { target: 1, attributeType: 3, intensity: -2, hasAttributeModifier: true, isSelfAttributes: true },
              { target: 1, attributeType: 3, intensity: -0.1, hasAttributeModifier: true, attributeModifierType: 3 }
            ]
            """;
        Place(0, 0, 0, Data("owner", attack: 7, attackSpeed: 0.01f,
            abilities: EverySecond($$"""{ scopeType: 1, targetType: 4, {{effects}} }""")));
        Place(1, 0, -3);
        Wait(1 + Step);
        // The first effect takes 2 times the source's attack of 7, the second 0.1 times the
        // target's health of 100. It is 10 and not 8.6, so the 14 lost just before does not lower
        // it.
        Assert.Equal([14, 10], Hits().Select(hit => hit.Value));
    }

    [Fact]
    public void Nested_ability_acts_from_the_target_and_spares_it_unless_it_is_meant_for_it()
    {
        var splash = $$"""{ scopeType: 2, radius: 2, targetType: 4, countTargets: 9, {{Damage10}} }""";
        var after = $$"""{ scopeType: 0, targetType: 0, {{Damage10}} }""";
        Place(0, 0, 0, Owner(Read(1, 1, $$"""{ scopeType: 1, targetType: 4, abilities: [{{splash}}, {{after}}] }""")));
        var (target, near, far) = (Place(1, 0, -3), Place(1, 1.8f, -3.5f), Place(1, -5, -3));
        Wait(1 + 2 * Step);
        // The near unit is about 1.87 from the target, inside the splash radius of 2, and the far
        // one is 5 away. The target loses 10 to the second nested ability only; hit by the splash
        // too, it would be at 80.
        Assert.Equal((90, 90, 100), (target.Health, near.Health, far.Health));
    }

    [Fact]
    public void Projectile_carries_the_ability_to_each_target()
    {
        var data = Owner(Read(1, 1, Part(2, 4, "useType: 1, countTargets: 2, countUse: 2, useInterval: 0.1")));
        data.AutoBattlerBody.Projectile.MovementSpeed = 4;
        Place(0, 0, 0, data);
        var (near, far) = (Place(1, 0, -3), Place(1, 0, -7));
        Wait(1.3f);
        // Two targets and two uses make 4 projectiles, fired at about 1 s and 1.1 s. At speed 4
        // they need up to 0.75 s for 3 units and 1.75 s for 7, so nobody is hurt yet.
        Assert.Equal((4, 100, 100),
            (Events.Count(e => e.Type == BattleEventType.ProjectileFired && e.IsAbility), near.Health, far.Health));
        Wait(0.7f);
        Assert.Equal((80, 100), (near.Health, far.Health));
        Wait(0.8f);
        // Only the far unit is checked, because a further use at about 2 s may already have
        // reached the near one.
        Assert.Equal(80, far.Health);
    }

    [Fact]
    public void Ability_in_use_ends_with_its_source()
    {
        var owner = Place(0, 0, 0, Owner(Read(1, 1, Part(2, 4, "duration: 100, applyInterval: 1"))));
        Place(0, 5, 5);
        var enemy = Place(1, 0, -3, Data("enemy", attack: 100, attackSpeed: 0.5f));
        Wait(10);
        Assert.False(owner.IsAlive);
        // One to three hits landed before the owner died; a use that outlived its source would
        // have gone on hitting each second.
        Assert.InRange(enemy.Health, 70, 90);
        Assert.Equal((false, 1f, false), (owner.Abilities[0].IsAlive, owner.Abilities[0].Cooldown, owner.Abilities[0].Use()));
    }

    [Theory]
    [InlineData("cooldown", 1, 9, 5, "9")]
    [InlineData("abilities[0].abilities[0].radius", 0.5f, 9, null, "7")]
    [InlineData("abilities[0].countTargets", 1.5f, 2, null, "4")]
    [InlineData("abilities[0].countTargets", -1.5f, 2, null, "1")]
    [InlineData("abilities[1].radius", 1, 9, null, "")]
    [InlineData("abilities[x].radius", 1, 9, null, "")]
    [InlineData("abilities[0].nothing", 1, 9, null, "")]
    [InlineData("", 1, 9, null, "")]
    [InlineData(null, 1, 9, null, "")]
    public void Upgrade_adds_to_the_named_field_of_a_copy(string? path, float perLevel, int level, int? maxLevel, string expected)
    {
        // Each level after the first adds perLevel, up to maxLevel: cooldown 5 with level 9 capped
        // at 5 gives 5 + 4 = 9, and radius 3 gives 3 + 8 * 0.5 = 7. Whole numbers are cut off, so
        // 4.5 targets become 4 and 1.5 become 1. A path that leads to no field changes nothing.
        var original = Read(0, 5, """
            { scopeType: 1, targetType: 4, countTargets: 3, abilities: [{ scopeType: 2, targetType: 4, radius: 3 }] }
            """) with { Upgrade = new AbilityUpgrade { Fields = [new FieldUpgrade(path, perLevel)] }, MaxLevel = maxLevel };
        var part = ((AbilityWrapper)((IAutoBattlerAbility)original).Upgrade(level)).Ability;
        // Unchanged fields give an empty text, so the joined result shows the new value and also
        // that no other field moved.
        string[] changed =
        [
            part.Cooldown == 5 ? "" : $"{part.Cooldown}",
            part.Abilities[0].CountTargets == 3 ? "" : $"{part.Abilities[0].CountTargets}",
            part.Abilities[0].Abilities[0].Radius == 3 ? "" : $"{part.Abilities[0].Abilities[0].Radius}",
        ];
        Assert.Equal(expected, string.Concat(changed));
        // The nested abilities must be copied too; a shallow copy would carry the change back into
        // the original.
        Assert.Equal((5, 3, 3),
            (original.Ability.Cooldown, original.Ability.Abilities[0].CountTargets,
                original.Ability.Abilities[0].Abilities[0].Radius));
    }

    private static UpgradedUnitData Owner(params IAutoBattlerAbility[] abilities) => Data("owner", abilities: abilities);

    private static string Part(int scope, int targets, string fields = "duration: 0") =>
        $$"""{ scopeType: {{scope}}, radius: 20, targetType: {{targets}}, {{fields}}, {{Damage10}} }""";

    /// <summary>
    /// Takes hits from any source, without a look at IsAbility, so tests that compare the whole
    /// list must keep ordinary attacks out of their time span.
    /// </summary>
    private IEnumerable<BattleEvent> Hits() => Events.Where(e => e.Type == BattleEventType.Hit);
}
