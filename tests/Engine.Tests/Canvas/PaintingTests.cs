/*
 * Checks the pixels that canvases, sprites, masks, fading groups and world signs leave in a window
 * of 200 by 100. Most of the work runs through two helpers: AddImage puts an image on a new canvas
 * whose units equal pixels, and AssertPixels renders the canvases and compares single points.
 * Other tests use small graphics that throw or record their clip, to see whether and how they are
 * painted. All canvases live in the host of the test, so its scene decides what a picture shows.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Layout;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Signs;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Canvas;

public sealed class PaintingTests : IDisposable
{
    /// <summary>
    /// The headless display gives a fixed window size, on which the points in the tests depend. The
    /// host is created anew for each test case and disposed after it.
    /// </summary>
    private readonly Host host = new(new HostOptions { OpenDisplay = () => new HeadlessDisplay(200, 100) });

    public void Dispose() => host.Dispose();

    /// <summary>Adds an image that fills the window except for a margin of 20 pixels.</summary>
    private Image AddImage(Sprite? sprite)
    {
        var image = new Image { Sprite = sprite };
        // Each call adds a canvas of its own, and a later one covers the earlier ones. The
        // reference size equals the window, so the image spans the pixels 20 to 180 by 20 to 80.
        host.Scenes.Active.Add(new CanvasRoot { ReferenceSize = new Vector2(200, 100) }).Has(image);
        image.Transform.OffsetMin = new Vector2(20);
        image.Transform.OffsetMax = new Vector2(-20);
        return image;
    }

    /// <summary>Renders and compares the colors at the points, allowing for rounding.</summary>
    private void AssertPixels(string expected, params (int X, int Y)[] points)
    {
        using var picture = CanvasPainter.RenderToBitmap(SKColors.Black);
        var actual = points.Select(point => picture.GetPixel(point.X, point.Y)).ToArray();
        // Give one color per point, since Zip stops at the shorter list. Alpha is not compared, as
        // the picture is painted over black.
        var matches = expected.Split(' ').Select(SKColor.Parse).Zip(actual).All(pair =>
            Math.Abs(pair.First.Red - pair.Second.Red) <= 2 && Math.Abs(pair.First.Green - pair.Second.Green) <= 2
            && Math.Abs(pair.First.Blue - pair.Second.Blue) <= 2);
        Assert.True(matches, $"Expected {expected}, got {string.Join(" ", actual)}.");
    }

    [Theory]
    [InlineData("broken")]
    [InlineData("unknown")]
    public void Name_without_a_picture_is_logged_and_gives_the_default(string name)
    {
        var errors = new List<string>();
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => errors.Add(entry.Text);
        var defaultSprite = new Plate(Color.White);
        // One name has a loader that throws, and the other is missing from the atlas. Both must
        // end in the same way: one log entry with the name, and the default that the caller
        // passed.
        var atlas = new SpriteAtlas([("broken", () => throw new KeyNotFoundException())]);
        Assert.Same(defaultSprite, atlas.Get(name, defaultSprite));
        Assert.Contains(name, Assert.Single(errors));
    }

    [Fact]
    public void Plate_has_rounded_corners_a_gradient_and_a_tint()
    {
        var image = AddImage(new Plate(Color.Hex("#FF0000"), Color.Hex("#0000FF")) { Radius = 20, BorderWidth = 5 });
        (int, int)[] points = [(100, 22), (100, 77), (17, 17), (100, 17), (100, 12)];
        AssertPixels("F4000B 0B00F4 000000 FFFFFF 000000", points);
        image.Color = new Color(1, 1, 1, 0.5f);
        // Half the alpha over black halves each channel, for example F4 to 7A and FF to 80.
        AssertPixels("7A0006 06007A 000000 808080 000000", points);
    }

    [Fact]
    public void Throwing_control_is_logged_once_and_the_others_still_draw()
    {
        var errors = new List<string>();
        host.Log.PrintToConsole = false;
        host.Log.Written += line => errors.Add(line.Text);
        // The green image comes last and fills the parent, so it shows only if the failures before
        // it do no harm.
        AddImage(null).Has(new ThrowingGraphic(), new ThrowingLayout(), new Image { Color = new Color(0, 1, 0) });
        for (var frame = 0; frame < 3; frame++)
        {
            host.Step();
            AssertPixels("00FF00", (100, 50));
        }
        // The layout error comes first because layout runs before painting. Three frames give one
        // entry per control, not three.
        Assert.Collection(errors,
            line => Assert.Contains(nameof(ThrowingLayout), line), line => Assert.Contains(nameof(ThrowingGraphic), line));
    }

    private sealed class ThrowingGraphic : Graphic
    {
        protected internal override void Paint(SKCanvas canvas)
        {
            // Leaves an unbalanced Save and an empty clip behind when it throws. Unless the
            // painter restores the canvas, nothing after this control would be visible.
            canvas.Save();
            canvas.ClipRect(SKRect.Empty);
            throw new InvalidOperationException("Paint failed.");
        }
    }

    private sealed class ThrowingLayout : LayoutGroup
    {
        protected override LayoutSize Measure(Axis axis) => throw new InvalidOperationException("Measure failed.");
        protected internal override void Arrange(Axis axis) { }
    }

    [Fact]
    public void Group_fades_as_one_layer_and_mask_clips()
    {
        var image = AddImage(null);
        image.Color = new Color(1, 0, 0);
        image.Has(new Mask { Radius = 30 }.Has(new Image { Color = new Color(0, 0, 1) }));
        image.Object.AddComponent(new ControlGroup { Alpha = 0.5f });
        // At the center, opaque blue covers red before the group is halved, so no red shines
        // through; fading each image by itself would mix them. The point (21, 21) lies in the
        // image but outside the rounded mask and shows the halved red.
        AssertPixels("000080 800000 000000", (100, 50), (21, 21), (10, 10));
    }

    [Fact]
    public void Fading_group_layer_covers_its_subtree_and_no_more()
    {
        var image = AddImage(new Plate(Color.White) { Radius = 0, BorderWidth = 5 });
        // The image now spans x 20 to 50, and with its border it starts at 15. The second child is
        // moved by 40, to 60 to 90, outside its parent.
        image.Transform.OffsetMax = new Vector2(-150, -20);
        var probe = new ClipProbe();
        image.Has(probe, new Image().Has(new Image()));
        image.Object.Children[1].Transform.LocalPosition += new Vector3(40, 0, 0);
        image.Object.AddComponent(new ControlGroup { Alpha = 0.5f });
        AssertPixels("808080 808080 000000", (17, 50), (85, 50), (95, 50));
        // The subtree reaches from x 15 to 90, which is 75 pixels. A few more are allowed for
        // rounding, but far fewer than the 200 of the window.
        Assert.InRange(probe.Clip.Width, 75, 82);
    }

    /// <summary>
    /// Draws nothing and records the clip that is in force when it is painted, in pixels of the
    /// device.
    /// </summary>
    private sealed class ClipProbe : Graphic
    {
        public SKRectI Clip { get; set; }

        protected internal override void Paint(SKCanvas canvas) => Clip = canvas.DeviceClipBounds;
    }

    [Fact]
    public void Canvases_behind_a_page_that_fills_the_window_are_not_painted()
    {
        var probe = new ClipProbe();
        AddImage(null).Has(probe);
        var page = new Image().With(new WindowCover());
        var group = new ControlGroup { Alpha = 0.5f };
        host.Scenes.Active.Add(new CanvasRoot { Layer = 1, ReferenceSize = new Vector2(200, 100) }.With(group)).Has(page);
        (page.Transform.AnchorMin, page.Transform.AnchorMax) = (Vector2.Zero, Vector2.One);
        (page.Transform.OffsetMin, page.Transform.OffsetMax) = (new Vector2(-1), Vector2.One);

        // A half transparent page lets the canvas behind it show, so that must be painted. At full
        // alpha the page hides it, as its edges reach one pixel beyond the window. Moving the left
        // edge 1 pixel inwards uncovers a strip, and the canvas is needed again.
        Assert.True(IsProbePainted());
        group.Alpha = 1;
        Assert.False(IsProbePainted());
        page.Transform.OffsetMin = new Vector2(1, 0);
        Assert.True(IsProbePainted());

        bool IsProbePainted()
        {
            // The reset makes the result belong to this picture: the clip stays at its default
            // unless Paint runs.
            probe.Clip = default;
            using var picture = CanvasPainter.RenderToBitmap(SKColors.Black);
            return probe.Clip != default;
        }
    }

    [Fact]
    public void Cached_page_looks_like_a_repainted_one_after_every_change()
    {
        var background = AddImage(new Plate(Color.Hex("#2040A0"), Color.Hex("#102040")));
        var fading = new ControlGroup { Alpha = 0.5f };
        var bar = new Image { FillAmount = 0.5f };
        var text = new Label { Text = "12" };
        background.Has(new Mask { Radius = 9 }.With(fading).Has(new Image { Color = new Color(1, 0, 0) }), bar, text);
        using var cache = new PageCache(null);
        // This bitmap is kept and not erased between the changes, so the cache has to replace
        // outdated pixels itself. The loop compares raw bytes, which is why the color type must
        // match that of the rendered picture.
        using var cached = new SKBitmap(new SKImageInfo(200, 100, SKColorType.Rgba8888));
        using var canvas = new SKCanvas(cached);
        Action[] changes =
        [
            () => { }, () => { }, () => bar.FillAmount = 0.51f, () => text.Text = "13", () => { }, () => fading.Alpha = 1,
            () => background.Color = new Color(1, 0.5f, 1), () => { }, () => text.Highlight = new Color(0, 1, 0),
            () => text.Highlight = null, () => text.Object.Destroy(),
            () => bar.Transform.LocalScale *= 2,
        ];
        var painter = new TreePainter();
        foreach (var (index, change) in changes.Index())
        {
            change();
            host.Step();
            // The painter keeps its steps, so without Clear those of the previous round would be
            // painted as well.
            painter.Clear();
            painter.Add(background.Object.FindInParents<CanvasRoot>()!, host.Canvases.ToPixels);
            // Update reports whether something changed. Rounds 1, 4 and 7 change nothing and give
            // false; round 0 changes nothing either, but the cache is still empty then.
            Assert.Equal(index is not (1 or 4 or 7), cache.Update(painter.Steps));
            cache.Paint(canvas, painter);
            using var expected = CanvasPainter.RenderToBitmap(SKColors.Transparent);
            Assert.InRange(expected.Bytes.Zip(cached.Bytes, (a, b) => Math.Abs(a - b)).Max(), 0, 2);
        }
    }

    [Theory]
    [InlineData(FillMode.FromLeft, "FFF 000 FFF 000")]
    [InlineData(FillMode.FromRight, "000 FFF 000 FFF")]
    [InlineData(FillMode.FromTop, "FFF FFF 000 000")]
    [InlineData(FillMode.FromBottom, "000 000 FFF FFF")]
    [InlineData(FillMode.Clockwise, "000 FFF 000 FFF")]
    [InlineData(FillMode.CounterClockwise, "FFF 000 FFF 000")]
    [InlineData(FillMode.Bar, "FFF 000 FFF 000")]
    public void Filled_image_is_clipped_by_its_fill_mode(FillMode filling, string expected)
    {
        var image = AddImage(null);
        image.FillMode = filling;
        image.FillAmount = 0.5f;
        // The points lie in the four quarters: top left, top right, bottom left, bottom right. The
        // clockwise fill begins at the top, so half of it covers the right side.
        AssertPixels(expected, (30, 30), (170, 30), (30, 70), (170, 70));
    }

    [Fact]
    public void Own_material_desaturates_every_sprite_type()
    {
        using var red = new SKBitmap(4, 4);
        red.Erase(SKColors.Red);
        var shared = new Material("Shared");
        Sprite?[] sprites =
            [null, new Plate(Color.Hex("#FF0000")), new Picture("Red", SKImage.FromBitmap(red)), new Icon("Square")];
        foreach (var sprite in sprites)
        {
            var image = AddImage(sprite);
            // These two take their color from the image, while the plate and the picture are red
            // by themselves. All four then start from the same red and must give the same gray.
            if (sprite is null or Icon) image.Color = Color.Hex("#FF0000");
            image.Material = shared;
            AssertPixels("FF0000", (100, 50));
            image.OwnMaterial[Tint.DesaturationKey] = 1;
            AssertPixels("25262B", (100, 50));
            // OwnMaterial must be separate from the shared material, or the change would reach
            // other images that use it.
            Assert.Equal(0, shared[Tint.DesaturationKey]);
        }
    }

    [Fact]
    public void Sign_is_drawn_at_its_world_position_under_all_canvases()
    {
        var camera = host.Scenes.Active.Add(new Camera().Tagged("MainCamera").At(0, 5, 10).Rotated(180, 20));
        var sign = new Sign().At(1, 0, 0);
        host.Scenes.Active.Add(new SceneObject("Turned")).Has(sign);
        sign.Object.Parent!.Transform.EulerAngles = new Vector3(0, 90, 0);
        var plate = new Image { Color = Color.Hex("#FF0000") };
        sign.Has(plate);
        plate.Transform.Size = new Vector2(60);

        // The parent is turned by 90 degrees around y, which takes the local position (1, 0, 0) to
        // (0, 0, -1) in the world. The camera then tells at which pixel the sign has to appear.
        var screenPosition = camera.WorldToScreen(new Vector3(0, 0, -1));
        var (x, y) = ((int)screenPosition.X, (int)screenPosition.Y);
        AssertPixels("FF0000 000000", (x, y), (x + 20, y));
        // The white image on a canvas covers the sign at the same pixel, which shows that signs
        // are painted first.
        AddImage(null);
        AssertPixels("FFFFFF", (x, y));
        sign.Object.SetActive(false);
    }
}
