/*
 * Checks where the battle camera stands, how dragging and the wheel move it, and how maps are
 * fitted to different window sizes. Every test starts on the long map opened by the constructor,
 * and several then load another map into the same Level. Initialize shows a map in its idle view,
 * and StartLevel moves the camera on to the battle view. Most results are judged by projecting
 * world points to pixels, and Host.Step has to run after input before the camera is read.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data.Levels;
using Skirmish.Engine.Device;
using Skirmish.Framework.Pools;
using Skirmish.Levels;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class CameraTests : BattlefieldTest
{
    // Seven tiles wide and forty rows long, with the player's building in the middle.
    private static readonly string longMap = "A: TankFactory player 10\n\n" + string.Join('\n', Enumerable.Range(0, 40)
        .Select(row => new string(' ', row % 2) + (row == 20 ? ". . . A . . ." : ". . . . . . .")));

    public CameraTests() => OpenLevel(longMap);

    private static Transform CameraTransform => Camera.Main!.Transform;

    /// <summary>
    /// Evaluated anew on each use with the current camera, so the same expression gives different
    /// values before and after a movement. Tile heights are included.
    /// </summary>
    private IEnumerable<float> TileScreenYs => Map.Tiles.Keys.Select(hex => ToScreen(hex.ToVector(true)).Y);

    [Fact]
    public void Phone_view_is_eight_tiles_wide_and_centred_on_the_player()
    {
        var home = Building(0).Transform.Position;
        // Half of eight tiles is four tile widths, so the points this far left and right of the
        // middle must fall on pixels 0 and 1080.
        var half = new Vector3(4 * CoreConstants.TILE_WIDTH, 0, 0);
        // Across the map the view is centred on the average of all tiles, and along it on the
        // player's building.
        var middle = home with { X = Map.Tiles.Keys.Average(hex => hex.ToVector(false).X) };
        Assert.Equal([0, 1080], new[] { middle - half, middle + half }.Select(point => ToScreen(point).X), (a, b) =>
            Math.Abs(a - b) < 1);
        Assert.Equal(960, ToScreen(home).Y, 1f);
    }

    [Fact]
    public void Short_map_is_centred_in_the_phone_view()
    {
        OpenLevel("A: TankFactory player 10\n\n. . .\n . . .\n. . .\n . A .");
        // Halfway between the outermost rows must be near pixel 960, the middle of the view,
        // although the player's building is in the last row.
        Assert.Equal(960, (TileScreenYs.Min() + TileScreenYs.Max()) / 2, 40f);
    }

    [Fact]
    public void Dragging_stops_at_the_ends_of_the_map()
    {
        // Twelve drags of 1300 pixels are more than the map allows. The outermost row then stays
        // 100 to 500 pixels inside the view, and one more drag must not move the camera at all.
        Drag(times: 12, from: 300, to: 1600);
        var far = CameraTransform.Position;
        Assert.InRange(TileScreenYs.Min(), 100, 500);
        Drag(times: 1, from: 300, to: 1600);
        Assert.Equal(far, CameraTransform.Position);

        Drag(times: 12, from: 1600, to: 300);
        Assert.InRange(TileScreenYs.Max(), 1300, 1800);
        // Dragging towards the other end changes only the position along the map, never the
        // sideways one.
        Assert.Equal(far.X, CameraTransform.Position.X);
    }

    [Fact]
    public void Ground_stays_under_the_pointer_while_dragging_and_zooming()
    {
        var touched = new Vector3(3, 0, Building(0).Transform.Position.Z - 8);
        var (from, to) = (ToScreen(touched), ToScreen(touched) + new Vector2(0, 300));
        Press(touched);
        // The pointer moves in ten steps of 30 pixels, and the touched ground point must end up
        // 300 pixels further, to within one pixel.
        for (var i = 1; i <= 10; i++)
        {
            Host.Pointers.Move(0, Vector2.Lerp(from, to, i / 10f));
            Host.Step();
        }
        Assert.Equal(to.Y, ToScreen(touched).Y, 1f);

        Release();
        // The steps after the release let any remaining movement end before the pixel under the
        // pointer is measured.
        Host.Step(120);

        // Zooming keeps the point under the pointer too, and zooming out stops at the initial width.
        var pixel = ToScreen(touched);
        var x = CameraTransform.Position.X;
        Host.Pointers.Move(0, pixel);
        Host.Pointers.Scroll(4);
        Host.Step();
        Assert.Equal(pixel, ToScreen(touched), (a, b) => Vector2.Distance(a, b) < 1);
        Assert.NotEqual(x, CameraTransform.Position.X);
        // Scrolling back by 20 after zooming in by 4 asks for far more than was zoomed. Returning
        // to the old X shows that the zoom stops at its limit.
        Host.Pointers.Scroll(-20);
        Host.Step();
        Assert.Equal(x, CameraTransform.Position.X, 0.001f);
    }

    /// <summary>The previous level is left in the middle of its camera intro.</summary>
    [Fact]
    public void Reused_camera_starts_at_the_same_position_as_a_new_one()
    {
        // Two reference positions are taken: home in the battle view and, further down, idle after
        // Initialize alone. Both are compared without tolerance, so any leftover of the
        // interrupted intro fails the test.
        var home = CameraTransform.Position;
        var pools = CreatePools();
        Open("land", longMap);
        Host.Step();
        var idle = CameraTransform.Position;
        Open("islet", "A: TankFactory player 1\n\n. A");
        // The start is not awaited, and ten steps leave its intro unfinished when the next map is
        // opened.
        Level.StartLevel(new StartLevelData(0, new(""))).Forget();
        Host.Step(10);
        Open("land", longMap);
        Host.Step();
        Assert.Equal(idle, CameraTransform.Position);
        Host.Run(() => Level.StartLevel(new StartLevelData(0, new(""))));
        Host.Step();
        Assert.Equal(home, CameraTransform.Position);

        void Open(string name, string drawing) =>
            Level.Initialize(new LevelBehaviour.Data(new LevelDrawing(name, drawing).ToLevel(), pools)).Forget();
    }

    [Fact]
    public void A_drag_during_which_a_battle_ended_does_not_move_the_next_map()
    {
        Host.Pointers.Press(0, new Vector2(540, 300));
        Host.Step();
        Level.Initialize(new LevelBehaviour.Data(new LevelDrawing("land", longMap).ToLevel(), CreatePools())).Forget();
        // The press was made on the old map and is released only after the new one has been
        // loaded.
        Host.Pointers.Release(0);
        Host.Run(() => Level.StartLevel(new StartLevelData(0, new(""))));
        Host.Step();
        var start = CameraTransform.Position;
        // This press is 1300 pixels away from the first. If the old drag were still remembered,
        // the distance would scroll the new map.
        Host.Pointers.Press(0, new Vector2(540, 1600));
        Host.Step();
        Assert.Equal(start, CameraTransform.Position);
    }

    [Theory]
    [InlineData(921, 691)]
    [InlineData(1366, 768)]
    [InlineData(900, 1200)]
    public void Map_is_refitted_to_a_resized_window_even_during_the_intro(int width, int height)
    {
        Level.Initialize(new LevelBehaviour.Data(Host.Assets.Get<CoreLevelData>("levels/showcase"), CreatePools())).Forget();
        // The task is kept so that the test can check that the intro finishes in spite of the
        // resize, which happens after 10 of the 100 steps.
        var start = Level.StartLevel(new StartLevelData(0, new("")));
        Host.Step(10);
        ((HeadlessDisplay)Host.Display).Resize(width, height);
        Host.Step(90);

        // Pixels are divided by the window size, so the same limits, written as fractions, hold
        // for every window.
        var pixels = Map.Tiles.Keys.Select(hex => ToScreen(hex.ToVector(true)) / new Vector2(width, height)).ToArray();
        var (min, max) = (pixels.Aggregate(Vector2.Min), pixels.Aggregate(Vector2.Max));
        Assert.True(start.IsCompletedSuccessfully);
        Assert.All([min.X, max.X, max.Y], edge => Assert.InRange(edge, 0.03f, 0.97f));
        Assert.InRange(min.Y, 0.09f, 0.3f);
        // The larger of the two extents has to cover at least 60 percent of the window. Without
        // this check a tiny map would pass the margin checks too.
        Assert.InRange(Math.Max(max.X - min.X, max.Y - min.Y), 0.6f, 1);
    }

    [Theory]
    [InlineData(1366, 768, 500, 640, 745, 110)]
    [InlineData(1080, 1920, 850, 1130, 1600, 250)]
    public void Menu_leaves_room_for_its_buttons_around_the_map(
        int width, int height, int minIdle, int maxIdle, int max, int sideMargin)
    {
        ((HeadlessDisplay)Host.Display).Resize(width, height);
        Level.Initialize(new LevelBehaviour.Data(Host.Assets.Get<CoreLevelData>("levels/showcase"), CreatePools())).Forget();
        Host.Step();
        Assert.InRange(TileScreenYs.Max(), minIdle, maxIdle);
        Assert.All(Map.Buildings.Keys, hex => Assert.InRange(ToScreen(hex.ToVector(true)).X, sideMargin, width - sideMargin));
        Host.Run(() => Level.StartLevel(new StartLevelData(0, new(""))));
        Host.Step();
        // Starting the battle must move the outermost row at least 20 pixels beyond the idle
        // range. For 1366 by 768 that means from 500 to 640 up to between 660 and 745.
        Assert.InRange(TileScreenYs.Max(), maxIdle + 20, max);
    }

    [Fact]
    public void Map_too_large_to_fit_scrolls_in_a_wide_window()
    {
        ((HeadlessDisplay)Host.Display).Resize(1366, 768);
        Host.Step(2);
        // 384 is half of the window height of 768, so the player's building is centred here as
        // well.
        Assert.Equal(384, ToScreen(Building(0).Transform.Position).Y, 1f);
        var before = CameraTransform.Position.Z;
        Drag(times: 1, from: 100, to: 600);
        Assert.True(CameraTransform.Position.Z < before - 5);
    }

    [Theory]
    [InlineData(700, 1000)]
    [InlineData(1080, 1920)]
    [InlineData(1366, 768)]
    public void The_wheel_zooms_out_until_all_buildings_of_any_level_are_visible(int width, int height)
    {
        ((HeadlessDisplay)Host.Display).Resize(width, height);
        // Zooming keeps the point under the pointer in place, so the pointer is put in the centre
        // before any scrolling.
        Host.Pointers.Move(0, new Vector2(width, height) / 2);
        var pools = CreatePools();
        // The levels are read from the content folder, so a newly added level file is tested
        // without a change here.
        foreach (var file in Directory.GetFiles(Path.Combine(Program.Options.ContentFolder!, "levels"), "*.json"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            Level.Initialize(new LevelBehaviour.Data(Host.Assets.Get<CoreLevelData>($"levels/{name}"), pools)).Forget();
            Host.Step();
            // The large amount drives the zoom to its limit, where every building has to be inside
            // the window and at least 5 percent away from the edge at Y 0.
            Host.Pointers.Scroll(-30);
            Host.Step();
            Assert.All(Map.Buildings.Keys.Select(hex => ToScreen(hex.ToVector(true)) / new Vector2(width, height)), point =>
            {
                Assert.True(point is { X: > 0 and < 1, Y: > 0.05f and < 1 }, $"{name}: {point}");
            });
        }
    }

    /// <summary>
    /// A new service has to go through CorePoolsInitializable before a level gets it. Tests that
    /// load several levels pass the same service to each, so pooled objects can be reused between
    /// maps.
    /// </summary>
    private static ObjectPoolsService CreatePools()
    {
        var pools = new ObjectPoolsService();
        new CorePoolsInitializable(pools).Initialize();
        return pools;
    }

    /// <summary>
    /// Each repetition is a complete press, move and release at X 540. The 60 steps after the
    /// release let its movement end before the next press.
    /// </summary>
    private void Drag(int times, float from, float to)
    {
        for (var i = 0; i < times; i++)
        {
            Host.Pointers.Press(0, new Vector2(540, from));
            Host.Step();
            Host.Pointers.Move(0, new Vector2(540, to));
            Host.Step();
            Host.Pointers.Release(0);
            Host.Step(60);
        }
    }
}
