/*
 * Paints small scenes into a picture and compares single pixels with expected colours. A test
 * usually builds its scene with Show, which adds a new canvas to the host's active scene, and then
 * calls Sees, which paints everything anew and reads the points. Canvases from earlier Show calls
 * stay in the scene, and a later one covers them. The window measures 200 by 100, and the points
 * are pixels counted from its upper left corner.
 */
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
        // The reference size equals the window, so one unit is one pixel and the image covers 20
        // to 180 across and 20 to 80 down.
        host.Scenes.Active.Add(new CanvasRoot { ReferenceSize = new Vector2(200, 100) }).Has(image);
        image.Transform.OffsetMin = new Vector2(20);
        image.Transform.OffsetMax = new Vector2(-20);
        return image;
    }

    /// Compares the picture with colours at some points; each part may be off by a rounding.
    private void Sees(string expected, params (int X, int Y)[] points)
    {
        using var picture = CanvasPainter.Picture(SKColors.Black);
        var seen = points.Select(point => picture.GetPixel(point.X, point.Y)).ToArray();
        // Zip stops at the shorter list, so give as many colours as points. Alpha is not compared.
        var alike = expected.Split(' ').Select(SKColor.Parse).Zip(seen).All(pair =>
            Math.Abs(pair.First.Red - pair.Second.Red) <= 2 && Math.Abs(pair.First.Green - pair.Second.Green) <= 2
            && Math.Abs(pair.First.Blue - pair.Second.Blue) <= 2);
        Assert.True(alike, $"{expected} is expected, {string.Join(" ", seen)} is seen.");
    }

    [Fact]
    public void A_plate_is_rounded_shaded_and_tinted()
    {
        var image = Show(new Plate(Color.Hex("#FF0000"), Color.Hex("#0000FF")) { Radius = 20, BorderWidth = 5 });
        (int, int)[] points = [(100, 22), (100, 77), (17, 17), (100, 17), (100, 12)];
        // The middle of pixel row 22 is 2.5 of 60 pixels down the shading, so 255 * 2.5 / 60,
        // about 11 or 0B, has gone from red to blue. The border lies outside the rectangle, hence
        // white at row 17 and nothing at row 12.
        Sees("F4000B 0B00F4 000000 FFFFFF 000000", points);
        image.Color = new Color(1, 1, 1, 0.5f);
        // Half alpha over black halves each part, the border's too: F4 becomes 7A and FF becomes
        // 80.
        Sees("7A0006 06007A 000000 808080 000000", points);
    }

    [Fact]
    public void What_fails_on_a_page_is_named_once_and_the_rest_goes_on()
    {
        var errors = new List<string>();
        host.Log.IsPrinted = false;
        host.Log.Written += line => errors.Add(line.Text);
        // The green image comes last, so it is seen only if the failures before it do not stop the
        // painting.
        Show(null).Has(new DryPen(), new CrookedRow(), new Image { Color = new Color(0, 1, 0) });
        for (var frame = 0; frame < 3; frame++)
        {
            host.Step();
            Sees("00FF00", (100, 50));
        }
        // One line each after three frames. The row is named first although the pen stands before
        // it, because measuring comes before painting.
        Assert.Collection(errors, line => Assert.Contains("CrookedRow", line), line => Assert.Contains("DryPen", line));
    }

    private sealed class DryPen : Graphic
    {
        protected internal override void Paint(SKCanvas canvas) => throw new InvalidOperationException("No ink.");
    }

    private sealed class CrookedRow : LayoutGroup
    {
        protected override Wish Measure(Axis axis) => throw new InvalidOperationException("No ruler.");
        protected internal override void Arrange(Axis axis) { }
    }

    [Fact]
    public void A_group_fades_as_one_picture_and_a_mask_clips()
    {
        var image = Show(null);
        image.Color = new Color(1, 0, 0);
        image.Has(new Mask { Radius = 30 }.Has(new Image { Color = new Color(0, 0, 1) }));
        image.Object.Add(new ControlGroup { Alpha = 0.5f });
        // Faded one by one, blue over red would give 400080 in the middle. The corner at (21, 21)
        // is 40 from the centre of the mask's rounding, beyond its radius of 30, so the red below
        // shows.
        Sees("000080 800000 000000", (100, 50), (21, 21), (10, 10));
    }

    [Fact]
    public void Fading_group_layer_covers_its_subtree_and_no_more()
    {
        var image = Show(new Plate(Color.White) { Radius = 0, BorderWidth = 5 });
        // Narrows the plate to 20 to 50 across; its border begins at 15.
        image.Transform.OffsetMax = new Vector2(-150, -20);
        var probe = new ClipProbe();
        image.Has(probe, new Image().Has(new Image()));
        // Moves the second child, and the image inside it, to 60 to 90, outside the plate.
        image.Object.Children[1].Transform.LocalPosition += new Vector3(40, 0, 0);
        image.Object.Add(new ControlGroup { Alpha = 0.5f });
        // Two white images lie over each other at 85 and still give 80, since the fade is applied
        // once to the whole.
        Sees("808080 808080 000000", (17, 50), (85, 50), (95, 50));
        // The subtree reaches from the border at 15 to the moved image at 90, which makes 75; a
        // few pixels of slack are allowed.
        Assert.InRange(probe.Clip.Width, 75, 82);
    }

    private sealed class ClipProbe : Graphic
    {
        public SKRectI Clip { get; private set; }

        protected internal override void Paint(SKCanvas canvas) => Clip = canvas.DeviceClipBounds;
    }

    [Theory]
    [InlineData(Filling.FromLeft, "FFF 000 FFF 000")]
    [InlineData(Filling.FromRight, "000 FFF 000 FFF")]
    [InlineData(Filling.FromTop, "FFF FFF 000 000")]
    [InlineData(Filling.FromBottom, "000 000 FFF FFF")]
    [InlineData(Filling.Clockwise, "000 FFF 000 FFF")]
    [InlineData(Filling.CounterClockwise, "FFF 000 FFF 000")]
    [InlineData(Filling.Bar, "FFF 000 FFF 000")]
    public void A_filled_image_shows_a_part(Filling filling, string expected)
    {
        var image = Show(null);
        image.Filling = filling;
        image.FillAmount = 0.5f;
        // One point in each quarter: upper left, upper right, lower left, lower right. Clockwise
        // filling starts at the top, so its first half is the right side.
        Sees(expected, (30, 30), (170, 30), (30, 70), (170, 70));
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
            // The plate and the picture bring their own red; a plain image and an icon take it
            // from the image colour.
            if (sprite is null or Icon) image.Color = Color.Hex("#FF0000");
            image.Material = shared;
            Sees("FF0000", (100, 50));
            image.OwnMaterial[Tint.Luminance] = 1;
            Sees("25262B", (100, 50));
            // Changing the image's own material must leave the shared one, used by the next
            // sprites too, as it was.
            Assert.Equal(0, shared[Tint.Luminance]);
        }
    }

    [Fact]
    public void A_sign_stands_over_its_point_of_the_world_and_below_all_canvases()
    {
        var camera = host.Scenes.Active.Add(new Camera().Tagged("MainCamera").At(0, 5, 10).Turned(180, 20));
        var sign = new Sign().At(1, 0, 0);
        host.Scenes.Active.Add(new SceneObject("Turned")).Has(sign);
        // The quarter turn of the parent carries the sign from (1, 0, 0) to (0, 0, -1), the point
        // projected below.
        sign.Object.Parent!.Transform.Angles = new Vector3(0, 90, 0);
        var plate = new Image { Color = Color.Hex("#FF0000") };
        sign.Has(plate);
        plate.Transform.Size = new Vector2(60);

        var place = camera.ToScreen(new Vector3(0, 0, -1));
        var (x, y) = ((int)place.X, (int)place.Y);
        Sees("FF0000 000000", (x, y), (x + 20, y));
        // The sign was there first and a plain white image now hides it.
        Show(null);
        Sees("FFFFFF", (x, y));
        sign.Object.SetActive(false);
    }
}
