/*
 * Reads a level drawing into cells and converts them into level data. The constructor fills the
 * legend, then the cells, then the script, because each stage looks things up in the one before; a
 * fault in any of them stops it. ToLevel combines the three: cells give tiles, obstacles and
 * connectors, the legend gives the elements on them, and the script adds its part to the finished
 * record. LocationOf translates a hex back into a place in the text for errors found after
 * parsing.
 */
using System.Text.RegularExpressions;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Levels;

/// <summary>
/// Parses a level in the text format of docs/levels.md. Invalid input throws a <see cref="FormatException"/> with the line and
/// column.
/// </summary>
public sealed partial class LevelDrawing
{
    /// <summary>
    /// The keys are lower case, which keeps them apart from the capitals of the legend. The values
    /// also serve as prefab names, which LevelRules looks up under Map/. A barricade is missing
    /// here because it goes into the list of damageable obstacles.
    /// </summary>
    private static readonly Dictionary<char, string> obstacles = new()
    {
        ['r'] = "Rock",
        ['t'] = "Wood",
        ['u'] = "Ruin",
        ['m'] = nameof(MineType.Mine),
        ['f'] = "FireField",
        ['i'] = "IceField",
    };

    private readonly string file;
    private readonly Dictionary<Hex, Cell> cells = [];
    private readonly Legend legend = new();
    private readonly ScriptLines script = new();
    /// <summary>
    /// Stays -1 when the drawing has no seed line.
    /// </summary>
    private int seed = -1;

    public LevelDrawing(string file, string text)
    {
        this.file = file;
        // A colon anywhere makes a line a header, so a row of the drawing cannot contain one.
        var lines = text.ReplaceLineEndings("\n").Split('\n').Select((text, index) => (Text: text.TrimEnd(), Number: index + 1))
            .Where(line => !line.Text.StartsWith('#')).ToLookup(line => line.Text.Contains(':'));
        // TryAdd changes the legend, and the result is enumerated twice below; ToArray makes sure
        // that each line is offered just once.
        var otherLines = lines[true].Where(line => !legend.TryAdd(line.Text)).ToArray();
        // A letter with a faulty line would be reported as unknown, where it is drawn.
        foreach (var (header, line) in otherLines.Where(line => char.IsAsciiLetterUpper(line.Text[0]))) ParseHeader(header, line);
        foreach (var (row, line) in lines[false])
            foreach (Match match in CellPattern().Matches(row + " "))
                Add(new Cell(match.Value[0], match.Value[1], line, match.Index + 1));
        // Parsed last, because they refer to the cells.
        foreach (var (header, line) in otherLines) ParseHeader(header, line);
    }

    public CoreLevelData ToLevel()
    {
        var tiles = cells.Values.Where(cell => !cell.IsBridge).ToArray();
        // Cells without an element give null here, and the OfType calls below drop it.
        var elements = tiles.Select(cell => IsBarricade(cell) ? Barricade(cell) : legend.ElementAt(cell)).ToArray();
        var buildings = elements.OfType<BuildingData>().ToArray();
        return script.AddTo(new CoreLevelData
        {
            Tiles = [.. tiles.Select(cell => new TileData(FindLocker(cell.Hex, buildings), cell.Hex))],
            Buildings = buildings,
            Obstacles = [.. tiles.Where(IsObstacle).Select(Obstacle)],
            DamageableObstacles = [.. elements.OfType<DamageableObstacleData>()],
            CollectableBonuses = [.. elements.OfType<ICollectableBonusData>()],
            TilesConnectorData =
                [.. tiles.Where(cell => cell.IsRamp).Select(Ramp), .. cells.Values.Where(IsBridgeStart).Select(Bridge)],
            RandomSeed = seed,
        });
    }

    /// <summary>Formats the location of a hex as <c>file(line,column)</c> for error messages.</summary>
    public string LocationOf(Hex? hex) =>
        hex is { } at && cells.TryGetValue(at, out var cell) ? $"{LocationOf(cell)}: hex {at}" : file;

    /// <summary>
    /// Takes the cell itself, because Add also reports cells that have no hex yet.
    /// </summary>
    private string LocationOf(Cell cell) => $"{file}({cell.Line},{cell.Column})";

    private void ParseHeader(string header, int line)
    {
        if (SeedPattern().Match(header) is { Success: true } number) seed = int.Parse(number.Groups[1].Value);
        else if (!script.TryAdd(header, FindLetter))
            throw new FormatException($"{file}({line},1): \"{header}\" has none of the forms in docs/levels.md.");

        // The list pattern matches exactly one cell, so a letter that is missing or drawn twice is
        // an error as soon as a script line refers to it.
        Hex FindLetter(char letter) => cells.Values.Where(cell => cell.Symbol == letter).ToArray() is [var only]
            ? only.Hex
            : throw new FormatException($"{file}({line},1): The letter {letter} must be in the drawing exactly once.");
    }

