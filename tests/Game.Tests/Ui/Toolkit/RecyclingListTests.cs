/*
 * Checks a recycling list by scrolling, jumping and resizing it and then asking which row lies at
 * a given height. Fill sets the number of rows and writes each index into its row, counting the
 * calls in setups; RowAt reads that text back by a hit test. Row i starts at 10 + 100 * i in the
 * content, so a scroll of 100 moves the list by one row. Where a result depends on layout or a
 * tween, the host is stepped before the check.
 */
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Ui.Toolkit.Scrolling.UpdatedScroller;

namespace Skirmish.Game.Tests.Ui.Toolkit;

/// <summary>Rows of 90 with gaps and paddings of 10, in a viewport of 500 at the top of the page.</summary>
public sealed class RecyclingListTests : ToolkitTest
{
    private readonly UpdatedScroller list;
    private int setups;

    public RecyclingListTests() => list = Show(RecyclingList(Top(250).Sized(1080, 500), spacing: 10).OfItems("List/Row"));

    [Fact]
    public void Wheel_jump_and_reload_show_the_right_rows_with_a_handful_of_views()
    {
        Fill(10_000);
        // Rows 0 to 4 fill the 500 units and one more is set up beyond them, which makes 6.
        Assert.Equal(("0", "4", 6), (RowAt(50), RowAt(450), setups));
        Host.Pointers.Move(0, new Vector2(500, 200));
        Host.Pointers.Scroll(-2);
        Host.Step();
        // The wheel moved the list by three rows, so three more setups suffice.
        Assert.Equal(("3", "7", 9), (RowAt(50), RowAt(450), setups));

        list.JumpToDataIndex(4321, scrollerOffset: 0.3f);
        // The offset of 0.3 * 500 puts the target at 150, where the gap before row 4321 begins;
        // the row itself starts at 160.
        Assert.Equal(("4320", null, "4321"), (RowAt(145), RowAt(155), RowAt(165)));
        list.ReloadData(list.NormalizedScrollPosition);
        Assert.Equal("4321", RowAt(165));
        list.JumpToDataIndex(9999);
        Host.Step(30);
        // The jump stops at the end of the content: the last row covers 400 to 490, above the
        // padding.
        Assert.Equal("9999", RowAt(480));
        Assert.InRange(list.Container.Object.Children.Count, 5, 7);
        Assert.True(list.scrollbar!.IsActive);

        Fill(2);
        Assert.Equal(("0", "1", null, false), (RowAt(50), RowAt(150), RowAt(250), list.scrollbar.IsActive));
        Fill(0);
        Assert.Empty(list.ActiveCellViews);
    }

    [Fact]
    public void Larger_viewport_gets_more_rows()
    {
        Fill(100);
        list.At(Top(500).Sized(1080, 1000));
        Host.Step();
        Assert.Equal("9", RowAt(950));
    }

    [Fact]
    public void First_visible_row_stays_when_the_list_turns_horizontal_and_back()
    {
        Fill(100);
        list.JumpToDataIndex(40);
        Host.Step();
        list.ChangeDirection(UpdatedScrollDirectionEnum.Horizontal);
        Host.Step();
        // Cells are now 100 apart across a width of 1080, so 11 of them, 40 to 50, are needed.
        Assert.Equal(Enumerable.Range(40, 11), list.ActiveCellViews.Select(row => row.DataIndex));
        Assert.Single(list.ActiveCellViews.Select(row => row.Transform.Position.Y).Distinct());

        list.ChangeDirection(UpdatedScrollDirectionEnum.Vertical);
        Host.Step();
        Assert.Equal(("40", "44"), (RowAt(50), RowAt(450)));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(20)]
    public void Looping_list_is_seamless_in_both_directions(int count)
    {
        list.loop = true;
        Fill(count);
        var first = int.Parse(RowAt(50)!);
        var travelled = 0;
        foreach (var step in Enumerable.Repeat(1, 70).Concat(Enumerable.Repeat(-1, 140)))
        {
            list.ScrollPosition += step * 100;
            travelled += step;
            Host.Step();
            // Adding 600, a multiple of 3 and of 20, keeps the left side of % positive while
            // travelled falls to -70. Height 5 lies in the gap between two rows.
            Assert.Equal(($"{(first + travelled + 600) % count}", null), (RowAt(15), RowAt(5)));
        }
    }

