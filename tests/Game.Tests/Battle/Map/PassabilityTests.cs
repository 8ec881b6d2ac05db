using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units.Movement;
using Skirmish.Framework.Values;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class PassabilityTests : GameTest
{
    private readonly Dictionary<string, IPassable> rules = new()
    {
        ["lowland"] = new HeightPassable(),
        ["level"] = new HeightPassable { isPassableOnStartHeight = true, minMaxPassableHeight = new RangedInt(-10, 10) },
        ["around"] = new HeightPassableExtended(),
    };

    [Theory]
    [InlineData("lowland", 0, 0, true)]
    [InlineData("lowland", 1, 1, false)]
    [InlineData("lowland", 0, -1, false)]
    [InlineData("level", 3, 3, true)]
    [InlineData("level", 0, 1, false)]
    [InlineData("around", -2, 0, true)]
    [InlineData("around", 0, 1, false)]
    [InlineData("around", 2, 2, true)]
    [InlineData("around", 2, 0, false)]
    public void Some_keep_to_their_heights(string rule, int from, int to, bool isPassable)
    {
        var step = new PassableArgs(new Hex(0, 0) { Height = to }, null, from, default, IsTargetHex: false);
        Assert.Equal(isPassable, rules[rule].IsPassable(step));
    }

    [Fact]
    public void Obstacles_are_in_the_way_and_buildings_are_not()
    {
        bool Passes(BaseHexEntity thing) => rules["around"].IsPassable(new PassableArgs(default, thing, 0, default, false));
        Assert.False(Passes(new EnvironmentObstacle()));
        Assert.False(Passes(new DamageableObstacle()));
        Assert.True(Passes(new Place("red")));
    }

    [Theory]
    [InlineData("player", "player", false, true)]
    [InlineData("player", "red", false, false)]
    [InlineData("player", "red", true, true)]
    [InlineData("player", null, false, true)]
    [InlineData("player", "gone", false, true)]
    [InlineData("neutral", "neutral", false, false)]
    [InlineData("neutral", null, false, true)]
    [InlineData("", null, false, false)]
    [InlineData("", "red", true, true)]
    public void Squads_cross_what_is_theirs(string owner, string? owned, bool isTarget, bool isPassable)
    {
        var rule = new CompositePassable(new OwnerBuildingPassable { Type = PassableType.Air }, new EmptyPassable());
        var thing = owned == null ? null : new Place(owned);
        Assert.Equal(isPassable, rule.IsPassable(new PassableArgs(default, thing, 0, new Owner(owner), isTarget)));
        Assert.Equal(PassableType.Air, rule.Type);
    }

    private sealed class Place : CollectableBonus
    {
        private readonly string owner;

        public Place(string owner) => (this.owner, CanCollect) = (owner, owner != "gone");

        public override Owner GetOwner() => new(owner);
    }
}
