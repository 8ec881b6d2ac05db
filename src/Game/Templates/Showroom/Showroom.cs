/*
 * Sets up a scene for looking at the battlefield: a camera, the page of buttons, the land and
 * three squads on routes. Read turns the text map into signs keyed by hex, BuildLand makes the
 * ground and buildings from them, and SendSquads finds the ends of two routes in the same map.
 * Digits link the map to the buildings table, and owner numbers link that table to the looks, so
 * all of these must stay in step.
 */
using Skirmish.Battle.Map;
using Skirmish.Engine.Canvas;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Battle.Numbers;
using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Showroom;

/// A battlefield to look at, until levels can be played.
internal static class Showroom
{
    // A sign is a tile, and every second row is shifted by half of one. Letters say what stands there, capitals on high
    // ground: Fir, Oak, Birch, Stones, Cliff, Ruin. A dot is a meadow, ^ a high one, / a ramp up to it, = a bridge over the
    // water, and a digit one of the buildings.
    private const string Map = """
            f .                                   . b
           . B .           f . ^ s . . f       f . ^ .
            . .           f 7 ^ . 6 . . ^       c . f .
                           . . . ^ f 5 8             f
                          ^ f   . = . .
               o .       f . S   . . b .
              . r .     ^ . . . . 4 o ^             o .
               f ^       r 3 . . f s . c           . s .
                          . s . . . . b .         f . . b
                       o ^ / . O . 2 . f         . . ^ .
          b .           f b . . . . . . r         ^ C .
         . f .         . . . . . 9 . ^ .           . f
          ^ S o         b . 1 . . o . . c
           . .           . . . . 0 . . b
                          b . . s . .   f     . b
                         ^ .   . . f . .     r . f
                          . b . . . .         f .
        """;

    private const char Bridge = '=';
    /// <summary>
    /// Owner numbers index the looks, which are the owner colours followed by the neutral one, so
    /// Nobody must equal the count of owner colours. Being the largest, it also loses to a real
    /// owner when BuildLand takes the minimum.
    /// </summary>
    private const int Player = 0, Red = 1, Violet = 2, Nobody = 5;

    /// <summary>
    /// A digit on the map is an index into this table, so order matters: 3 is the neutral
    /// hovercraft factory with power 10.
    /// </summary>
    private static readonly Building[] buildings =
    [
        new(Buildings.TankFactory, Player, 34),
        new(Buildings.HelicopterFactory, Player, 18),
        new(Buildings.TankFactory, Nobody, 10),
        new(Buildings.HovercraftFactory, Nobody, 10),
        new(Buildings.TankFactory, Nobody, 10),
        new(Buildings.TankFactory, Red, 26),
        new(Buildings.TankFactory, Red, 26),
        new(Buildings.BufferFactory, Violet, 15),
        new(Buildings.CannonTower, Red, 12),
        new(Buildings.RocketTower, Player, 20),
    ];

    [Template("showroom")]
    private static void Scene(Scene scene)
    {
        var map = Read(Map);
        var looks = Owners.Append(Neutral).Select(color => new Look { Tint = color }).ToArray();
        scene.Has(
            new Camera { FieldOfView = 49 }.Tagged("MainCamera").At(0, 18.7f, 11.7f).Turned(180, 58)
                .With(new MapView(Vector3.Zero, new Vector2(9, 9)), new Biome(Land.Temperate)),
            ShowroomPage.Make());
        BuildLand(scene, map, looks);
        SendSquads(scene, map, looks);
    }

