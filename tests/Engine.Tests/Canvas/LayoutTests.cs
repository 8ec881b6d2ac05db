/*
 * Checks how canvases scale to the window, how rectangles follow their anchors, and how rows,
 * columns and grids share out space. A test builds a small tree under Page, changes the window or
 * a size, runs the layout through Host.Step or RebuildLayoutNow where groups are involved, and
 * compares sizes and screen positions worked out by hand. Screen positions grow downwards in y,
 * while local and world positions grow upwards, which explains the changing signs.
 */
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Engine.Tests.Canvas;

public sealed class LayoutTests : CanvasTest
{
    /// <summary>
    /// The scale is the smaller of width / 1080 and height / 1920. For 1200 by 1080 that is 0.5625,
    /// so the page is 607.5 wide and (1200 - 607.5) / 2 = 296.25 remain at the left.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 0, 0, 1)]
    [InlineData(1200, 1080, 296.25f, 0, 0.5625f)] // The page is 607.5 pixels wide and centred.
    [InlineData(540, 1920, 0, 480, 0.5f)] // Tall window: margins above and below.
    public void Page_is_scaled_to_fit_and_centred_in_any_window(int width, int height, float left, float top, float scale)
    {
        var inner = new Box(100, 200, 300, 400);
        var corner = new Box { Transform = { AnchorsToWindow = true } };
        Page.Has(inner, corner);
        Resize(width, height);

        var rect = inner.Transform;
        AssertNear(new Vector2(left, top) + new Vector2(100, 200) * scale, rect.ToScreen(Vector2.Zero));
        AssertNear(Vector2.Zero, corner.Transform.ToScreen(Vector2.Zero));

        // Conversions between pixels, local space, page and world agree.
        var pixel = new Vector2(width / 2f, height / 2f) + new Vector2(-340, -660) * scale;
        // The pixel is page point (540 - 340, 960 - 660) = (200, 300). Seen from the top left
        // corner of inner at (100, 200), that is 100 to the right and 100 down. The page itself
        // measures from its centre, and 100 page units make one world unit.
        AssertNear(new Vector2(100, -100), rect.FromScreen(pixel));
        AssertNear(new Vector2(-340, 660), Page.Transform.FromScreen(pixel));
        var world = rect.ToWorld(new Vector3(100, -100, 0));
        AssertNear(new Vector2(-3.4f, 6.6f), new Vector2(world.X, world.Y));
        AssertNear(pixel, Host.Canvases.ToScreen(world));
        Assert.Equal(rect.ContainsScreenPoint(pixel), Host.Canvases.HitTestAt(pixel) == inner.Object);
    }

    [Fact]
    public void A_wide_window_has_a_page_of_its_own_and_rearranges_the_parts()
    {
        var calls = new List<bool>();
        var hidden = new Box(0, 0, 100, 100).Inactive();
        Host.Log.PrintToConsole = false;
        // The throwing part comes first, so the others are reached only if its exception is
        // contained. The third part starts inactive and must still be told, or it could never show
        // itself.
        Page.Has(new Box(0, 0, 100, 100).With(new WideArrangement(_ => throw new InvalidOperationException("One part fails."))),
            new Box(0, 0, 100, 100).With(new WideArrangement(calls.Add)),
            hidden.With(new WideArrangement(hidden.Object.SetActive)));
        Resize(1366, 768);
        AssertNear(CanvasList.WidePageSize, Page.Transform.Size);
        Assert.True(hidden.IsActive);
        Resize(1080, 1920);
        AssertNear(CanvasList.PageSize, Page.Transform.Size);
        // One call per change of the page: true for the wide window, false on the way back.
        Assert.Equal([true, false], calls);
        Assert.False(hidden.IsActive);
    }

    [Fact]
    public void Canvases_with_different_reference_sizes_share_world_space()
    {
        var other = Host.Scenes.Active.Add(new CanvasRoot { ReferenceSize = new Vector2(500, 500) });
        var box = new Box(0, 0, 500, 500);
        other.Has(box);
        Resize(1600, 900);
        // The scale is 900 / 500 = 1.8, so the canvas is 900 pixels wide and (1600 - 900) / 2 =
        // 350 remain at the left.
        AssertNear(new Vector2(350, 0), box.Transform.ToScreen(Vector2.Zero));
        AssertNear(new Vector2(350, 0), Host.Canvases.ToScreen(box.Transform.Position));
    }

    [Fact]
    public void Rectangle_follows_its_anchors_when_the_parent_resizes()
    {
        var parent = new Box(0, 0, 400, 200);
        var child = new Control
        {
            Transform = { AnchorMin = new(0.5f, 0), AnchorMax = new(1, 1), OffsetMin = new(10, 20), OffsetMax = new(-30, -40) },
        };
        Page.Has(parent.Has(child));
        // The anchors span x 200 to 400 of the parent. The offsets cut 10 at the left and 30 at
        // the right, which leaves 160; in height 200 - 20 - 40 leaves 140.
        Assert.Equal(new Vector2(160, 140), child.Size);
        AssertNear(new Vector2(210, 40), child.Transform.ToScreen(new Vector2(-80, 70)));
        parent.Transform.Size = new Vector2(800, 200);
        Assert.Equal(new Vector2(360, 140), child.Size);
        AssertNear(new Vector2(410, 40), child.Transform.ToScreen(new Vector2(-180, 70)));

        var worldPosition = child.Transform.Position;
        // SetParent keeps the world position unless told otherwise, although the anchors now refer
        // to another parent.
        child.Object.SetParent(Page.Object);
        AssertNear(new Vector2(worldPosition.X, worldPosition.Y),
            new Vector2(child.Transform.Position.X, child.Transform.Position.Y));
    }

