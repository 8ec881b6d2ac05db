/*
 * Follows map objects through their life: built from a drawing, rented from pools, recoloured on
 * capture, damaged by a mine and reset for the next battle. MapBehaviour.Initialize takes the
 * level, a pathfinder and the pools; given a null level, it uses the objects already placed under
 * the map. Tests that need a complete battlefield call OpenLevel instead. The scenery tests
 * compare what is placed around the land, for one seed against another and for the shape of the
 * grid.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Values;
using Skirmish.Levels;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class MapTests : BattlefieldTest
{
    /// <summary>
    /// The rows hold 5 + 7 + 5 = 17 tiles. The five entities are two buildings, a bridge, a wood
    /// and a mine. The first symbol of the top row is hex (0, 0), so the tower N stands at (3, 1).
    /// </summary>
    private const string Island = """
        A: TankFactory player 10
        N: CannonTower neutral 5
        seed: 3

         . . . . .
        . A . 1 N ==. t
         . . m . .
        """;

    [Fact]
    public void Map_rents_objects_from_pools_and_returns_them()
    {
        var pools = new ObjectPoolsService();
        new CorePoolsInitializable(pools).Initialize();
        var map = Host.Scenes.Active.Add(new MapBehaviour());
        map.Initialize(new LevelDrawing("island", Island).ToLevel(), new Pathfinding(), pools);
        var tiles = All<Tile>();
        var entities = All<BaseHexEntity>();
        Assert.Equal((17, 5), (tiles.Count, entities.Count));

        // The same map is initialized again with a smaller level. Counting below the map's own
        // object shows that the island's tiles and entities have left it.
        map.Initialize(new LevelDrawing("islet", "A: TankFactory red 1\n\n. A").ToLevel(), new Pathfinding(), pools);
        Assert.Equal((2, 1), (map.Object.FindAllInChildren<Tile>().Count, map.Object.FindAllInChildren<BaseHexEntity>().Count));
        map.Initialize(new LevelDrawing("island", Island).ToLevel(), new Pathfinding(), pools);
        map.Object.DestroyNow();
        // The totals include inactive objects. More than before would mean that the second island
        // created new objects instead of renting the old ones; fewer would mean that some were
        // destroyed together with the map.
        Assert.Equal((tiles.Count, entities.Count), (All<Tile>().Count, All<BaseHexEntity>().Count));
        Assert.All(tiles, tile => Assert.False(tile.IsActive));

        IReadOnlyList<T> All<T>() where T : class => Host.Scenes.FindAll<T>(includeInactive: true);
    }

    [Fact]
    public void Map_built_in_the_scene_starts_every_battle_in_its_original_state()
    {
        var map = Host.Scenes.Active.Add(new MapBehaviour());
        var pools = new ObjectPoolsService();
        var tile = Host.Assets.Instantiate<Tile>("Map/Tile.prefab", map.Object);
        // These objects are placed by hand before the map is initialized, as in a scene that
        // contains its own map.
        tile.Initialize(new Hex(2, 1));
        var building = Host.Assets.Instantiate<Building>("Map/TankFactory.prefab", map.Object);
        building.Initialize(tile, startPower: 10, maxPower: 50, "player");
        tile.SetLocker(building.GetComponent<BaseTileLocker>());
        var mine = Host.Assets.Instantiate<MineObstacle>("Map/Mine.prefab", map.Object);
        mine.Initialize(tile);
        // The reference colour is read while the player still owns the building.
        var color = ColorOf(tile);

        // The first round checks that Initialize keeps the placed state. The second checks that it
        // undoes the capture and the disposed mine left by the first.
        for (var battle = 0; battle < 2; battle++)
        {
            map.Initialize(null, new Pathfinding(), pools);
            Assert.Equal((color, true), (ColorOf(tile), mine.body.IsActive));
            Assert.Same(building, Assert.Single(map.Buildings).Value);
            Assert.Equal((tile, 10, "player"), (map.Tiles[new Hex(2, 1)], building.Power.Value, building.Owner.Id));
            building.TakeDamage(new InstantKillWithOccupationDamage(new Owner("red")), null);
            Assert.Equal((0, "red"), (building.Power.Value, building.Owner.Id));
            mine.Dispose();
            Host.Step(60);
            // The colour must really have changed, or the colour check of the next round would
            // prove nothing.
            Assert.NotEqual(color, ColorOf(tile));
        }
    }

    [Fact]
    public void Tiles_take_the_colours_of_the_buildings_owner()
    {
        OpenLevel(Island);
        var tower = Building(1).CurrentTile!;
        // Hex (3, 0) touches the tower at (3, 1); hex (6, 1) is the wood beyond the bridge,
        // outside the tower's territory.
        var beside = TileAt(3, 0);
        var free = TileAt(6, 1);
        var before = (ColorOf(tower), ColorOf(beside), ColorOf(free));

        Building(1).TakeDamage(new InstantKillWithOccupationDamage(new Owner("red")), null!);
        // A capture leaves the building with zero power and not alive, although it has a new
        // owner.
        Assert.Equal((0, false), (Building(1).GetPower().Value, Building(1).IsAlive));
        Assert.All([ColorOf(tower), ColorOf(beside)], color => Assert.True(color.R > color.B && color.A > 0.5f));
        Assert.Equal(before.Item3, ColorOf(free));

        Tile TileAt(int q, int r) => Map.Tiles[new Hex(q, r)];
    }

    /// <summary>The scenery must not depend on previous levels, and reopening must not leak objects.</summary>
    [Fact]
    public void Scenery_is_determined_by_the_seed()
    {
        OpenLevel(Island, "snow");
        // The scenery is a sorted list of mesh names and positions, so the order in which the
        // scene returns its models does not matter.
        var first = Scenery();
        // Guards against comparing two lists that are nearly empty.
        Assert.True(first.Length > 10);
        OpenLevel(Island.Replace("seed: 3", "seed: 4"), "snow");
        Assert.NotEqual(first, Scenery());
        OpenLevel(Island, "snow");
        Assert.Equal(first, Scenery());

        // Counted after several openings, so objects that the pools create once and keep are not
        // mistaken for a leak.
        var components = Count();
        OpenLevel(Island, "snow");
        Assert.Equal(components, Count());

        int Count() => Host.Scenes.FindAll<Component>(includeInactive: true).Count;

        // Ignore Y: ships bob with a random phase.
        string[] Scenery() =>
            [.. Host.Scenes.FindAll<Model>().Select(model => $"{model.Mesh?.Name} {model.Transform.Position.SetY(0)}").Order()];
    }

    /// <summary>The grid is a rectangle on screen, from the nearest row to one row beyond the farthest.</summary>
    [Theory]
    [InlineData(5, -2, 5)]
    [InlineData(9, -4, 9)]
    [InlineData(10, -4, 9)]
    public void Scenery_grid_is_a_rectangle_around_the_land(int mapWidth, int left, int width)
    {
        // Subtracting row / 2 shifts each row back, so the 25 hexes form an upright block: row 0
        // starts at Q 0 and row 4 at Q -2.
        var land = from row in Enumerable.Range(0, 5) from column in Enumerable.Range(0, 5) select new Hex(column - row / 2, row);
        var rows = SurroundingGrid.GetRectangleHexGrid([.. land], mapWidth).GroupBy(hex => hex.R).ToArray();
        // The nearest row has the highest R. Row -1 is the extra one beyond the land.
        Assert.Equal([4, 3, 2, 1, 0, -1], rows.Select(row => row.Key));
        // Extra columns are split evenly between both sides. Width 9 adds (9 - 5) / 2 = 2 per
        // side; width 10 also adds 2, so the result stays 9.
        Assert.All(rows, row => Assert.Equal(width, row.Count()));
        // Q rises by one every second row, which keeps the left edge straight on screen.
        Assert.Equal([left, left + 1, left + 1, left + 2, left + 2, left + 3], rows.Select(row => row.First().Q));
    }

    [Fact]
    public void Mine_damages_the_unit_layer_once_and_a_barricade_is_destroyed_at_zero_health()
    {
        OpenLevel(Island);
        var mine = Host.Scenes.Find<MineObstacle>()!;
        var barricade = Host.Assets.Instantiate<DamageableObstacle>("Map/Barricade.prefab");
        // The rule is replaced by one without parts, which leaves the layer to decide whether the
        // mine strikes. The first ten steps show that it ignores the barricade on its initial
        // layer.
        mine.attackRule = new CompositeAttackRule();
        var losses = new List<int>();
        barricade.Subscribe(loss => losses.Add(loss.Value));
        barricade.Initialize(mine.CurrentTile!, new DamageableObstacleData("Barricade", default, StartPower: 8, Angle: 30));
        Host.Step(10);
        Assert.Empty(losses);

        barricade.Object.Layer = CoreConstants.UNIT_LAYER;
        Host.Step(10);
        // One contact leaves 3 of 8 health and switches the mine's body off, so further steps
        // cause no second loss.
        Assert.Equal((1, false, 3 / 8f), (losses.Count, mine.body.IsActive, barricade.progressBarView.spriteRenderer.FillAmount));

        // The first hit of 7 exceeds the 3 health left and destroys the barricade. The second
        // strikes a destroyed one and must publish nothing, so the list stays at two values.
        for (var i = 0; i < 2; i++) barricade.TakeDamage(new ConcreteDamage(7), mine);
        Assert.Equal([8, 3], losses);
        Assert.Equal((false, true), (barricade.IsAlive, barricade.changeableView.changeableViews[1].ViewToEnable[0].IsActive));
    }

    private static Color ColorOf(Tile tile) => tile.TileView.CurrentTileMesh.MeshesToRender[0].Tint;
}
