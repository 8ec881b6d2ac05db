/*
 * Checks that signs drawn from cached atlas cells look the same as signs painted directly, and
 * that the cache survives overflow, reuse and repeated content. Each test case gets its own host
 * with a 200 by 200 headless display and one sign holding a plate and a label in the middle. Tests
 * change these, render to a bitmap and compare block averages or single pixels. Adding an empty
 * mask switches a sign to direct painting, which gives the reference picture.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Signs;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Canvas;

public sealed class SignTests : IDisposable
{
    /// <summary>
    /// Largest block difference, out of 255, that still counts as the same picture.
    /// </summary>
    private const int Tolerance = 16;

    private readonly Host host = new(new HostOptions { OpenDisplay = () => new HeadlessDisplay(200, 200) });
    private readonly Image plate = new() { Sprite = new Plate(Color.White) { Radius = 8, BorderWidth = 4, ShadowOpacity = 1 } };
    private readonly Label label = new() { Text = "12", Outline = TextOutline.Dark };
    private readonly Sign sign = new();

    public SignTests()
    {
        // One page unit of a sign is one pixel.
        host.Scenes.Active.Add(new Camera { IsOrthographic = true, OrthographicHeight = 2 }.Tagged("MainCamera").At(0, 0, -5));
        host.Scenes.Active.Add(sign.Has(plate.Has(label)));
        plate.Transform.Size = new Vector2(100, 50);
        plate.Color = Color.Hex("#2070FF");
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Each action changes one property that a cached picture could miss. A new visual property
    /// belongs here as well, with a change large enough to pass the lower bound in the test.
    /// </summary>
    private static readonly Dictionary<string, Action<SignTests>> changes = new()
    {
        ["text"] = test => test.label.Text = "345",
        ["text color"] = test => test.label.Color = Color.Hex("#FFD000"),
        ["alignment"] = test => test.label.Align = TextAlign.Left,
        ["text wider than its rectangle"] = test => (test.label.Transform.Size, test.label.Text) = (Vector2.Zero, "Ångström"),
        ["tint"] = test => test.plate.Color = Color.Hex("#FF0000"),
        ["grey"] = test => test.plate.OwnMaterial[Tint.DesaturationKey] = 1,
        ["alpha"] = test => test.plate.Color = test.plate.Color.WithAlpha(0.1f),
        ["fill"] = test => (test.plate.FillMode, test.plate.FillAmount) = (FillMode.Clockwise, 0.375f),
        ["rotation"] = test => test.plate.Transform.LocalEulerAngles = new Vector3(0, 0, 30),
        ["offset and scale"] = test => test.plate.At(20, 30, 0).Scaled(1.4f),
        ["stretch"] = test => test.plate.Transform.LocalScale = new Vector3(1, 2, 1),
        ["mask"] = test => test.plate.Has(new Mask { Radius = 25 }.Has(new Image())),
    };

    /// <summary>
    /// The theory receives only the names, which identify the cases in test results, and looks up
    /// the action itself.
    /// </summary>
    public static TheoryData<string> Changes => [.. changes.Keys];

    [Theory]
    [MemberData(nameof(Changes))]
    public void Cached_sign_matches_direct_painting_after_a_change(string change)
    {
        // This first render fills the cache, so that a cell left stale by the change would show up
        // in the second one.
        using var before = Render();
        changes[change](this);
        using var cached = Render();
        ForceDirectPainting(sign);
        using var direct = Render();
        // The lower bound proves that the change is visible at all. Without it, a change with no
        // effect would pass the comparison below.
        Assert.InRange(Difference(before, direct), 2 * Tolerance, 255);
        Assert.InRange(Difference(cached, direct), 0, Tolerance);
    }

    [Fact]
    public void Signs_stay_correct_when_the_atlas_overflows()
    {
        // From 250 up the plate's edges lie outside the 200-pixel display, so every size gives the
        // same picture while needing a new cell.
        plate.Transform.Size = new Vector2(250);
        using var expected = Render();
        for (var i = 1; i <= 40; i++)
        {
            plate.Transform.Size = new Vector2(250 + i);
            using var actual = Render();
            Assert.InRange(Difference(expected, actual), 0, Tolerance);
        }
        // The plate must still be served from the atlas at its latest size, and not have dropped
        // out of it when space ran out.
        Assert.Equal(plate.Size, plate.AtlasCell!.Appearance.Size);
    }

    [Fact]
    public void A_refilled_atlas_has_no_old_pixels_between_its_cells()
    {
        using var atlas = new SignAtlas(gpu: null);
        var image = new Image();
        host.Scenes.Active.Add(image);
        SignAtlas.Cell? cell;
        // Each pass needs a new size, because an unchanged appearance could reuse its cell and the
        // atlas would never fill up.
        var side = 200;
        do
        {
            image.Transform.Size = new Vector2(side++);
            cell = Paint();
        }
        while (cell != null);

        // Starting a frame makes room again after the atlas was full, so the small image gets a
        // cell where larger ones were painted.
        atlas.BeginFrame();
        image.Transform.Size = new Vector2(20);
        cell = Paint()!;
        using var pixels = SKBitmap.FromImage(atlas.Image);
        Assert.Equal(255, pixels.GetPixel((int)cell.Region.MidX, (int)cell.Region.MidY).Alpha);
        // One pixel below the cell must be transparent. A leftover from an earlier cell could
        // bleed into the sign's edge when the cell is drawn scaled.
        Assert.Equal(0, pixels.GetPixel((int)cell.Region.MidX, (int)cell.Region.Bottom + 1).Alpha);

        SignAtlas.Cell? Paint() =>
            GraphicAppearance.TryGet(image, out var appearance, out _) ? atlas.GetCell(image, appearance, 1) : null;
    }

    /// <summary>
    /// The camera is at z = -5, so the other sign is behind at z = 1 and in front at z = -1. In the
    /// third case its higher order beats the greater distance.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "#2070FF")]
    [InlineData(-1, 0, "#FFFFFF")]
    [InlineData(1, 1, "#FFFFFF")]
    public void Cached_and_directly_painted_signs_are_sorted_together(float z, int order, string expected)
    {
        var other = host.Scenes.Active.Add(new Sign { Order = order }.At(0, 0, z).Has(new Image()));
        other.Transform.Size = new Vector2(100);
        ForceDirectPainting(other);
        using var picture = Render();
        // This point is on the plate, which starts at x = 50, inside its 4-pixel border and left
        // of the text.
        Assert.Equal(SKColor.Parse(expected), picture.GetPixel(60, 100));
    }

    [Fact]
    public void Repeated_numbers_and_fill_amounts_allocate_nothing()
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        var canvas = surface.Canvas;
        string[] numbers = ["1", "2", "3"];
        plate.FillMode = FillMode.Clockwise;
        // The first rounds may allocate while caches fill and code is compiled. The minimum of
        // five ignores them and asks only that some round allocates nothing.
        var allocated = Enumerable.Range(0, 5).Min(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < numbers.Length; i++)
            {
                (label.Text, plate.FillAmount) = (numbers[i], i * 0.3f);
                host.Canvases.Paint(canvas);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Assert.Equal(0, allocated);
    }

    // A mask without children clips nothing, but keeps the sign out of the atlas.
    private static void ForceDirectPainting(Sign sign) => sign.Has(new Mask());

    private static SKBitmap Render() => CanvasPainter.RenderToBitmap(SKColors.Gray);

    // The largest difference of a color channel, averaged over 16 x 16 pixels: resampling softens edges, and some systems draw
    // text at whole pixels only.
    private static int Difference(SKBitmap a, SKBitmap b)
    {
        const int block = 16;
        var (first, second) = (a.Bytes, b.Bytes);
        // Groups the bytes by block and color channel, at four bytes per pixel, so both bitmaps
        // need the same size and format. Differences are summed with their sign, so a slightly
        // shifted edge largely cancels out within a block. A full block that differs by 40 gives
        // 40, while a single pixel off by 255 gives 255 / 256, which is 0.
        return Enumerable.Range(0, first.Length)
            .GroupBy(i => (Row: i / a.RowBytes / block, Column: i % a.RowBytes / 4 / block, Channel: i % 4))
            .Max(bytes => Math.Abs(bytes.Sum(i => first[i] - second[i]))) / (block * block);
    }
}
