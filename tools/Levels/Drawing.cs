/*
 * Turns a text drawing into level data in two steps. The constructor reads the notes, which are
 * the lines with a colon, and then places the two-character signs of the other lines on a hex
 * grid; the first fault ends it with a FormatException. ToLevel derives tiles, buildings,
 * obstacles and connectors from the cells and kinds collected by then. PlaceOf leads from a hex
 * back to its line and column, so that later checks can point into the text.
 */
using System.Text.RegularExpressions;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Levels;

/// A level as a person draws it; docs/levels.md explains the signs. What means nothing is an error that names its place.
public sealed partial class Drawing
{
    private static readonly Dictionary<char, string> obstacles =
        new() { ['r'] = "Rock", ['t'] = "Wood", ['u'] = "Ruin", ['m'] = "Mine" };

    private readonly string file;
    private readonly Dictionary<Hex, Cell> cells = [];
    private readonly Dictionary<char, BuildingData> kinds = [];
    private int seed = -1;

    public Drawing(string file, string text)
    {
        this.file = file;
        // Lines are numbered before the # lines are dropped, so error places match the file. A #
        // line or blank line between two rows therefore also counts as a row of the grid.
        var lines = text.ReplaceLineEndings("\n").Split('\n').Select((text, index) => (Text: text, Number: index + 1))
            .Where(line => !line.Text.StartsWith('#')).ToLookup(line => line.Text.Contains(':'));
        // The notes come first because Add accepts a building letter only when its kind is known.
        foreach (var (note, line) in lines[true]) ReadNote(note, line);
        // The added space completes a sign of one character at the end of a row: "t2 1" is read as
        // "t2" and "1 ".
        foreach (var (row, line) in lines[false])
            foreach (Match sign in Signs().Matches(row + " "))
                Add(new Cell(sign.Value[0], sign.Value[1], line, sign.Index + 1));
    }

    public CoreLevelData ToLevel()
    {
        // Bridge cells yield no tile, just connectors; a ramp yields both.
        var tiles = cells.Values.Where(cell => !cell.IsBridge).ToArray();
        var buildings = tiles.Where(IsBuilding).Select(cell => kinds[cell.Sign] with { Hex = cell.Hex }).ToArray();
        return new CoreLevelData
        {
            Tiles = [.. tiles.Select(cell => new TileData(FindLocker(cell.Hex, buildings), cell.Hex))],
            Buildings = buildings,
            Obstacles = [.. tiles.Where(IsObstacle).Select(Obstacle)],
            DamageableObstacles = [.. tiles.Where(IsBarricade).Select(Barricade)],
            TilesConnectorData =
                [.. tiles.Where(cell => cell.IsRamp).Select(Ramp), .. cells.Values.Where(IsBridgeHead).Select(Bridge)],
            RandomSeed = seed,
        };
    }

    /// Where an editor finds it.
    public string PlaceOf(Hex? hex) => hex is { } at && cells.TryGetValue(at, out var cell) ? $"{PlaceOf(cell)}: hex {at}" : file;

    private string PlaceOf(Cell cell) => $"{file}({cell.Line},{cell.Column})";

    private void ReadNote(string note, int line)
    {
        // For "A: TankFactory player 20" the start is 20, the maximum falls back to 50 and the
        // shot to 0. A second note for the same letter replaces the first.
        if (Seed().Match(note) is { Success: true } number) seed = int.Parse(number.Groups[1].Value);
        else if (Kind().Match(note) is { Success: true, Groups: var parts })
            kinds[note[0]] = new BuildingData(parts["id"].Value, default,
                Number(parts["start"]), Number(parts["max"], 50), parts["owner"].Value, Number(parts["shot"]));
        else
            throw new FormatException(
                $"{file}({line},1): \"{note}\" should read like \"A: TankFactory player 20/50\" or \"seed: 7\".");

        static int Number(Group part, int otherwise = 0) => part.Success ? int.Parse(part.Value) : otherwise;
    }

    private void Add(Cell cell)
    {
        var isTerrain = cell.IsGround || cell.IsRamp || cell.IsBridge;
        if (!isTerrain && !IsObstacle(cell) && !IsBarricade(cell) && !IsBuilding(cell))
            throw new FormatException($"{PlaceOf(cell)}: \"{cell}\" means nothing here.");
        var first = cells.Values.FirstOrDefault(cell);
        var r = cell.Line - first.Line;
        var halves = cell.Column - first.Column - r;
        if (halves % 2 != 0)
            throw new FormatException(
                $"{PlaceOf(cell)}: \"{cell}\" lies between two tiles; every next row is shifted by one column.");
        var hex = new Hex(halves / 2, r) { Height = cell.Height };
        cells.Add(hex, cell with { Hex = hex });
    }

    private bool IsBuilding(Cell cell) => kinds.ContainsKey(cell.Sign);
    private static bool IsObstacle(Cell cell) => obstacles.ContainsKey(cell.Sign);
    private static bool IsBarricade(Cell cell) => cell.Sign == 'b';

    private static ObstacleData Obstacle(Cell cell) =>
        new(cell is { Sign: 'm', Height: < 0 } ? "SeaMine" : obstacles[cell.Sign], cell.Hex);

    private static DamageableObstacleData Barricade(Cell cell) => new("Barricade", cell.Hex, StartPower: 10, Angle: 0);

    // Ground takes the colours of the building on it, or else beside it.
    private static Hex? FindLocker(Hex tile, IEnumerable<BuildingData> buildings) =>
        tile.Height < 0 ? null : buildings.Where(at => at.Hex.Distance(tile) < 2).MinBy(at => at.Hex.Distance(tile))?.Hex;

    // Connectors may well end in the sea: the rules look after that.
    private TilesConnectorData Ramp(Cell ramp)
    {
        var (ahead, behind) = (Find(ramp.Hex.Neighbor(ramp.Direction)), Find(ramp.Hex.Neighbor(ramp.Direction + 3)));
        // The ramp's own hex is the lower end. If the tile ahead is not higher, the one behind is
        // taken without a look at its height.
        return new TilesConnectorData("Ramp", ramp.Hex, ahead.Height > ramp.Height ? ahead : behind);
    }

    private TilesConnectorData Bridge(Cell head)
    {
        // Walks to the first hex past the bridge, so three bridge cells in a row join the hex
        // before the first and the hex after the third.
        var end = head.Hex;
        while (IsPartOf(head, end)) end = end.Neighbor(head.Direction);
        return new TilesConnectorData("Bridge", Find(head.Hex.Neighbor(head.Direction + 3)), Find(end));
    }

    /// <summary>
    /// A cell with a matching one behind it is no head, so a bridge of several cells becomes one
    /// connector.
    /// </summary>
    private bool IsBridgeHead(Cell cell) => cell.IsBridge && !IsPartOf(cell, cell.Hex.Neighbor(cell.Direction + 3));

    private bool IsPartOf(Cell bridge, Hex hex) =>
        cells.TryGetValue(hex, out var cell) && cell.IsBridge && cell.Sign == bridge.Sign;

    private Hex Find(Hex hex) => cells.TryGetValue(hex, out var cell) ? cell.Hex : hex;

    [GeneratedRegex(@"\S.")]
    private static partial Regex Signs();

    [GeneratedRegex(@"^seed: (\d+)$")]
    private static partial Regex Seed();

    [GeneratedRegex(@"^[A-Z]: (?<id>\w+) (?<owner>\w+) (?<start>\d+)(/(?<max>\d+))?( shot (?<shot>\d+))?$")]
    private static partial Regex Kind();
}