    [Fact]
    public void Objects_parented_to_a_canvas_get_a_rect_transform()
    {
        var inner = new Control().Inset(10);
        var screen = new SceneObject("Screen").Has(new MeasureCounter());
        screen.Has(new MeasureCounter().At(0, 50, 0).Has(inner));
        // Without a canvas there is no parent size to fill, so the inset of 10 on both sides gives
        // -20. Under the page it gives 1080 - 20 and 1920 - 20.
        Assert.Equal(new Vector2(-20), inner.Size);
        Assert.Equal(50, inner.Transform.Position.Y);
        screen.SetParent(Page.Object, keepWorld: false);
        Assert.Equal(new Vector2(1060, 1900), inner.Size);
        AssertNear(new Vector2(540, 910), inner.Transform.ToScreen(Vector2.Zero));
    }

    [Fact]
    public void RebuildLayoutNow_applies_minimum_preferred_and_flexible_sizes()
    {
        var fixedSize = new Box(width: 100, height: 50);
        var preferred = new Box().With(new LayoutOverride { MinWidth = 50, Width = 150, Height = 80 });
        var flexible = new Box().With(new LayoutOverride { FlexibleWidth = 1, Height = 20 });
        var row = new Row { Spacing = 10, Padding = 20 }.Has(fixedSize, preferred, flexible);
        var column = new Column { StretchesChildren = true }.With(new ContentFitter { Height = true }).Has(row);
        Page.Has(new Box(0, 0, 500, 1000).Has(column));

        column.Transform.RebuildLayoutNow();
        // Of 500 units, 40 go to padding and 20 to the two gaps. The first two children take 100
        // and 150 of the remaining 440, and the flexible one gets 190. The tallest child and the
        // padding make the height, 80 + 40 = 120.
        Assert.Equal([100, 150, 190], new[] { fixedSize, preferred, flexible }.Select(child => child.Size.X));
        Assert.Equal((500, 120), (row.Size.X, column.Size.Y));
        AssertNear(new Vector2(20, 35 + 440), fixedSize.Transform.ToScreen(Vector2.Zero)); // Centred in row and parent.

        // When space is short, children shrink towards their minimum size.
        column.Transform.SizeDelta = column.Transform.SizeDelta with { X = -250 };
        flexible.Object.Destroy();
        row.Transform.RebuildLayoutNow();
        // The column is now 250 wide, and 250 - 40 - 10 leaves 200 for two children. Only one gap
        // counts, so the destroyed child has already left the layout and keeps its old width of
        // 190.
        Assert.Equal([100, 100], new[] { fixedSize, preferred }.Select(child => child.Size.X));
        Assert.Equal(190, flexible.Size.X);
    }

    [Fact]
    public void Flexible_children_grow_and_shrink_with_their_row()
    {
        Box plain = new(), heavy = new Box().With(new LayoutOverride { FlexibleWidth = 2 });
        var row = new Row { ExpandsChildren = true, StretchesChildren = true }.Pinned(0, 0);
        Page.Has(row.Has(plain, heavy));
        foreach (var width in new[] { 600, 900, 300 })
        {
            row.Transform.Size = new Vector2(width, width);
            Host.Step();
            // ExpandsChildren gives the plain box a share of 1 beside the 2 of the heavy one, so
            // 600 splits into 200 and 400. The last width is the smallest, to prove that children
            // also shrink.
            Assert.Equal((new Vector2(width / 3, width), new Vector2(width / 3 * 2, width)), (plain.Size, heavy.Size));
        }
    }

    [Fact]
    public void Grid_computes_its_row_count_from_its_final_width()
    {
        var grid = new Grid { CellSize = new(100, 60), Spacing = new(10), Alignment = new(0, 1) }
            .With(new ContentFitter { Height = true });
        for (var i = 0; i < 7; i++) grid.Has(new Box());
        Page.Has(new Box(0, 0, 700, 900).Has(
            new Row().Has(
                new Box(width: 370).With(new LayoutOverride { Width = 370 }),
                new Column { StretchesChildren = true }.With(new LayoutOverride { FlexibleWidth = 1 }).Has(grid))));
        Host.Step();
        // The column gets 700 - 370 = 330, which holds 3 cells of 100 with gaps of 10. Seven
        // children need 3 rows, 3 * 60 + 2 * 10 = 200 high. Child 5 is in the third column of the
        // second row, at 2 * 110 and -70.
        Assert.Equal(new Vector2(330, 200), grid.Size);
        AssertNear(new Vector2(220, -70), grid.Object.Children[5].GetComponent<Box>()!.Transform.AnchoredPosition);

        grid.Object.Children[0].SetActive(false);
        Host.Step();
        Assert.Equal(130, grid.Size.Y);
    }

    [Fact]
    public void Unchanged_screen_is_not_rebuilt_and_does_not_allocate()
    {
        var counter = new MeasureCounter();
        for (var i = 0; i < 30; i++)
            Page.Has(new Row().Has(new Button().Has(new Box()),
                new Column().Has(new Box(), new Box(), new ScrollView().Has(new Column()))));
        Page.Has(new Row().Has(new Box().With(counter)));
        // The first steps let the layout settle, so that the count and the allocations afterwards
        // belong to an unchanged screen.
        Host.Step(5);
        var calls = counter.Calls;
        Assert.InRange(Allocations.BytesPerSecond(Host), 0, 60);
        Assert.Equal(calls, counter.Calls);
    }

    /// <summary>
    /// Reports a fixed size of 10 by 10 and counts how often the layout asks, once per axis, which
    /// reveals a needless rebuild.
    /// </summary>
    private sealed class MeasureCounter : Component, ILayoutElement
    {
        public int Calls;

        public LayoutSize GetLayoutSize(Axis axis)
        {
            Calls++;
            return new LayoutSize(10, 10);
        }
    }
}