    private void Add(Cell cell)
    {
        var isTerrain = cell.IsGround || cell.IsRamp || cell.IsBridge;
        if (!isTerrain && !IsObstacle(cell) && !IsBarricade(cell) && !legend.Defines(cell.Symbol))
            throw new FormatException($"{LocationOf(cell)}: \"{cell}\" is not a known symbol.");
        // The first cell placed is the origin of the grid. While there is none, the cell is
        // compared with itself and lands on hex (0, 0).
        var first = cells.Values.FirstOrDefault(cell);
        var r = cell.Line - first.Line;
        var halfColumns = cell.Column - first.Column - r;
        // The remainder is -1 for odd negative offsets, so the test compares with 0 and not with
        // 1.
        if (halfColumns % 2 != 0)
            throw new FormatException(
                $"{LocationOf(cell)}: \"{cell}\" is misaligned; each row is offset by one column.");
        var hex = new Hex(halfColumns / 2, r) { Height = cell.Height };
        cells.Add(hex, cell with { Hex = hex });
    }

    private static bool IsObstacle(Cell cell) => obstacles.ContainsKey(cell.Symbol);
    private static bool IsBarricade(Cell cell) => cell.Symbol == 'b';

    /// <summary>
    /// The second character decides: "m~" has height -1 and becomes a SeaMine, while "m2" lies on
    /// land and stays a Mine.
    /// </summary>
    private static ObstacleData Obstacle(Cell cell) =>
        new(cell is { Symbol: 'm', Height: < 0 } ? nameof(MineType.SeaMine) : obstacles[cell.Symbol], cell.Hex);

    private static DamageableObstacleData Barricade(Cell cell) => new("Barricade", cell.Hex, StartPower: 10, Angle: 0);

    // A land tile takes its owner colour from the building on it, or else from an adjacent one.
    private static Hex? FindLocker(Hex tile, IEnumerable<BuildingData> buildings) =>
        tile.Height < 0 ? null : buildings.Where(at => at.Hex.Distance(tile) < 2).MinBy(at => at.Hex.Distance(tile))?.Hex;

    // The ends are not validated here; LevelRules reports a missing tile.
    private TilesConnectorData Ramp(Cell ramp)
    {
        // Adding 3 to a direction turns it round, as a hex has six sides. A stroke thus fixes the
        // axis of the ramp, and the heights decide which way it climbs: for "-1" with "2 " on the
        // side of direction 0, the ramp leads there.
        var (ahead, behind) = (WithHeight(ramp.Hex.Neighbor(ramp.Direction)), WithHeight(ramp.Hex.Neighbor(ramp.Direction + 3)));
        return new TilesConnectorData("Ramp", ramp.Hex, ahead.Height > ramp.Height ? ahead : behind);
    }

    private TilesConnectorData Bridge(Cell start)
    {
        // The start cell is part of its own bridge, so the loop takes at least one step. It ends
        // at the first hex that is not drawn or has another symbol, which keeps touching bridges
        // of different strokes apart.
        var end = start.Hex;
        while (IsPartOf(start, end)) end = end.Neighbor(start.Direction);
        return new TilesConnectorData(nameof(BridgeType.Bridge), WithHeight(start.Hex.Neighbor(start.Direction + 3)), WithHeight(end));
    }

    private bool IsBridgeStart(Cell cell) => cell.IsBridge && !IsPartOf(cell, cell.Hex.Neighbor(cell.Direction + 3));

    private bool IsPartOf(Cell bridge, Hex hex) =>
        cells.TryGetValue(hex, out var cell) && cell.IsBridge && cell.Symbol == bridge.Symbol;

    /// <summary>
    /// Swaps a computed hex for the stored one, which carries the drawn height. A hex outside the
    /// drawing comes back as it is, and LevelRules then finds no tile for it.
    /// </summary>
    private Hex WithHeight(Hex hex) => cells.TryGetValue(hex, out var cell) ? cell.Hex : hex;

    [GeneratedRegex(@"\S.")]
    private static partial Regex CellPattern();

    /// <summary>
    /// Nine digits at most keep the seed below the int limit of 2,147,483,647.
    /// </summary>
    [GeneratedRegex(@"^seed: (\d{1,9})$")]
    private static partial Regex SeedPattern();
}
