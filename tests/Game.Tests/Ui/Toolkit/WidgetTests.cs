/*
 * Exercises a custom button through simulated fingers and checks how profiler counts are
 * shortened. The button test feeds pointer inputs to the host one step at a time. The button
 * writes each callback it receives into one list, so the assertions compare the order as well as
 * the number of calls.
 */
using Skirmish.Ui.Toolkit.Overlays;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui.Toolkit;

public sealed class WidgetTests : ToolkitTest
{
    private static readonly Vector2 inside = new(540, 960), outside = new(50, 50);

    [Fact]
    public void Custom_button_follows_a_slide_and_ignores_a_click_with_a_second_finger()
    {
        var button = Show(new RecordingButton().At(Box(200, 200)));
        button.Click += () => button.Calls.Add("click");
        var pointers = Host.Pointers;

        Play(() => pointers.Press(0, inside), () => pointers.Move(0, outside), () => pointers.Move(0, inside),
            () => pointers.Release(0));
        Assert.Equal(["push", "release", "push", "release", "handler", "click"], button.Calls);

        button.Calls.Clear();
        // Finger 1 is already down when finger 0 presses the button, so neither a push nor a click
        // is recorded, only the release.
        Play(() => pointers.Press(1, outside), () => pointers.Press(0, inside), () => pointers.Release(0));
        Assert.Equal(["release"], button.Calls);
    }

    /// <summary>
    /// 1000 is still written in full, and 1999 gives 1.0 k because the count is cut, not rounded.
    /// </summary>
    [Theory]
    [InlineData(null, "none")]
    [InlineData(1000L, "1000")]
    [InlineData(1999L, "1.0 k")]
    public void Profiler_counts_are_shortened_above_a_thousand(long? count, string expected) =>
        Assert.Equal(expected, ProfilerMonitor.FormatCount(count));

    private void Play(params Action[] inputs)
    {
        foreach (var input in inputs)
        {
            // Each input gets its own step, so the button can react before the next input arrives.
            input();
            Host.Step();
        }
    }

    private sealed class RecordingButton : CustomButton, ICustomButtonClickHandler
    {
        public List<string> Calls { get; } = [];

        public void ButtonClicked() => Calls.Add("handler");

        protected override void ButtonPushed() => Calls.Add("push");
        protected override void ButtonReleased() => Calls.Add("release");
    }
}
