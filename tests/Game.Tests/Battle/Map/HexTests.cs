using System.Globalization;
using Newtonsoft.Json;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class HexTests
{
    [Fact]
    public void Height_tells_no_two_places_apart()
    {
        // Some languages write another sign before negative numbers.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("ar-SA");
        var (low, high) = (new Hex(1, -1, 0), new Hex(1, -1, 0, 5));
        Assert.Single(new HashSet<Hex> { low, high });
        Assert.NotEqual(low, new Hex(-1, 1));
        Assert.Equal((new Hex(2, -1), 0), (high + new Hex(1, 0), (high + new Hex(1, 0)).Height));
        Assert.Equal("1:-1:0", $"{high}");
    }

    [Fact]
    public void Neighbours_run_counterclockwise_from_the_right()
    {
        var middle = new Hex(2, 3).ToVector(false);
        var angles = new Hex(2, 3).Neighbours().Select(next => next.ToVector(false) - middle)
            .Select(way => (Math.Round(way.Length(), 3), Math.Round(MathF.Atan2(-way.Z, way.X) * 180 / MathF.PI + 360) % 360));
        Assert.Equal([(1.732, 0), (1.732, 60), (1.732, 120), (1.732, 180), (1.732, 240), (1.732, 300)], angles);
    }

    [Theory]
    [InlineData(0, 0, 2, -1, 2)]
    [InlineData(1, 1, -2, 3, 3)]
    [InlineData(3, -2, 3, -2, 0)]
    public void Distances_count_steps(int q, int r, int toQ, int toR, int steps) =>
        Assert.Equal(steps, new Hex(q, r).Distance(new Hex(toQ, toR)));

    // On a tie the later coordinate follows from the others.
    [Theory]
    [InlineData(0.5, -0.5, 0, 0, 0)]
    [InlineData(1.5, -0.5, -1, 2, -1)]
    [InlineData(0.4, 0.3, -0.7, 1, 0)]
    [InlineData(-2.5, 1.2, 1.3, -2, 1)]
    public void A_point_between_hexes_belongs_to_the_nearest(double q, double r, double s, int hexQ, int hexR) =>
        Assert.Equal(new Hex(hexQ, hexR), new FractionalHex(q, r, s).HexRound());

    [Fact]
    public void Places_in_the_world_lead_back_to_their_hex()
    {
        var hex = new Hex(1, 0, -1, 2);
        Assert.Equal(new Vector3(MathF.Sqrt(3), 1.2f, 0), hex.ToVector(true));
        foreach (var layout in new[] { CoreConstants.mapLayout, new Layout(Layout.flat, new Vector2(2, 3), new Vector2(5, 7)) })
            foreach (var place in new[] { hex, new Hex(-4, 7), new Hex(3, -9) })
                for (var corner = 0; corner < 6; corner++)
                {
                    var nearCorner = layout.HexToPixel(place) + layout.HexCornerOffset(corner) * 0.95f;
                    Assert.Equal(place, layout.PixelToHex(nearCorner).HexRound());
                }
    }

    [Fact]
    public void Hexes_are_kept_as_json()
    {
        var read = JsonConvert.DeserializeObject<Hex[]>("""[{"Q":1,"R":0,"S":-1,"H":3},{"Q":2,"R":-2,"S":0}]""")!;
        Assert.Equal([(new Hex(1, 0), 3), (new Hex(2, -2), 0)], read.Select(hex => (hex, hex.Height)));
        Assert.Equal("""[{"Q":1,"R":0,"S":-1,"H":3},{"Q":2,"R":-2,"S":0}]""", JsonConvert.SerializeObject(read));
        Assert.Equal(new Hex(4, -1), JsonConvert.DeserializeObject<TileReference>("""{"p":{"x":4,"y":-1}}""")!.Position.ToHex());
        var error = Assert.Throws<ArgumentException>(() => JsonConvert.DeserializeObject<Hex>("""{"Q":1,"R":1,"S":1}"""));
        Assert.Equal("Q + R + S must be 0", error.Message);
    }
}
