/*
 * Checks layout groups, material effects, number formatting and colour fades on controls in a real
 * host. Show puts a control under a new canvas; the tests then size it, step frames so that layout
 * or fades run, and compare the resulting geometry or colours.
 */
using System.Globalization;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Framework.Layout;
using static Skirmish.Framework.Layout.GridLayoutGroupWithStartCorner.Constraint;

namespace Skirmish.Game.Tests.Framework;

public sealed class LayoutTests : IDisposable
{
    private readonly Host host = new();

    public void Dispose() => host.Dispose();

    private T Show<T>(T control) where T : Control
    {
        host.Scenes.Active.Add(new CanvasRoot()).Has(control);
        // Both anchors share one point, so the size a test sets does not stretch with the canvas.
        control.Transform.AnchorMin = control.Transform.AnchorMax = Vector2.Zero;
        return control;
    }

    /// <summary>Expected values are cell centres, for 100-unit cells with 10 units of spacing in a 430 by 430 grid.</summary>
    [Theory]
    [InlineData(FixedColumnCount, 3, 7, "105,105 215,105 325,105 105,215 215,215 325,215 215,325")]
    [InlineData(FixedColumnCount, 3, 6, "105,160 215,160 325,160 105,270 215,270 325,270")]
    [InlineData(FixedRowCount, 2, 3, "160,160 270,160 215,270")]
    [InlineData(Flexible, 1, 6, "50,160 160,160 270,160 380,160 160,270 270,270")]
    [InlineData(FixedColumnCount, 3, 1, "215,215")]
    public void Grid_centers_an_incomplete_last_row(
        GridLayoutGroupWithStartCorner.Constraint constraint, int count, int cells, string expected)
    {
        // With three columns the cells span 3 * 100 + 2 * 10 = 320, which leaves 55 on either side
        // and puts the first centre at 105. A lone seventh cell goes to the middle, 215. The
        // flexible grid fits four columns, as 4 * 100 + 3 * 10 is exactly 430.
        var grid = Show(
            new GridLayoutGroupWithStartCorner { constraint = constraint, constraintCount = count, spacing = new Vector2(10) });
        grid.Transform.Size = new Vector2(430, 430);
        for (var i = 0; i < cells; i++) grid.Has(new Image());
        host.Step();
        // Cell positions count from the grid's middle with y pointing up. Adding (215, -215) and
        // negating y turns them into distances from the top left corner.
        var centers = grid.Object.Children.Select(cell => (RectTransform)cell.Transform).Select(rect =>
            rect.Rect.Center + new Vector2(rect.LocalPosition.X, rect.LocalPosition.Y) + new Vector2(215, -215));
        Assert.Equal(expected, string.Join(" ", centers.Select(center => $"{center.X:0},{-center.Y:0}")));
    }

    [Fact]
    public void Content_element_grows_with_its_content_up_to_max_size()
    {
        var content = new LayoutOverride { Width = 50 };
        var bubble = new Image()
            .With(new ContentLayoutElement { maxSize = new Vector2(200, 80), preferredSize = new Vector2(70, -1) });
        Show(new Row().Has(bubble)).Transform.Size = new Vector2(500);
        host.Step();
        // With no content set, the width is the preferred 70, while the height, whose preferred
        // value is -1, ends at the maximum of 80.
        Assert.Equal(new Vector2(70, 80), bubble.Size);
        bubble.GetComponent<ContentLayoutElement>()!.content = new Image().With(content);
        // Content of 50 yields 50 and not the preferred 70, so content takes precedence; 999 is
        // cut to the maximum of 200.
        foreach (var (contentWidth, width) in new[] { (50, 50), (150, 150), (999, 200) })
        {
            content.Width = contentWidth;
            host.Step(2);
            Assert.Equal(width, bubble.Size.X);
        }
    }

    [Fact]
    public void Grayscale_does_not_affect_other_images_that_share_the_material()
    {
        var shared = new Material("shared");
        var (inside, outside) = (new Image { Material = shared }, new Image { Material = shared });
        var grey = new GrayScaleComponent();
        Show(new Control().Has(new Control().With(grey).Has(inside), outside));
        // The third pass proves that the effect can be applied again after a reset. A value
        // written into the shared material itself would show up in the outside image.
        foreach (var isGrey in new[] { true, false, true })
        {
            if (isGrey) grey.SetGrayscale();
            else grey.SetDefaultMaterial();
            Assert.Equal((isGrey ? 1f : 0f, 0f),
                (inside.Material![Tint.DesaturationKey], outside.Material![Tint.DesaturationKey]));
        }
    }

    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10000, "10k")]
    [InlineData(12345, "12.35k")]
    [InlineData(999999, "1000k")]
    public void Large_numbers_are_abbreviated_to_thousands(int number, string text)
    {
        // The expected "12.35k" needs a point as decimal separator, which other cultures may
        // replace.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(text, number.FormatInt());
    }

    [Fact]
    public void Composite_graphic_fades_its_targets_but_not_itself()
    {
        var composite = new CompositeGraphic { autoFill = true };
        var image = new Image();
        var red = new Color(1, 0, 0);
        composite.autoFillParent = composite.Has(image).Object;
        // Held as the base type, because callers that know just Graphic must also reach the
        // targets.
        Graphic graphic = Show(composite);
        graphic.CrossFadeColor(Color.Black, 1, ignoreTimeScale: true, useAlpha: true);
        // This fade has to replace the slower one to black, or the image would not end in pure
        // red. With useAlpha off, the target's alpha of 0 is ignored and the image stays opaque.
        graphic.CrossFadeColor(red.WithAlpha(0), 0.1f, ignoreTimeScale: true, useAlpha: false);
        host.Step(30);
        Assert.Equal((red, Color.White), (image.Color, composite.Color));
    }
}
