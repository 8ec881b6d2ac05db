using System.Text.RegularExpressions;

namespace Skirmish.Levels;

/// A level as a person draws it; docs/levels.md explains the signs. What means nothing is an error that names its place.
public sealed partial class Drawing
{
    private static readonly Dictionary<char, string> obstacles = new() { ['r'] = "Rock", ['t'] = "Wood", ['u'] = "Ruin", ['m'] = "Mine" };

    private readonly string file;
    private readonly Dictionary<Hex, Cell> cells = [];
    private readonly Dictionary<char, BuildingData> kinds = [];
    private int seed = -1;

    public Drawing(string file, string text)
    {
        this.file = file;
        var lines = text.ReplaceLineEndings("\n").Split('\n').Select((text, line) => (Text: text, Number: line + 1))
            .Where(line => !line.Text.StartsWith('#')).ToLookup(line => line.Text.Contains(':'));
        foreach (var (note, line) in lines[true]) ReadNote(note, line);
        Cell? first = null;
        foreach (var (row, line) in lines[false])
            foreach (Match sign in Signs().Matches(row + " "))
            {
                var cell = new Cell(sign.Value[0], sign.Value[1], line, sign.Index + 1);
                Place(cell, first ??= cell);
            }
    }

    public CoreLevelData ToLevel()
    {
        var tiles = cells.Where(cell => !cell.Value.IsBridge).ToArray();
        var buildings = tiles.Where(tile => kinds.ContainsKey(tile.Value.Sign))
            .Select(tile => kinds[tile.Value.Sign] with { Hex = tile.Key }).ToArray();
        return new CoreLevelData
        {
            Tiles = [.. tiles.Select(tile => new TileData(FindLocker(tile.Key, buildings), tile.Key))],
            Buildings = buildings,
            Obstacles = [.. tiles.Where(tile => obstacles.ContainsKey(tile.Value.Sign))
                .Select(tile => new ObstacleData(obstacles[tile.Value.Sign], tile.Key))],
            TilesConnectorData = [.. cells.Where(cell => cell.Value.IsRamp).Select(Ramp), .. cells.Where(IsBridgeHead).Select(Bridge)],
            RandomSeed = seed,
        };
    }

    /// Where an editor finds it.
    public string PlaceOf(Hex? hex) => hex is { } at && cells.TryGetValue(at, out var cell) ? $"{PlaceOf(cell)}: hex {at}" : file;

    // Ground takes the colours of the building on it, or else beside it.
    private static Hex? FindLocker(Hex tile, IEnumerable<BuildingData> buildings) =>
        tile.Height < 0 ? null : buildings.Where(at => at.Hex.Distance(tile) < 2).MinBy(at => at.Hex.Distance(tile))?.Hex;

    private string PlaceOf(Cell cell) => $"{file}({cell.Line},{cell.Column})";

    private void ReadNote(string note, int line)
    {
        if (Seed().Match(note) is { Success: true } number)
        {
            seed = int.Parse(number.Groups[1].Value);
            return;
        }
        var kind = Kind().Match(note);
        if (!kind.Success)
            throw new FormatException($"{file}({line},1): \"{note}\" should read like \"A: TankFactory player 20/50\" or \"seed: 7\".");
        int Number(string group, int fallback) => kind.Groups[group] is { Success: true, Value: var value } ? int.Parse(value) : fallback;
        kinds[note[0]] = new BuildingData(kind.Groups["id"].Value, default, Number("start", 0), Number("max", 50), kind.Groups["owner"].Value, Number("shot", 0));
    }

    private void Place(Cell cell, Cell first)
    {
        if (!cell.IsGround && !cell.IsRamp && !cell.IsBridge && !obstacles.ContainsKey(cell.Sign) && !kinds.ContainsKey(cell.Sign))
            throw new FormatException($"{PlaceOf(cell)}: \"{cell}\" means nothing here.");
        var (r, halves) = (cell.Line - first.Line, cell.Column - first.Column - (cell.Line - first.Line));
        if (halves % 2 != 0)
            throw new FormatException($"{PlaceOf(cell)}: \"{cell}\" lies between two tiles; every next row is shifted by one column.");
        cells.Add(new Hex(halves / 2, r) { Height = cell.Height }, cell);
    }

    // The connectors' ends are real hexes, whatever lies there: the rules look at that.
    private TilesConnectorData Ramp(KeyValuePair<Hex, Cell> ramp)
    {
        var (hex, up) = (ramp.Key, ramp.Value.Direction);
        var (ahead, behind) = (Find(hex.Neighbor(up)), Find(hex.Neighbor(up + 3)));
        return new TilesConnectorData("Ramp", hex, ahead.Height > hex.Height ? ahead : behind);
    }

    private bool IsBridgeHead(KeyValuePair<Hex, Cell> cell) =>
        cell.Value.IsBridge && !Continues(cell.Key.Neighbor(cell.Value.Direction + 3), cell.Value);

    private TilesConnectorData Bridge(KeyValuePair<Hex, Cell> head)
    {
        var (start, way) = (head.Key, Hex.Direction(head.Value.Direction));
        var end = start;
        while (Continues(end, head.Value)) end += way;
        return new TilesConnectorData("Bridge", Find(start.Subtract(way)), Find(end));
    }

    private bool Continues(Hex hex, Cell bridge) => cells.TryGetValue(hex, out var cell) && cell.IsBridge && cell.Sign == bridge.Sign;

    private Hex Find(Hex hex) => cells.TryGetValue(hex, out var cell) ? hex with { Height = cell.Height } : hex;

    [GeneratedRegex(@"\S.")]
    private static partial Regex Signs();

    [GeneratedRegex(@"^seed: (\d+)$")]
    private static partial Regex Seed();

    [GeneratedRegex(@"^[A-Z]: (?<id>\w+) (?<owner>\w+) (?<start>\d+)(/(?<max>\d+))?( shot (?<shot>\d+))?$")]
    private static partial Regex Kind();
}
