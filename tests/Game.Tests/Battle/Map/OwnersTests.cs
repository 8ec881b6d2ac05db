/*
 * Checks how owners are compared, how captures are observed and how buildings are sorted.
 * OwnersObserver starts from the map's buildings; the test subscribes before it deals any damage,
 * then reads both the events and the counts per owner.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data.Battles;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class OwnersTests : BattlefieldTest
{
    [Fact]
    public void Owners_are_compared_by_id()
    {
        Assert.Equal(new Owner(""), default);
        // Equal owners need equal hash codes, or a dictionary keyed by owner could miss one.
        Assert.Equal(default(Owner).GetHashCode(), new Owner("").GetHashCode());
        Assert.NotEqual(new Owner("a"), new Owner("A"));
    }

    [Fact]
    public void Observer_tracks_captured_buildings_by_owner()
    {
        OpenLevel("""
            A: TankFactory player 9
            T: CannonTower red 5
            N: HelicopterFactory neutral 7

            A T N
            """);
        var events = new List<BuildingOwnerChangedEventData>();
        using var owners = new OwnersObserver(Map.Buildings.Values);
        owners.OfType<BuildingOwnerChangedEventData>().Subscribe(events.Add);
        // The last capture repeats the owner teal. It still raises an event, with teal as both the
        // new and the previous owner.
        foreach (var (building, newOwner) in new[] { (1, "player"), (2, "teal"), (2, "teal") })
            Building(building).TakeDamage(new InstantKillWithOccupationDamage(new Owner(newOwner)), null!);

        Assert.Equal(
            [
                new("player", "red", "Shooting", "Tank"),
                new("teal", "neutral", "Factory", "Helicopter"),
                new BuildingOwnerChangedEventData("teal", "teal", "Factory", "Helicopter"),
            ],
            events);
        // An owner who loses the last building keeps an entry with zero, and a new owner is added
        // at the end.
        Assert.Equal(["player 2", "red 0", "neutral 0", "teal 1"],
            owners.Owners.Select(entry => $"{entry.Key} {entry.Value.Count}"));
    }

    [Theory]
    [InlineData(true, "5 9 -")]
    [InlineData(false, "- 9 5")]
    public void Buildings_are_ordered_by_power(bool isAscending, string order)
    {
        OpenLevel("A: TankFactory player 9\nB: TankFactory player 5\n\nA B");
        IReachableObstacle?[] buildings = [Building(0), null, Building(1)];
        Array.Sort(buildings, new BuildingsComparer(isAscending));
        // A null building yields empty text, which PadLeft turns into "-". Nulls come last in
        // ascending order and first in descending order.
        Assert.Equal(order, string.Join(" ", buildings.Select(building => $"{building?.GetPower().Value}".PadLeft(1, '-'))));
    }
}
