/*
 * Opens small drawings and checks what the player sees: tile colours, rims, borders, building and
 * squad plates, hit popups, the swipe arrow and islands. A test opens the level, then may capture
 * a building or imitate a swipe with Press, Move and Release, and may advance frames with
 * Host.Step before it looks at the scene. Positions on screen are compared as screen points or
 * plate rectangles, and hexes are addressed by their Q and R in the drawing.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Engine.Canvas.Text;
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class ReadabilityTests : BattlefieldTest
{
    /// <summary>
    /// The text ends with a blank line, so map rows can be appended directly.
    /// </summary>
    private const string Buildings = "A: TankFactory player 10\nE: TankFactory red 5\nN: TankFactory neutral 5\n\n";

    [Theory]
    [InlineData("meadow")]
    [InlineData("desert")]
    [InlineData("snow")]
    public void Every_height_is_bright_and_has_a_rim_only_towards_lower_ground(string biome)
    {
        OpenLevel(Buildings + "A . . . 1 2 3 4 5 6 7 8 9", biome);
        // Skipping the factory and the two tiles after it leaves one tile for each height from 0
        // to 9, clear of the owner's colours.
        var steps = Map.Tiles.Values.OrderBy(tile => tile.HexPosition.Q).Skip(3).ToArray();
        var colors = steps.Select(tile => tile.TileView.CurrentTileMesh.MeshesToRender[0].Tint).ToArray();
        Assert.All(colors, color => Assert.True(color.G > 0.5f));
        // Two heights with the same tint could not be told apart.
        Assert.Distinct(colors);
        // Direction 0 points to the higher neighbour, direction 3 to the lower one.
        Assert.All(steps[1..^1], tile =>
            Assert.Equal((false, true), (tile.edges.rims[0].Object.IsActive, tile.edges.rims[3].Object.IsActive)));
    }

    [Fact]
    public void Border_between_two_territories_disappears_when_one_owner_holds_both()
    {
        OpenLevel(Buildings + "A . . E");
        // Each tile draws its own side of the border: direction 0 of tile 1 faces tile 2, and
        // direction 3 of tile 2 faces back.
        var (left, right) = (Map.Tiles[new Hex(1, 0)].edges.borders[0], Map.Tiles[new Hex(2, 0)].edges.borders[3]);
        Assert.True(left.Object.IsActive && right.Object.IsActive);
        Building(1).TakeDamage(new InstantKillWithOccupationDamage(new Owner("player")), null!);
        Host.Step(60);
        Assert.False(left.Object.IsActive || right.Object.IsActive);
    }

    [Fact]
    public void Tile_does_not_colour_a_mesh_that_another_tile_shows()
    {
        OpenLevel(Buildings + "A . . . E");
        var views = Map.Tiles.Values.Select(tile => tile.TileView).ToArray();
        // Tile 1 is told to show the mesh that tile 0 shows. Tile 0 must then give it up and fall
        // back to its default mesh.
        views[1].ChangeView(views[0].CurrentTileMesh);
        Assert.Same(views[0].DefaultTileMesh, views[0].CurrentTileMesh);
    }

    /// <summary>
    /// The results follow drawing order, top row first. In the last map A has E behind it and N in
    /// front, so neither above nor below is free and its plate goes beside it. A mine directly
    /// behind a building is enough to move the plate below.
    /// </summary>
    [Theory]
    [InlineData(". E . .\n . . . .\n. A . .", "above, below")]
    [InlineData(". . . .\n m m . .\n. A . .", "below")]
    [InlineData(". E . .\n . . . .\n. A . .\n . . . .\n. N . .", "above, beside, below")]
    public void Plate_moves_off_what_is_behind_its_building_but_not_above_another_one(string map, string expected)
    {
        OpenLevel(Buildings + map);
        Assert.Equal(expected, string.Join(", ", Map.Buildings.Values.Select(building =>
        {
            var offset = ToScreen(building.GetComponent<BuildingPlate>()!.Sign.Transform.Position)
                - ToScreen(building.Transform.Position);
            // The larger distance decides the side. Screen Y grows downwards, so a negative offset
            // means above.
            return Math.Abs(offset.X) > Math.Abs(offset.Y) ? "beside" : offset.Y < 0 ? "above" : "below";
        })));
    }

    /// <summary>
    /// C and D stand between other buildings in their columns, so their plates go sideways. Without
    /// a margin the plates turn inwards, to the right of C and to the left of D. With three tiles
    /// of margin there is room on the outer sides.
    /// </summary>
    [Theory]
    [InlineData("", ". . . . . ", 1, -1)]
    [InlineData(". . . ", ". . . ", -1, 1)]
    public void Plate_beside_a_building_is_on_the_outer_side_of_the_map_if_the_window_has_room(
        string margin, string gap, int leftOffset, int rightOffset)
    {
        OpenLevel(string.Concat("ABCDEF".Select(letter => $"{letter}: TankFactory player 10\n")) + $"""

            {margin}A {gap}B {margin}
             {margin}. {gap}. {margin}
            {margin}C {gap}D {margin}
             {margin}. {gap}. {margin}
            {margin}E {gap}F {margin}
            """);
        Assert.Equal([leftOffset, rightOffset], new[] { Building(2), Building(3) }.Select(building =>
            Math.Sign(building.GetComponent<BuildingPlate>()!.Sign.Transform.Position.X - building.Transform.Position.X)));
    }

    [Fact]
    public void Plates_of_squads_move_off_the_plates_of_buildings_and_other_squads()
    {
        OpenLevel("A: TankFactory player 10\nB: TankFactory player 10\nE: TankFactory red 50\nN: TankFactory neutral 50\n\n" + """
            A . . . . . .
             . . N . . . E
            B . . . . . .
            """);
        // Both player factories, 0 and 3, send squads by a swipe to the red one, so the plates
        // converge on the same place.
        foreach (var home in new[] { 0, 3 })
        {
            Press(Building(home).Transform.Position);
            Move(Building(2).Transform.Position);
            Release();
        }
        // Holds the largest share of a squad plate that another plate covered in any frame so far.
        var overlap = 0f;
        for (var frame = 0; frame < 600; frame++)
        {
            Host.Step();
            var squads = Host.Scenes.FindAll<SquadPlate>().Where(plate => plate.IsVisible).Select(plate =>
                PlateBounds.OfSign(Camera.Main!, plate.Sign, plate.Sign.Transform.Position, plate.Size)).ToArray();
            var buildings = Host.Scenes.FindAll<BuildingPlate>().Select(plate => plate.BoundsOn(Camera.Main!)).ToArray();
            // A squad is compared with the squads before it, so a pair is tested once, and with
            // the building plates. Appending the previous value carries the maximum forward and
            // keeps Max from throwing when there is nothing to compare.
            foreach (var (index, squad) in squads.Index())
                overlap = squads[..index].Concat(buildings).Select(other => RectangleF.Intersect(squad, other))
                    .Select(area => area.Width * area.Height / (squad.Width * squad.Height)).Append(overlap).Max();
        }
        // The lower bound proves that plates did touch, so the test cannot pass because the squads
        // never met. The upper bound allows a tenth of a plate to be covered.
        Assert.InRange(overlap, 0.001f, 0.1f);
    }

    /// <summary>
    /// The texts differ in width, so placing the wide or the narrow one first leads to different
    /// gaps.
    /// </summary>
    [Theory]
    [InlineData("Block", "-3", "-3")]
    [InlineData("-3", "Block", "-12")]
    [InlineData("-3", "-12", "Block")]
    public void Popups_of_successive_hits_appear_beside_each_other(params string[] texts)
    {
        OpenLevel(Buildings + "A . . . E");
        var notifications = Building(0).Object.AddComponent(new BaseNotificationBehaviour());
        foreach (var text in texts) notifications.Spawn(text);
        // Sorted by position, since popups need not stand in the order of the hits.
        var labels = Host.Scenes.FindAll<NotificationPopupText>().Select(popup => popup.text)
            .OrderBy(label => label.Transform.AnchoredPosition.X).ToArray();
        Assert.Equal(3, labels.Length);
        // Two labels are clear of each other when their distance exceeds half the sum of their
        // widths.
        foreach (var (left, right) in labels.Zip(labels.Skip(1)))
            Assert.True(right.Transform.AnchoredPosition.X - left.Transform.AnchoredPosition.X
                > (left.PreferredSize().X + right.PreferredSize().X) / 2);
    }

    [Fact]
    public void Squads_of_one_owner_share_a_number_only_in_a_crowd()
    {
        OpenLevel("A: TankFactory player 60\nN: TankFactory neutral 50\n\nA . . . . . . . . N");
        var home = Building(0);
        var pathfinding = new Pathfinding();
        pathfinding.SetMap(Map);
        Send(7);
        Send(8);
        Assert.Equal(["7", "8"], Numbers());
        Send(9);
        // The third squad makes a crowd, and one plate shows the sum 7 + 8 + 9 = 24.
        Assert.Equal(["24"], Numbers());

        void Send(int power)
        {
            // The factory is called directly to set exact squad sizes. Two steps per squad keep
            // them close together.
            home.unitFactory.Attack(power, home.Owner, new ConcreteAttackPathEnumerable(home, Building(1), pathfinding));
            Host.Step(2);
        }

        // Plates with a hidden sign are left out, because squads that share a number still have
        // plates of their own.
        string[] Numbers() => [.. Host.Scenes.FindAll<SquadPlate>().Where(plate => plate.Sign.IsActive)
            .Select(plate => plate.Sign.Object.FindInChildren<Label>()!.Text).Order()];
    }

    [Fact]
    public void Swipe_marks_only_its_source_and_current_target_and_its_arrow_avoids_the_route()
    {
        OpenLevel(Buildings + "A . . . E\n . . . . .\n. . N . .");
        var (home, enemy, neutral) = (Building(0), Building(1), Building(2));
        Press(home.Transform.Position);
        Move(neutral.Transform.Position);
        Move(enemy.Transform.Position);
        // The pointer passed over the neutral factory on its way, so that mark must be gone again.
        Assert.Equal([home.CurrentTile, enemy.CurrentTile], Marked());
        var arrow = Host.Scenes.Find<SwipeArrow>()!.line;
        // The route from A to E runs along one row with a constant Z. The points of the arrow must
        // keep more than its end width away from that line.
        Assert.All(arrow.Points, point => Assert.True(Math.Abs(point.Z - home.Transform.Position.Z) > arrow.EndWidth));

        // Three units beside the enemy there is no target, and the source alone stays marked.
        Move(enemy.Transform.Position + new Vector3(0, 0, 3));
        Assert.Equal([home.CurrentTile], Marked());
        Release();
        Assert.Empty(Marked());

        Tile?[] Marked() => [.. Map.Tiles.Values.Where(tile => tile.ringObject.IsActive)];
    }

    [Fact]
    public void No_island_is_placed_between_bridges()
    {
        OpenLevel(Buildings + """
            A ==========.
             \\          \\
              \\          \\
               \\          \\
                \\          \\
                 \\          \\
                  . ==========E
            """);
        // Islands are recognized by a height that equals the water line exactly.
        var islands = Host.Scenes.FindAll<Model>().Where(model => model.Transform.Position.Y == CoreConstants.WATER_LINE_Y)
            .Select(model => model.Transform.Position.ToHex()).ToArray();
        // Some islands must exist elsewhere, or the next check would pass without testing
        // anything.
        Assert.NotEmpty(islands);
        // The four bridges enclose the hexes with Q and R from 0 to 6, their corners included.
        Assert.DoesNotContain(islands, hex => hex is { Q: >= 0 and <= 6, R: >= 0 and <= 6 });
    }
}
