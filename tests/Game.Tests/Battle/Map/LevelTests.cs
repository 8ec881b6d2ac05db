/*
 * Checks the way from a text drawing to level data: LevelDrawing parses the text, ToLevel builds
 * the CoreLevelData, and LevelRules lists the rules it breaks. Syntax errors surface as a
 * FormatException, while broken rules come back as a list of messages with an optional hex. The
 * Check helper runs the whole chain and uses the drawing to turn that hex back into a line and
 * column. Other tests compare drawings with their compiled JSON, or feed in JSON and level data
 * directly.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Levels;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class LevelTests : GameTest
{
    /// <summary>After editing a drawing, run <c>dotnet run --project tools/Levels</c>.</summary>
    [Fact]
    public void Every_level_is_valid_and_matches_its_drawing()
    {
        var drawings = Host.Assets.KeysWithLabel("levels").Where(key => key.EndsWith(".txt")).ToArray();
        // Without this check the loop would pass when no drawing is found at all.
        Assert.NotEmpty(drawings);
        foreach (var key in drawings)
        {
            var level = new LevelDrawing(key, Host.Assets.Get<string>(key)).ToLevel();
            var file = Path.ChangeExtension(key, ".json");
            // A missing JSON file becomes null, which serializes to "null" and differs from the
            // level, so it fails with the message below and not with an asset error.
            var compiled = Host.Assets.Contains(file) ? Host.Assets.Get<CoreLevelData>(file) : null;
            // Comparing the serialized text compares nested lists by content and order, not by
            // reference.
            Assert.True(
                new LevelRules(level).Check().Count == 0
                    && JsonConvert.SerializeObject(level) == JsonConvert.SerializeObject(compiled),
                $"{key} is invalid or not compiled. Run tools/Levels.");
        }
    }

    [Fact]
    public void Level_json_allows_missing_members()
    {
        var errors = new List<string>();
        // The handler is attached before deserializing, because an unknown action key is logged
        // during the read and does not throw.
        Host.Log.Written += line => errors.Add(line.Text);
        Host.Log.PrintToConsole = false;
        var level = JsonConvert.DeserializeObject<CoreLevelData>("""
            {"t":[{"h":{"Q":1,"R":0,"S":-1,"H":2}},{"tlh":{"Q":1,"R":0,"S":-1},"h":{"Q":0,"R":0,"S":0}}],"b":null,
             "upb":[{"id":"Power","h":{"Q":0,"R":0,"S":0},"pbv":2,"op":1}],"tad":[{"key":"dance"}]}
            """)!;
        // The first tile has no "tlh" and gets a null locker; the second has no "H" and gets
        // height 0.
        Assert.Equal([(null, 2), (new Hex(1, 0), 0)], level.Tiles.Select(tile => (tile.TileLockerHex, tile.Hex.Height)));
        Assert.Equal(new UnitPowerBonusData("Power", default, 0, 2, Operations.Multiplication),
            level.UnitPowerBonusData.Single());
        // Both ways of having no list end up empty: "b" is an explicit null, and obstacles are
        // absent from the JSON.
        Assert.Empty(level.Buildings);
        Assert.Empty(level.Obstacles);
        // The unknown key "dance" keeps its place in the list as a null entry.
        Assert.Null(level.TutorialActionData.Single());
        Assert.Contains("Element with type 'dance' not found", errors.Single());
    }

    [Fact]
    public void Drawing_is_parsed_into_level_data()
    {
        var level = new LevelDrawing("island", """
            # Ground, water, a ramp that leads up to the left, and bridges to the right and down.
            A: TankFactory player 20/40
            T: RocketTower red 5 shot 3
            seed: 7

             1 - A r2
              . ==. t
             m~  \\  b
                  T
            """).ToLevel();

        // A symbol takes two columns and each row shifts by one, so here Q is (column - 1 - row) /
        // 2, with rows and columns counted from 0. The "b" in column 9 of row 2 gives (9 - 1 - 2)
        // / 2 = 3. A digit after a symbol is its height, and "~" after the mine gives -1. Bridge
        // symbols add no tile, so (1, 1) and (1, 2) are missing.
        Assert.Equal(7, level.RandomSeed);
        Assert.Equal(
            [(0, 0, 1), (1, 0, 0), (2, 0, 0), (3, 0, 2), (0, 1, 0), (2, 1, 0), (3, 1, 0), (-1, 2, -1), (3, 2, 0), (1, 3, 0)],
            level.Tiles.Select(tile => (tile.Hex.Q, tile.Hex.R, tile.Hex.Height)));
        // The factory takes both numbers from "20/40"; the tower states only 5 and gets a maximum
        // of 50.
        Assert.Equal(
            [
                new("TankFactory", new Hex(2, 0), 20, 40, "player", 0),
                new BuildingData("RocketTower", new Hex(1, 3), 5, 50, "red", 3),
            ],
            level.Buildings);
        Assert.Equal(
            [new("Rock", new Hex(3, 0)), new("Wood", new Hex(3, 1)), new ObstacleData("SeaMine", new Hex(-1, 2))],
            level.Obstacles);
        Assert.Equal([new DamageableObstacleData("Barricade", new Hex(3, 2), 10, 0)], level.DamageableObstacles);
        // A connector runs from its start hex to its end hex. The downward bridge starts at the
        // tower and ends on (1, 1), which is no tile but the middle of the horizontal bridge.
        Assert.Equal(
            [
                new("Ramp", new Hex(1, 0), new Hex(0, 0)),
                new("Bridge", new Hex(0, 1), new Hex(2, 1)),
                new TilesConnectorData("Bridge", new Hex(1, 3), new Hex(1, 1)),
            ],
            level.TilesConnectorData);
    }

    [Theory]
    [InlineData("A . ?", "isle(7,5): \"?\" is not a known symbol.")]
    [InlineData("A .  .", "isle(7,6): \".\" is misaligned; each row is offset by one column.")]
    [InlineData("A .\nB: Castle", "isle(8,1): \"B: Castle\" has none of the forms in docs/levels.md.")]
    [InlineData("A B\nB: Castle", "isle(8,1): \"B: Castle\" has none of the forms in docs/levels.md.")]
    [InlineData("A .\nseed: 12345678901", "isle(8,1): \"seed: 12345678901\" has none of the forms in docs/levels.md.")]
    [InlineData("A N N\nai: red sends N to A", "isle(8,1): The letter N must be in the drawing exactly once.")]
    public void Syntax_errors_report_line_and_column(string drawing, string error) =>
        Assert.Equal(error, Assert.Throws<FormatException>(() => Check(drawing)).Message);

    /// <summary>
    /// A null means the drawing is valid. Errors about the whole map carry no hex, so they show
    /// just the name "isle". Neighbouring cases differ by one feature: "A . 1 N1" fails because a
    /// step up needs a ramp, and "A . - 1 N1" has one. Likewise "A ~ N" is cut off by water, but
    /// the hovercraft factory in "A H ~ N N" can be captured first and makes the far side
    /// reachable.
    /// </summary>
    [Theory]
    [InlineData("A . N", null)]
    [InlineData("A . B \nB: TankFactory red 1 ", null)]
    [InlineData("N . N", "isle: The player has no building.")]
    [InlineData("A . A", "isle: The player has every building from the start, and there is no boss.")]
    [InlineData("A W V A\nW: waypoint\nV: waypoint\nboss: Juggernaut red 9 patrols W V", null)]
    [InlineData("A . C", "isle(7,5): hex 2:0:-2: Unknown entity id \"Castle\".")]
    [InlineData("A . X",
        "isle(7,5): hex 2:0:-2: Unknown owner \"nobody\". Valid owners: player, red, violet, orange, teal, neutral.")]
    [InlineData("A . R\nR: Rock neutral 1", "isle(7,5): hex 2:0:-2: The Rock is not a building.")]
    [InlineData("H ~ N ~ P\nP: HovercraftFactory player 1", "isle(7,5): hex 2:0:-2: The TankFactory can reach no building.")]
    [InlineData("A f i N\nboss: Dragon red 9 patrols A N", "isle(7,1): hex 0:0:0: Unknown boss \"Units/Boss/Dragon.prefab\".")]
    [InlineData("A ==", "isle(7,1): hex 0:0:0: The Bridge needs a tile at both of its ends.")]
    [InlineData("A ==1", "isle(7,1): hex 0:0:0: The Bridge needs both ends at the same height.")]
    [InlineData("A . - .", "isle(7,5): hex 2:0:-2: The Ramp needs an adjacent tile that is one level higher.")]
    [InlineData("A - 2", "isle(7,3): hex 1:0:-1: The Ramp needs an adjacent tile that is one level higher.")]
    [InlineData("A ~ - 1", "isle(7,5): hex 2:0:-2: The Ramp needs a tile of the same height directly behind it.")]
    [InlineData("A   N", "isle(7,5): hex 2:0:-2: No squad can reach the TankFactory.")]
    [InlineData("A r N", "isle(7,5): hex 2:0:-2: No squad can reach the TankFactory.")]
    [InlineData("A ~ N", "isle(7,5): hex 2:0:-2: No squad can reach the TankFactory.")]
    [InlineData("A H ~ N N", null)]
    [InlineData("A . 1 N1", "isle(7,7): hex 3:0:-3: No squad can reach the TankFactory.")]
    [InlineData("A . - 1 N1", null)]
    [InlineData("A T ~ N", "isle(7,7): hex 3:0:-3: No squad can reach the TankFactory.")]
    public void Invalid_drawings_report_the_broken_rule(string drawing, string? error) => Assert.Equal(error, Check(drawing));

    /// <summary>Covers errors that the text format cannot express.</summary>
    [Fact]
    public void Invalid_level_data_reports_every_broken_rule()
    {
        // The bridge from near to far spans the empty hex (1, 0); offMap gets no tile on purpose.
        var (near, far, offMap) = (new Hex(0, 0), new Hex(2, 0), new Hex(5, 0));
        var level = new CoreLevelData
        {
            Tiles = [new(null, near), new(null, far)],
            Buildings = [new("TankFactory", near, 1, 1, "player", 0), new("TankFactory", offMap, 1, 1, "red", 0)],
            Obstacles = [new("Rock", near)],
            TilesConnectorData = [new("Bridge", near, far), new("Bridge", far, near)],
        };
        // The errors come in the order buildings, obstacles, connectors. The second bridge runs
        // the other way between the same tiles and still counts as a duplicate, reported at its
        // own start hex.
        Assert.Equal(
            [
                (offMap, "The TankFactory is not on a tile."),
                (near, "The Rock is on the same tile as a TankFactory."),
                (far, "The Bridge connects two tiles that are already connected."),
            ],
            new LevelRules(level).Check().Select(error => (error.Hex!.Value, error.Message)));
    }

    private static string? Check(string rows)
    {
        // X has an unknown owner and C an unknown entity, yet drawings without those letters stay
        // valid: a legend line is judged when its letter is placed. The rows may bring further
        // legend lines of their own after the map.
        var drawing = new LevelDrawing("isle", $"""
            A: TankFactory player 1
            N: TankFactory neutral 1
            H: HovercraftFactory neutral 1
            T: RocketTower neutral 1
            X: TankFactory nobody 1
            C: Castle neutral 1
            {rows}
            """);
        // SingleOrDefault throws on a second error, so a test drawing may break at most one rule.
        return new LevelRules(drawing.ToLevel()).Check()
            .Select(error => $"{drawing.LocationOf(error.Hex)}: {error.Message}").SingleOrDefault();
    }
}
