/*
 * Checks the rules that decide whether a unit may step onto a hex. A PassableArgs describes one
 * step: the hex, the entity on it, the starting height, the squad's owner and whether the hex is
 * the target. The tests vary height, entity or ownership while the other values stay at defaults,
 * so no map or scene is needed.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Movement;
using Skirmish.Framework.Values;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class PassabilityTests : GameTest
{
    /// <summary>
    /// Attribute arguments must be constants, so the test cases name a rule by its key here.
    /// </summary>
    private readonly Dictionary<string, IPassable> rules = new()
    {
        ["lowland"] = new HeightPassable(),
        ["sameHeight"] = new HeightPassable { isPassableOnStartHeight = true, minMaxPassableHeight = new RangedInt(-10, 10) },
        ["extended"] = new HeightPassableExtended(),
    };

    /// <summary>
    /// The lowland rule accepts height 0 but rejects a level step at 1. The sameHeight rule accepts
    /// 3 to 3, yet not 0 to 1. The extended rule lets a unit rise from -2 to 0 but not drop from 2
    /// to 0.
    /// </summary>
    [Theory]
    [InlineData("lowland", 0, 0, true)]
    [InlineData("lowland", 1, 1, false)]
    [InlineData("lowland", 0, -1, false)]
    [InlineData("sameHeight", 3, 3, true)]
    [InlineData("sameHeight", 0, 1, false)]
    [InlineData("extended", -2, 0, true)]
    [InlineData("extended", 0, 1, false)]
    [InlineData("extended", 2, 2, true)]
    [InlineData("extended", 2, 0, false)]
    public void Height_rules_limit_steps(string rule, int from, int to, bool isPassable)
    {
        var step = new PassableArgs(new Hex(0, 0) { Height = to }, null, from, default, IsTargetHex: false);
        Assert.Equal(isPassable, rules[rule].IsPassable(step));
    }

    [Fact]
    public void Obstacles_block_movement_and_targets_do_not()
    {
        // Both heights are 0, which the extended rule allows, so the entity alone decides the
        // result.
        bool Passes(BaseHexEntity entity) => rules["extended"].IsPassable(new PassableArgs(default, entity, 0, default, false));
        Assert.False(Passes(new EnvironmentObstacle()));
        Assert.False(Passes(new DamageableObstacle()));
        Assert.True(Passes(new FakeTarget("red")));
    }

    /// <summary>
    /// A null target is an empty hex. A bonus that can no longer be collected counts as empty too.
    /// Neutral squads may not cross neutral buildings, and an owner with an empty id may not even
    /// enter an empty hex, but the target itself stays passable.
    /// </summary>
    [Theory]
    [InlineData("player", "player", false, true)]
    [InlineData("player", "red", false, false)]
    [InlineData("player", "red", true, true)]
    [InlineData("player", null, false, true)]
    [InlineData("player", "collected", false, true)]
    [InlineData("neutral", "neutral", false, false)]
    [InlineData("neutral", null, false, true)]
    [InlineData("", null, false, false)]
    [InlineData("", "red", true, true)]
    public void Squads_pass_only_through_own_buildings_and_their_target(
        string owner, string? targetOwner, bool isTarget, bool isPassable)
    {
        var rule = new CompositePassable(new OwnerBuildingPassable { Type = PassableType.Air }, new EmptyPassable());
        var entity = targetOwner == null ? null : new FakeTarget(targetOwner);
        Assert.Equal(isPassable, rule.IsPassable(new PassableArgs(default, entity, 0, new Owner(owner), isTarget)));
        // The composite must also report the type that was set on its building rule.
        Assert.Equal(PassableType.Air, rule.Type);
    }

    /// <summary>
    /// Stands in for an entity with a chosen owner. The owner "collected" switches CanCollect off,
    /// to imitate a bonus that is already taken.
    /// </summary>
    private sealed class FakeTarget : CollectableBonus
    {
        private readonly string owner;

        public FakeTarget(string owner)
        {
            this.owner = owner;
            CanCollect = owner != "collected";
        }

        public override Owner GetOwner() => new(owner);

        public override ICollectableBonusProcessor CreateProcessor(Pathfinding pathfinding, IReadOnlyList<Building> buildings) =>
            throw new NotSupportedException();
    }
}