    [Theory]
    [InlineData(LoopJumpDirectionEnum.Closest, "18")]
    [InlineData(LoopJumpDirectionEnum.Up, "18")]
    [InlineData(LoopJumpDirectionEnum.Down, "8")]
    public void Loop_jump_takes_the_requested_way(LoopJumpDirectionEnum direction, string halfway)
    {
        list.loop = true;
        Fill(20);
        var calls = 0;
        // From 0 to 16 of 20 it is 16 rows down or 4 up, past the seam. Halfway lies row 8 or row
        // 18, and the closest way is up.
        list.JumpToDataIndex(16, tweenType: TweenType.Linear, tweenTime: 1, jumpComplete: () => calls++,
            loopJumpDirection: direction);
        Host.Step(30);
        Assert.Equal((halfway, 0), (RowAt(50), calls));
        Host.Step(40);
        Assert.Equal(("16", 1), (RowAt(50), calls));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void Later_jump_overrides_a_running_one_and_both_call_back(int laterIndex)
    {
        Fill(100);
        var calls = 0;
        list.JumpToDataIndex(50, tweenType: TweenType.Linear, tweenTime: 1, jumpComplete: () => calls++);
        list.JumpToDataIndex(laterIndex, jumpComplete: () => calls++);
        // Runs past the one second of the first jump, which would end on row 50 if it were still
        // active.
        Host.Step(70);
        Assert.Equal(($"{laterIndex}", 2), (RowAt(50), calls));
    }

    [Fact]
    public void Slowing_list_snaps_once_and_gets_its_inertia_back()
    {
        Fill(100);
        (list.snapping, list.snapVelocityThreshold, list.snapWatchOffset) = (true, 200, 0.1f);
        (list.snapTweenType, list.snapTweenTime) = (TweenType.EaseOutQuad, 0.2f);
        var snapped = new List<int>();
        // A cell that does not match the reported index is stored as -1, which the position check
        // below would not accept.
        list.scrollerSnapped += (_, _, dataIndex, cell) => snapped.Add(cell!.DataIndex == dataIndex ? dataIndex : -1);
        list.ScrollRect.Velocity = new Vector2(0, 1500);
        Host.Step(240);
        Assert.Equal(Assert.Single(snapped) * 100 + 10, list.ScrollPosition, 0.01f);
        Assert.True(list.ScrollRect.HasInertia);
    }

    [Fact]
    public void Every_curve_runs_from_zero_to_one()
    {
        foreach (var type in Enum.GetValues<TweenType>())
            foreach (var end in new[] { 0f, 1f })
            {
                Assert.Equal(end, Easing.Get(type)(end), 0.002f);
                Assert.Equal(end, Easing.GetJumpCurve(type)(end), 0.002f);
            }
        Assert.Equal((0.25f, 0.875f), (Easing.Get(TweenType.EaseInQuad)(0.5f), Easing.Get(TweenType.EaseOutCubic)(0.5f)));
    }

    private void Fill(int count)
    {
        list.GetComponent<ContainerView>()!.FillWithItems(count, (row, index) =>
        {
            row.SetText(TextRole.Name, index);
            setups++;
        });
        Host.Step();
    }

    /// <summary>
    /// Climbs from the control that is hit to its cell; null means a gap or no row at that height.
    /// </summary>
    private string? RowAt(float y) =>
        Host.Canvases.HitTestAt(new Vector2(500, y))?.FindInParents<UpdatedScrollerCeilView>()?.view.GetText(TextRole.Name).Value;

    private static class Templates
    {
        [Template("List/Row")]
        private static void Row(UpdatedScrollerCeilView cell) =>
            cell.AsCell(90).Has(new Button().At(Stretch()), Text().As(TextRole.Name));
    }
}
