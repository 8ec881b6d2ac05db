using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests;

public sealed class PaintingTests : IDisposable
{
    private readonly Host host = new(new HostOptions { OpenDisplay = () => new HeadlessDisplay(200, 100) });

    public void Dispose() => host.Dispose();

    /// Fills the window but for 20 pixels at each side.
    private Image Show(Sprite? sprite)
    {
        var image = new Image { Sprite = sprite };
        host.Scenes.Active.Add(new CanvasRoot { ReferenceSize = new Vector2(200, 100) }).Has(image);
        image.Transform.OffsetMin = new Vector2(20);
        image.Transform.OffsetMax = new Vector2(-20);
        return image;
    }

    private string Colors(params (int X, int Y)[] points)
    {
        using var picture = CanvasPainter.Picture(SKColors.Black);
        return string.Join(" ", points.Select(point => picture.GetPixel(point.X, point.Y)).Select(color => $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}"));
    }

    [Fact]
    public void A_plate_is_rounded_shaded_and_tinted()
    {
        var image = Show(new Plate(Color.Hex("#FF0000"), Color.Hex("#0000FF")) { Radius = 20, BorderWidth = 5 });
        (int, int)[] points = [(100, 22), (100, 77), (17, 17), (100, 17), (100, 12)];
        Assert.Equal("F4000B 0B00F4 000000 FFFFFF 000000", Colors(points));
        image.Color = new Color(1, 1, 1, 0.5f);
        Assert.Equal("7A0006 06007A 000000 808080 000000", Colors(points));
    }

    [Fact]
    public void A_group_fades_as_one_picture_and_a_mask_clips()
    {
        var image = Show(null);
        image.Color = new Color(1, 0, 0);
        image.Has(new Mask { Radius = 30 }.Has(new Image { Color = new Color(0, 0, 1) }));
        image.Object.Add(new ControlGroup { Alpha = 0.5f });
        Assert.Equal("000080 800000 000000", Colors((100, 50), (21, 21), (10, 10)));
    }

    [Theory]
    [InlineData(Filling.FromLeft, "X.X.")]
    [InlineData(Filling.FromRight, ".X.X")]
    [InlineData(Filling.FromTop, "XX..")]
    [InlineData(Filling.FromBottom, "..XX")]
    [InlineData(Filling.Clockwise, ".X.X")]
    [InlineData(Filling.CounterClockwise, "X.X.")]
    [InlineData(Filling.Bar, "X.X.")]
    public void A_filled_image_shows_a_part(Filling filling, string expected)
    {
        var image = Show(null);
        image.Filling = filling;
        image.FillAmount = 0.5f;
        var corners = Colors((30, 30), (170, 30), (30, 70), (170, 70)).Split(' ');
        Assert.Equal(expected, string.Concat(corners.Select(color => color == "FFFFFF" ? 'X' : '.')));
    }

    [Fact]
    public void Every_kind_of_sprite_turns_as_grey_as_its_own_material_says()
    {
        using var red = new SKBitmap(4, 4);
        red.Erase(SKColors.Red);
        var shared = new Material("Shared");
        foreach (var sprite in new Sprite?[] { null, new Plate(Color.Hex("#FF0000")), new Picture("Red", SKImage.FromBitmap(red)), new Icon("Square") })
        {
            var image = Show(sprite);
            if (sprite is null or Icon) image.Color = Color.Hex("#FF0000");
            image.Material = shared;
            Assert.Equal("FF0000", Colors((100, 50)));
            image.OwnMaterial[Tint.Luminance] = 1;
            Assert.Equal("25262B", Colors((100, 50)));
            Assert.Equal(0, shared[Tint.Luminance]);
        }
    }

    [Fact]
    public void A_sign_stands_over_its_point_of_the_world_and_below_all_canvases()
    {
        var camera = host.Scenes.Active.Add(new Camera().Tagged("MainCamera").At(0, 5, 10).Turned(180, 20));
        var sign = new Sign().At(1, 0, 0);
        host.Scenes.Active.Add(new SceneObject("Turned")).Has(sign);
        sign.Object.Parent!.Transform.Angles = new Vector3(0, 90, 0);
        var plate = new Image { Color = Color.Hex("#FF0000") };
        sign.Has(plate);
        plate.Transform.Size = new Vector2(60);

        var place = camera.ToScreen(new Vector3(0, 0, -1));
        var (x, y) = ((int)place.X, (int)place.Y);
        Assert.Equal("FF0000 000000", Colors((x, y), (x + 20, y)));
        Show(null);
        Assert.Equal("FFFFFF", Colors((x, y)));
        sign.Object.SetActive(false);
    }
}