    private static void BuildLand(Scene scene, Dictionary<Hex, char> map, Look[] looks)
    {
        foreach (var (at, sign) in map)
        {
            if (sign == Bridge)
            {
                scene.Add(Land.Bridge(at));
                continue;
            }
            // Ground belongs to the building on it or beside it.
            var owner = at.Neighbours().Prepend(at).Select(near => BuildingOn(map.GetValueOrDefault(near))?.Owner ?? Nobody).Min();
            // The lowest owner number wins: ground between a building of Player, 0, and one of
            // Red, 1, goes to Player. With no building near, the minimum is Nobody and the tile
            // gets no look.
            var tile = scene.Add(Tile(at, sign, owner == Nobody ? null : looks[owner]));
            // A neighbour missing from the map reads as a bridge here, so a tile gets a shore at
            // the edge of the land as well as beside a bridge.
            if (at.Neighbours().Any(near => map.GetValueOrDefault(near, Bridge) == Bridge)) scene.Add(Land.Shore(at));
            // The ramp is built towards the first high neighbour; First throws if a ramp has none.
            if (sign == '/') tile.Has(Land.Ramp(at, at.Neighbours().First(near => IsHigh(map.GetValueOrDefault(near)))));
            if (BuildingOn(sign) is not { } building) continue;
            var look = looks[building.Owner];
            tile.Has(
                building.Make(look).Turned(18),
                new Sign().At(0, 1.35f, -0.45f).Has(PowerPlate(look.Tint, building.Power)));
        }
    }

    private static void SendSquads(Scene scene, Dictionary<Hex, char> map, Look[] looks)
    {
        var aroundTheHill = Way(Find('0'), new(-2, 3), new(-2, 1), new(0, -1), Find('4'));
        var overTheHill = Way(Find('7'), new(0, -5), Find('6'));
        // Starts and ends at the same hex, so the route closes.
        var betweenTheIslands = Way(new(9, -6), new(7, -2), new(5, 2), new(4, 5), new(6, 2), new(8, -2), new(10, -6), new(9, -6));
        scene.Has([
            Effects.Way(aroundTheHill),
            .. Units.Squad(Units.Tank, looks[Player], aroundTheHill, wake: Effects.Dust),
            .. Units.Squad(Units.Helicopter, looks[Violet], overTheHill, height: 1),
            .. Units.Squad(Units.Hovercraft, looks[Red], betweenTheIslands, Tiles.WaterLine, Effects.Spray)]);

        static Route Way(params Hex[] stops) => new(Array.ConvertAll(stops, at => at.ToVector(false)));
        // Gives one certain hex only for a sign drawn once, as the digits are, and throws if the
        // sign is missing.
        Hex Find(char sign) => map.First(tile => tile.Value == sign).Key;
    }

    private static Model Tile(Hex at, char sign, Look? owner)
    {
        // The height comes from the sign before its case is dropped, so F and f grow the same
        // wood, with F on high ground. Digits and / match no case below.
        var tile = Land.Tile(at, height: IsHigh(sign) ? 1 : 0, owner);
        switch (char.ToLower(sign))
        {
            case 'f': tile.Wood("Fir", at); break;
            case 'o': tile.Wood("Oak", at); break;
            case 'b': tile.Wood("Birch", at); break;
            case 's': tile.Has(Shape("Stones/Rock")); break;
            case 'c': tile.Has(Shape("Stones/Cliff")); break;
            case 'r': tile.Has(Shape("Stones/Ruin")); break;
            case '.' or '^': tile.Sprinkle(at); break;
        }
        return tile;
    }

    private static bool IsHigh(char sign) => sign == '^' || char.IsUpper(sign);

    private static Building? BuildingOn(char sign) => char.IsDigit(sign) ? buildings[sign - '0'] : null;

    private static Dictionary<Hex, char> Read(string map)
    {
        var rows = map.Split('\n');
        var (middle, half) = (rows.Max(row => row.Length) / 2, rows.Length / 2);
        // Signs in a row stand two columns apart, hence the halving. From (0, 0), two columns
        // right is (1, 0), one down and one right is (0, 1), and one down and one left is (-1, 1).
        // Blanks and line ends are dropped, and two signs that fall on one hex make ToDictionary
        // throw.
        return rows.SelectMany((row, r) => row.Select((sign, column) => (At: new Hex((column - middle - r + half) >> 1, r - half), sign)))
            .Where(tile => tile.sign > ' ').ToDictionary(tile => tile.At, tile => tile.sign);
    }

    private sealed record Building(Func<Look, Model> Make, int Owner, int Power);
}
