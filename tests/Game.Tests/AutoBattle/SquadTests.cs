/*
 * Tests how a squad is put together on the five spawn points of group 0, and how debug levels
 * change. SelectUnitCommand places units straight into the inherited Battle, so the tests compare
 * its Units and Selected with the units in that battle. StubUnits supplies the cards, and ids of
 * one letter count as owned.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.AutoBattle.Squads;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class SquadTests : SimulationTest
{
    private readonly SpawnPointBehaviour[] points =
        [.. SpawnPoints.Get(0).Select(place => new SpawnPointBehaviour().At(place.X, place.Y, place.Z))];

    private readonly SelectUnitCommand squad;
    private readonly List<string> commands = [];

    public SquadTests()
    {
        squad = new SelectUnitCommand(points, new StubUnits(id => id.Length == 1 ? Data(id) : null), group: 0, Battle);
        squad.Subscribe(commands.Add);
    }

    [Fact]
    public void Selection_fills_the_first_free_place_and_takes_a_placed_unit_off()
    {
        Assert.True(squad.Execute("a") && squad.Execute("b") && squad.Execute("c"));
        // Selecting a placed unit again removes it and returns false. Its place, the second, is
        // the first free one for d.
        Assert.False(squad.Execute("b"));
        Assert.True(squad.Execute("d"));
        Assert.Equal(("a d c - -", "a c d"), (Places(), string.Join(" ", squad.Selected)));
        Assert.True(squad.Execute("e") && squad.Execute("f"));
        // Both are refused: g finds no free place and the other id has no unit. Neither appears
        // among the published commands, though the removal of b does.
        Assert.False(squad.Execute("g") || squad.Execute("not owned"));
        Assert.Equal("a b c b d e f", string.Join(" ", commands));
        Assert.Equal(5, Battle.Units.Count);
    }

    [Fact]
    public void Units_change_places_and_can_be_replaced()
    {
        var changed = new List<int>();
        squad.ForceExecute("a", 0);
        squad.ForceExecute("b", 1);
        // Subscribed after the first two placements, so the list starts with the swaps.
        squad.PointChanged.Subscribe(point => changed.Add(Array.IndexOf(points, point)));
        squad.Swap(points[0], points[1]);
        squad.Swap(points[1], points[4]);
        squad.ForceExecute("c", 0);
        // A null id leaves c in place and publishes no change, hence a single 0 at the end of the
        // list.
        squad.ForceExecute(null as string, 0);
        Assert.Equal(("c - - - a", "a c"), (Places(), string.Join(" ", squad.Selected)));
        Assert.Equal([0, 1, 1, 4, 0], changed);
        // A swap has to move the unit in the battle as well, not just its entry in the squad.
        Assert.Equal(SpawnPoints.Get(0)[4], squad.Units[4]!.Pose.Position);
        Assert.Equal(["a", "c"], Battle.Units.Select(unit => unit.Id));
    }

    [Fact]
    public void Debug_levels_are_stored_and_stay_in_their_range()
    {
        var repository = new UnitsRepository(new MemoryRepository());
        var (up, down) = (new LevelChangeCommand(1, 1, 3, repository), new LevelChangeCommand(-1, 1, 3, repository));
        var levels = new List<int>();
        // Reads the level back while the command publishes, so the command must store before it
        // notifies.
        up.Merge(down).Subscribe(id => levels.Add(repository.Get(id).Level));
        foreach (var command in (LevelChangeCommand[])[down, up, up, up, down]) command.Execute("Tank");
        // Starting at 1 with limits 1 and 3, a step beyond a limit keeps the level but still
        // publishes: down 1, up 2, 3, 3, down 2.
        Assert.Equal([1, 2, 3, 3, 2], levels);
        Assert.Equal(1, repository.Get("Badger").Level);
    }

    private string Places() => string.Join(" ", squad.Units.Select(unit => unit?.Id ?? "-"));

    private sealed class MemoryRepository : IRepositoryService
    {
        private readonly Dictionary<string, object?> values = [];

        public void Save<T>(string key, T value) => values[key] = value;
        /// <summary>
        /// A missing key, or a value of another type, gives the default.
        /// </summary>
        public T? Load<T>(string key) => values.GetValueOrDefault(key) is T value ? value : default;
        public void Delete(string key) => values.Remove(key);
    }
}
