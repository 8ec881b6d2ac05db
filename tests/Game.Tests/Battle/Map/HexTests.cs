/*
 * Checks the hex arithmetic the map is built on: equality, directions, distances, lines,
 * conversions to other coordinate systems and world positions, and JSON. The tests are plain
 * calculations without a running game. Hexes have three coordinates that add up to 0, so two of
 * them are enough to name one. Height is carried along but does not take part in equality, which
 * is why it is compared separately where it matters.
 */
using System.Globalization;
using Newtonsoft.Json;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class HexTests
{
    [Fact]
    public void Equality_and_text_ignore_height()
    {
        // This culture formats negative numbers with a different sign.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("ar-SA");
        var (low, high) = (new Hex(1, -1, 0), new Hex(1, -1, 0, 5));
        // The set holds a single entry only if the hash code ignores the height as well as Equals
        // does.
        Assert.Single(new HashSet<Hex> { low, high });
        Assert.NotEqual(low, new Hex(-1, 1));
        // The sum is compared together with its Height, since equality alone would not reveal a
        // wrong one. Adding two hexes drops the height of 5 to 0.
        Assert.Equal((new Hex(2, -1), 0), (high + new Hex(1, 0), (high + new Hex(1, 0)).Height));
        Assert.Equal("1:-1:0", $"{high}");
    }

    [Fact]
    public void Neighbours_run_counterclockwise_from_the_right()
    {
        var center = new Hex(2, 3).ToVector(false);
        // Z is negated so that angles grow counterclockwise, and adding 360 before the remainder
        // turns -60 into 300. The distance 1.732 is the square root of 3, the spacing of
        // neighbouring centres.
        var angles = new Hex(2, 3).Neighbours().Select(next => next.ToVector(false) - center)
            .Select(offset =>
                (Math.Round(offset.Length(), 3), Math.Round(MathF.Atan2(-offset.Z, offset.X) * 180 / MathF.PI + 360) % 360));
        Assert.Equal([(1.732, 0), (1.732, 60), (1.732, 120), (1.732, 180), (1.732, 240), (1.732, 300)], angles);
    }

    [Theory]
    [InlineData(0, 0, 2, -1, 2)]
    [InlineData(1, 1, -2, 3, 3)]
    [InlineData(3, -2, 3, -2, 0)]
    public void Distance_is_the_number_of_steps(int q, int r, int toQ, int toR, int steps) =>
        Assert.Equal(steps, new Hex(q, r).Distance(new Hex(toQ, toR)));

    [Fact]
    public void Rotations_follow_the_directions_and_diagonals_lie_between_them()
    {
        for (var d = 0; d < 6; d++)
        {
            var (direction, next) = (Hex.Direction(d), Hex.Direction((d + 1) % 6));
            Assert.Equal((next, direction), (direction.RotateLeft(), next.RotateRight()));
            // Diagonal d is the sum of directions d and d + 1. After direction 5 the index wraps
            // around to 0.
            Assert.Equal(new Hex(3, 1) + next + direction, new Hex(3, 1).DiagonalNeighbor(d));
        }
        Assert.Equal(new Hex(-4, 6), new Hex(2, -3).Scale(-2));
    }

    [Fact]
    public void Line_excludes_its_start_and_consists_of_neighbours()
    {
        Assert.Empty(HexMath.Between(new Hex(4, -1), new Hex(4, -1)));
        Assert.Equal([new Hex(1, -1), new Hex(2, -2)], HexMath.Between(default, new Hex(2, -2)));
        var (start, end) = (new Hex(-3, 2), new Hex(5, -1));
        var line = HexMath.Between(start, end);
        // The end is part of the line. From (-3, 2) to (5, -1) the coordinates change by 8, -3 and
        // -5, so the line has 8 hexes, the largest of these changes.
        Assert.Equal((end, 8), (line[^1], line.Length));
        // The start is put in front again so that the first step is checked too.
        Assert.All(line.Prepend(start).Zip(line), step => Assert.Equal(1, step.First.Distance(step.Second)));
    }

    [Fact]
    public void Offset_and_doubled_coordinates_convert_back()
    {
        // Negative odd coordinates are used because halving and parity tests easily go wrong
        // there. For the doubled forms, (-3, 1) gives the row 2 * 1 - 3 = -1 and the column 2 * -3
        // + 1 = -5.
        Assert.Equal(new OffsetCoordinate(-3, -1), OffsetCoordinate.QOffsetFromCube(OffsetCoordinate.ODD, new Hex(-3, 1)));
        Assert.Equal(new OffsetCoordinate(-1, -3), OffsetCoordinate.ROffsetFromCube(OffsetCoordinate.EVEN, new Hex(0, -3)));
        Assert.Equal(new DoubledCoordinate(-3, -1), DoubledCoordinate.QDoubledFromCube(new Hex(-3, 1)));
        Assert.Equal(new DoubledCoordinate(-5, 1), DoubledCoordinate.RDoubledFromCube(new Hex(-3, 1)));
        // The six neighbours include even and odd values of both Q and R, so each conversion goes
        // through both parities.
        foreach (var hex in new Hex(-1, 2).Neighbours())
        {
            foreach (var offset in (int[])[OffsetCoordinate.EVEN, OffsetCoordinate.ODD])
            {
                Assert.Equal(hex, OffsetCoordinate.QOffsetToCube(offset, OffsetCoordinate.QOffsetFromCube(offset, hex)));
                Assert.Equal(hex, OffsetCoordinate.ROffsetToCube(offset, OffsetCoordinate.ROffsetFromCube(offset, hex)));
            }
            Assert.Equal(hex, DoubledCoordinate.QDoubledFromCube(hex).QDoubledToCube());
            Assert.Equal(hex, DoubledCoordinate.RDoubledFromCube(hex).RDoubledToCube());
        }
        // An offset that is neither EVEN nor ODD must be rejected.
        Assert.Throws<ArgumentException>(() => OffsetCoordinate.QOffsetFromCube(0, default));
    }

    [Fact]
    public void Adjacent_hexes_share_two_corners()
    {
        var hex = new Hex(2, -1);
        var layout = CoreConstants.mapLayout;
        // Corners are computed separately for each hex in floating point, so they are matched by
        // distance instead of equality.
        foreach (var neighbour in hex.Neighbours())
            Assert.Equal(2, layout.PolygonCorners3(hex).Count(corner =>
                layout.PolygonCorners3(neighbour).Any(other => Vector3.Distance(corner, other) < 0.001f)));
    }

    // On a tie, the later coordinate is derived from the others.
    [Theory]
    [InlineData(0.5, -0.5, 0, 0, 0)]
    [InlineData(1.5, -0.5, -1, 2, -1)]
    [InlineData(0.4, 0.3, -0.7, 1, 0)]
    [InlineData(-2.5, 1.2, 1.3, -2, 1)]
    public void Fractional_hex_rounds_to_the_nearest_hex(double q, double r, double s, int hexQ, int hexR) =>
        Assert.Equal(new Hex(hexQ, hexR), new FractionalHex(q, r, s).HexRound());

    [Fact]
    public void World_positions_convert_back_to_their_hex()
    {
        var hex = new Hex(1, 0, -1, 2);
        // A height of 2 raises the position by 1.2, which is 0.6 per level.
        Assert.Equal(new Vector3(MathF.Sqrt(3), 1.2f, 0), hex.ToVector(true));
        // The second layout has a different orientation, unequal sizes and a shifted origin, so an
        // axis mixed up in either conversion shows.
        foreach (var layout in new[] { CoreConstants.mapLayout, new Layout(Layout.flat, new Vector2(2, 3), new Vector2(5, 7)) })
            foreach (var cell in new[] { hex, new Hex(-4, 7), new Hex(3, -9) })
                for (var corner = 0; corner < 6; corner++)
                {
                    // The point lies 95 percent of the way from the centre to a corner, close to
                    // the neighbours but still inside its own cell.
                    var nearCorner = layout.HexToPixel(cell) + layout.HexCornerOffset(corner) * 0.95f;
                    Assert.Equal(cell, layout.PixelToHex(nearCorner).HexRound());
                }
    }

    [Fact]
    public void Hexes_round_trip_through_json()
    {
        var read = JsonConvert.DeserializeObject<Hex[]>("""[{"Q":1,"R":0,"S":-1,"H":3},{"Q":2,"R":-2,"S":0}]""")!;
        Assert.Equal([(new Hex(1, 0), 3), (new Hex(2, -2), 0)], read.Select(hex => (hex, hex.Height)));
        // The second hex had no H and is read with height 0; writing leaves H out again, so the
        // text stays identical.
        Assert.Equal("""[{"Q":1,"R":0,"S":-1,"H":3},{"Q":2,"R":-2,"S":0}]""", JsonConvert.SerializeObject(read));
        Assert.Equal(new Hex(4, -1), JsonConvert.DeserializeObject<TileReference>("""{"p":{"x":4,"y":-1}}""")!.Position.ToHex());
        // The coordinates add up to 3. The base exception is taken because the serializer may wrap
        // the one thrown for the hex.
        var error = Record.Exception(() => JsonConvert.DeserializeObject<Hex>("""{"Q":1,"R":1,"S":1}"""))?.GetBaseException();
        Assert.Equal("Q + R + S must be 0", Assert.IsType<ArgumentException>(error).Message);
    }
}
