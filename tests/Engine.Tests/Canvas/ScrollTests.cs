/*
 * Checks how scroll views turn drags, wheel steps and scrollbar input into content movement. Fill
 * puts rows of 100 units into a view 500 wide and 1000 high, so positions can be worked out from
 * the row count: 30 rows leave 2000 to scroll. A vertical offset of 0 is the top and grows towards
 * the end, while NormalizedPosition.Y runs the other way, from 1 at the top to 0 at the end. Drags
 * use a first move to start the drag and a later one to measure it.
 */
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Engine.Tests.Canvas;

public sealed class ScrollTests : CanvasTest
{
    /// <summary>
    /// The fitter gives the column the height of its rows, which is what makes it overflow the
    /// view.
    /// </summary>
    private readonly Column content = new Column { StretchesChildren = true }.With(new ContentFitter { Height = true });
    private readonly ScrollView view = new();
    private readonly List<int> clicked = [];

    /// <summary>
    /// Must run before any input: it attaches the view to the page and steps once so that the
    /// layout is known. Content added earlier stays above the rows.
    /// </summary>
    private void Fill(int rows)
    {
        for (var i = 0; i < rows; i++)
        {
            var row = new Button();
            var index = i;
            row.OnClick.Subscribe(_ => clicked.Add(index));
            content.Has(row.With(new LayoutOverride { Height = 100 }));
        }
        Page.Has(new Box(0, 0, 500, 1000).Has(view.Has(content)));
        Host.Step();
    }

    [Fact]
    public void Content_follows_a_drag_keeps_its_inertia_and_springs_back_from_the_ends()
    {
        Fill(30);
        Assert.Equal(new Vector2(0, 1), view.NormalizedPosition);
        var positions = new List<float>();
        view.Changed.Subscribe(position => positions.Add(position.Y));

        Press(250, 850);
        // This move only starts the drag. The content follows from 800 on, so the move to 500
        // gives an offset of 300 and not 350.
        Move(250, 800);
        Move(250, 500);
        Assert.Equal(300, content.Transform.AnchoredPosition.Y, 0.01f);
        Release();
        // The drag began on a row, but once the view has taken it over, the release no longer
        // clicks that row.
        Assert.Empty(clicked);
        Host.Step(10);
        var offsetAfterInertia = content.Transform.AnchoredPosition.Y;
        Assert.InRange(offsetAfterInertia, 320, 1000);
        Click(250, 50); // The press stops the inertia, and the click hits the row now under it.
        Assert.Equal([(int)(offsetAfterInertia + 50) / 100], clicked);
        Host.Step(10);
        Assert.Equal(offsetAfterInertia, content.Transform.AnchoredPosition.Y, 0.01f);

        view.NormalizedPosition = Vector2.Zero;
        Assert.Equal(2000, content.Transform.AnchoredPosition.Y, 0.01f);
        // Dragging 500 past the end would give 2500 without resistance. The content lags behind
        // the finger there and springs back to 2000 after the release.
        Press(250, 900);
        Move(250, 800);
        Move(250, 300);
        Assert.InRange(content.Transform.AnchoredPosition.Y, 2100, 2400);
        Release();
        Host.Step(60);
        Assert.Equal(2000, content.Transform.AnchoredPosition.Y, 0.5f);
        Assert.InRange(positions[^1], -0.001f, 0.001f);
        // Once the content is at rest, Changed must stay silent instead of firing every frame.
        var count = positions.Count;
        Host.Step(60);
        Assert.Equal(count, positions.Count);

        // A wheel step far beyond the top stops exactly at 0, with no overshoot to spring back
        // from.
        Host.Pointers.Scroll(100);
        Host.Step();
        Assert.Equal(0, content.Transform.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Latest_finger_keeps_dragging_when_an_earlier_one_is_released()
    {
        Fill(30);
        // Both fingers start a drag on the same view, and the second takes over. Releasing the
        // first must not end the drag, so 800 to 600 still moves the content by 200.
        for (var finger = 0; finger < 2; finger++)
        {
            Press(250, 850, finger);
            Move(250, 800, finger);
        }
        Release(0);
        var before = content.Transform.AnchoredPosition.Y;
        Move(250, 600, 1);
        Assert.Equal(before + 200, content.Transform.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Nested_scroll_views_take_drags_by_direction()
    {
        var inner = new ScrollView { IsHorizontal = true, IsVertical = false };
        var strip = new Box(0, 0, 2000, 100);
        content.Has(new Control().With(new LayoutOverride { Height = 300 }).Has(inner.Has(strip)));
        Fill(30);
        Press(400, 100);
        // 100 sideways against 10 down makes this a horizontal drag, so the inner view takes it
        // and the outer content stays at 0.
        Move(300, 110);
        Move(200, 110);
        Assert.Equal((-100, 0), (strip.Transform.AnchoredPosition.X, content.Transform.AnchoredPosition.Y));
        // Without this the strip would glide on after the release and the -100 expected below
        // would not hold.
        inner.HasInertia = false;
        Release();
        // This press is also inside the inner view, but the vertical move goes to the outer one.
        Press(400, 250);
        Move(400, 200);
        Move(400, 100);
        Assert.Equal((-100, 100), (strip.Transform.AnchoredPosition.X, content.Transform.AnchoredPosition.Y));
        Release();
        view.NormalizedPosition = Vector2.One;
        Press(250, 800);
        Move(350, 800); // No view here scrolls horizontally, so the vertical one gets the drag.
        Move(350, 700);
        Assert.Equal(100, content.Transform.AnchoredPosition.Y, 0.01f);
        Assert.Null(Host.Canvases.HitTestAt(new Vector2(700, 20))); // The strip extends to this point, but the view masks it.
    }

    [Fact]
    public void Scrollbar_follows_the_content_and_drags_it()
    {
        var bar = new Scrollbar { Handle = new Control() };
        Fill(40);
        view.Has(bar.Has(bar.Handle));
        (bar.Transform.AnchorMin, bar.Transform.AnchorMax) = (Vector2.UnitX, Vector2.One);
        // The bar is 40 wide, centred on the right edge of the view at x = 500, so x = 490 hits
        // it.
        bar.Transform.SizeDelta = new Vector2(40, 0);
        Host.Step();
        // 1000 of 4000 units are visible, so the handle takes a quarter of the bar, at its top.
        Assert.Equal((0.75f, 1), (bar.Handle.Transform.AnchorMin.Y, bar.Handle.Transform.AnchorMax.Y));

        // Grabbing the handle does not make it jump. Its movement counts from this press: 375 of
        // the 750 free pixels is half of the scroll range of 3000.
        Press(490, 100);
        Assert.Equal(0, view.Offset.Y, 0.1f);
        Move(490, 300);
        Move(490, 475);
        Assert.Equal(1500, view.Offset.Y, 0.1f);
        Release();
        // A press on the bar outside the handle brings the handle there at once, limited to the
        // end of the bar.
        Press(490, 990);
        Assert.Equal((0, 0.25f), (bar.Handle.Transform.AnchorMin.Y, bar.Handle.Transform.AnchorMax.Y));
    }
}
