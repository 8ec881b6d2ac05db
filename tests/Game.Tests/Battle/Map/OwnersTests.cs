using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units.Damage;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class OwnersTests : BattlefieldTest
{
    [Fact]
    public void An_owner_is_known_by_its_id()
    {
        Assert.Equal(new Owner(""), default);
        Assert.Equal(default(Owner).GetHashCode(), new Owner("").GetHashCode());
        Assert.NotEqual(new Owner("a"), new Owner("A"));
    }

    [Fact]
    public void Buildings_are_counted_to_whoever_took_them()
    {
        Open("""
            A: TankFactory player 9
            T: CannonTower red 5
            N: HelicopterFactory neutral 7

            A T N
            """);
        var told = new List<BuildingOwnerChangedEventData>();
        using var owners = new OwnersObserver(Map.Buildings.Values);
        owners.OfType<BuildingOwnerChangedEventData>().Subscribe(told.Add);
        foreach (var (building, taker) in new[] { (1, "player"), (2, "teal"), (2, "teal") })
            Building(building).TakeDamage(new InstantKillWithOccupationDamage(new Owner(taker)), null!);

        Assert.Equal(
            [
                new("player", "red", "Shooting", "Tank"),
                new("teal", "neutral", "Factory", "Helicopter"),
                new BuildingOwnerChangedEventData("teal", "teal", "Factory", "Helicopter"),
            ],
            told);
        Assert.Equal(["player 2", "red 0", "neutral 0", "teal 1"], owners.Owners.Select(held => $"{held.Key} {held.Value.Count}"));
    }

    [Theory]
    [InlineData(true, "5 9 -")]
    [InlineData(false, "- 9 5")]
    public void Places_are_ordered_by_power(bool isAscending, string order)
    {
        Open("A: TankFactory player 9\nB: TankFactory player 5\n\nA B");
        IReachableObstacle?[] places = [Building(0), null, Building(1)];
        Array.Sort(places, new BuildingsComparer(isAscending));
        Assert.Equal(order, string.Join(" ", places.Select(place => $"{place?.GetPower().Value}".PadLeft(1, '-'))));
    }
}
