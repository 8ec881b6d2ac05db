/*
 * Drives pointer input over a small drawn level and checks which paths are shown and how many
 * squads a swipe sends. The constructor opens the level and subscribes to two input messages,
 * which fill the update and result lists. The tests then press, move and release through the
 * helpers and read those lists, the path lines in the scene or the units created. Buildings are
 * named by their letters in the drawing. xUnit builds a new instance for each test case, so the
 * lists start empty.
 */
using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data.Battles;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class SwipeTests : BattlefieldTest
{
    private readonly List<UpdateConnectBuildingsData> updates = [];
    /// <summary>
    /// Holds one count per finished swipe. A cancelled swipe adds 0, so a test can tell "finished
    /// with nothing" from "no finish message".
    /// </summary>
    private readonly List<int> sent = [];

    /// <summary>
    /// Two player buildings, a bridge, a ramp and a neutral target on a plateau. An enemy building is to the south.
    /// </summary>
    public SwipeTests()
    {
        OpenLevel("""
            A: TankFactory player 10
            B: TankFactory player 10
            T: TankFactory neutral 5
            E: TankFactory red 5

            A B . ==. - 1 T1
             . . .   . .
              . E .
            """);
        Level.Input.Subscribe<UpdateConnectBuildingsData>(updates.Add);
        Level.Input.Subscribe<FinishConnectBuildingsData>(finish => sent.Add(finish.CountAttack));
    }

    /// <summary>
    /// Searches the scene again on each access, so the same property gives two lines during a swipe
    /// and none after the release.
    /// </summary>
    private WorldLine[] PathLines => [.. Host.Scenes.FindAll<LineRendererPath>().Select(path => path.lineRenderer)];

    [Fact]
    public void Swipe_from_two_buildings_shows_their_paths_over_a_bridge_and_a_ramp()
    {
        Swipe("ABT");
        // The sources come first, in swipe order. The last entry stands for the target and has no
        // path.
        var (first, second, end) =
            (updates[^1].BuildingsAndPaths[0], updates[^1].BuildingsAndPaths[1], updates[^1].BuildingsAndPaths[^1]);
        // Q jumps from 2 to 4 because the bridge covers column 3 and adds no hex to the path. The
        // path of A also runs through B at column 1.
        Assert.Equal([0, 1, 2, 4, 5, 6, 7], first.Path!.Select(hex => hex.Q));
        Assert.Equal([1, 2, 4, 5, 6, 7], second.Path!.Select(hex => hex.Q));
        Assert.Equal((At('T'), null), (end.From, end.Path));

        // The path lines rise over the bridge, descend behind it and end on the plateau.
        Assert.Equal(2, PathLines.Length);
        foreach (var line in PathLines)
        {
            // Samples the ground before the bridge (2), its middle (3), the ground behind it (4)
            // and the plateau (7).
            Assert.Equal([0.1f, 0.5f, 0.1f, 0.7f], new[] { 2f, 3, 4, 7 }.Select(hex => HeightAt(line, hex)),
                (a, b) => Math.Abs(a - b) < 0.01f);
            Assert.Equal(At('T').Transform.Position, line.Points[^1], (a, b) => Vector3.Distance(a, b) < 0.11f);
        }

        Release();
        Assert.Equal([2], sent);
        Assert.Empty(PathLines);
    }

    /// <summary>
    /// The letters must stand in the order in which the drawing declares the buildings: T gives
    /// index 2, the third declaration.
    /// </summary>
    private Building At(char symbol) => Building("ABTE".IndexOf(symbol));

    /// <summary>
    /// Leaves the pointer down, so that a test can inspect the path or cancel before it calls
    /// Release. A single letter only presses.
    /// </summary>
    private void Swipe(string buildings)
    {
        Press(At(buildings[0]).Transform.Position);
        foreach (var symbol in buildings[1..]) Move(At(symbol).Transform.Position);
    }

    /// <summary>
    /// Interpolates between the two points around the given column. The points must run towards
    /// larger X, and one must lie left of the column, or the index becomes -1.
    /// </summary>
    private static float HeightAt(WorldLine line, float hex)
    {
        var x = new Hex(1, 0).ToVector(false).X * hex;
        // The margin makes a point that lies exactly on the column the right-hand one, so the two
        // X values differ and the division below is valid.
        var next = line.Points.TakeWhile(point => point.X < x - 0.01f).Count();
        var (from, to) = (line.Points[next - 1], line.Points[next]);
        return from.Y + (to.Y - from.Y) * (x - from.X) / (to.X - from.X);
    }

    /// <summary>The optional arguments restrict the swipe as a tutorial step does.</summary>
    [Theory]
    [InlineData("A", 0)]
    [InlineData("AB", 1)]
    [InlineData("ABA", 1)]
    [InlineData("AEB", 1)]
    [InlineData("E", 0)]
    [InlineData("ET", 0)]
    [InlineData("AT", 0, "AB", 'T')]
    [InlineData("BAT", 2, "AB", 'T')]
    [InlineData("ABT", 0, "AB", 'E')]
    public void Swipe_sends_squads_from_own_buildings_to_the_last_one_selected(
        string swipe, int squads, string? allowedSources = null, char target = 'T')
    {
        // The restriction must be in place before the press. With sources A and B and target T,
        // "BAT" passes in either source order, while "AT" lacks B and sends nothing.
        if (allowedSources != null) Level.Input.ValidInputData = new ValidInputData([.. allowedSources.Select(At)], At(target));
        Swipe(swipe);
        Release();
        // The last building is the target and not a source: "ABA" ends on A, so only B sends. In
        // "AEB" the enemy E is merely passed, so A sends one squad to B.
        Assert.Equal([squads], sent);
    }

    [Theory]
    [InlineData(2.6f, 0)]
    [InlineData(2.4f, 1)]
    public void Swipe_released_away_from_the_target_is_cancelled(float distance, int squads)
    {
        Swipe("AE");
        // The two distances enclose the limit around the target: 2.4 still selects E, 2.6 does
        // not.
        Move(At('E').Transform.Position + new Vector3(0, 0, distance));
        var colors = Host.Assets.Get<CoreSettings>("Settings/CoreSettings.asset");
        var line = Host.Scenes.Find<ConnectionViewBehaviour>()!.Object.FindInChildren<WorldLine>()!;
        // The colour at the end of the line must announce the result while the pointer is still
        // down.
        Assert.Equal(squads > 0 ? colors.ConnectionCorrectColor : colors.ConnectionWrongColor, line.Colors.Evaluate(1),
            (a, b) => Math.Abs(a.R - b.R) + Math.Abs(a.G - b.G) + Math.Abs(a.B - b.B) < 0.001f);
        Release();
        Assert.Equal([squads], sent);
    }

    [Theory]
    [InlineData("focus loss")]
    [InlineData("escape")]
    [InlineData("right button")]
    public void Cancelled_swipe_sends_nothing_and_the_next_one_works(string cause)
    {
        Swipe("AE");
        if (cause == "focus loss") Host.IsFocused.Value = false;
        else if (cause == "escape") Host.Keys.Press(Engine.Input.Key.Escape);
        else Host.Pointers.Cancel();
        // The release after a cancel must not add a second message, so exactly one 0 is expected.
        Release();
        Assert.Equal([0], sent);

        Host.IsFocused.Value = true;
        Swipe("AE");
        Release();
        Assert.Equal([0, 1], sent);
    }

    [Fact]
    public void A_source_captured_under_a_resting_finger_loses_its_path()
    {
        Swipe("ABT");
        // The pointer does not move after this capture, so the new update has to come from the
        // step alone. A drops out and B becomes the first entry.
        At('A').TakeDamage(new InstantKillWithOccupationDamage(At('E').Owner), null!);
        Host.Step();
        Assert.Equal(At('B'), updates[^1].BuildingsAndPaths[0].From);
        Assert.Single(PathLines);
    }

    [Fact]
    public void Swipe_may_start_and_end_on_a_power_plate()
    {
        // Aims at the sign of the plate instead of the building itself, at both ends of the swipe.
        Press(At('A').GetComponent<BuildingPlate>()!.Sign.Transform.Position);
        Move(At('T').GetComponent<BuildingPlate>()!.Sign.Transform.Position);
        Release();
        Assert.Equal([1], sent);
        Assert.Equal(At('T'), At('A').CreatedUnits.Single().Target);
    }

    [Fact]
    public void Press_on_open_water_near_an_own_building_starts_no_swipe()
    {
        var water = At('A').Transform.Position + new Vector3(-1.5f, 0, 0);
        // Checks the premise: the ray meets no ground here, so the press really lands on water.
        Assert.Null(Map.RaycastGround(Camera.Main!.ScreenPointToRay(ToScreen(water))));
        Press(water);
        Move(At('E').Transform.Position);
        Release();
        Assert.Empty(updates);
        // The release still reports a finish, with no squads, although no path update was sent.
        Assert.Equal([0], sent);
    }
}
