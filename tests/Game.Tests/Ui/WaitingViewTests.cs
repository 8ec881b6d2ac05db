/*
 * Checks how long the waiting view stays visible and what a caller gets from a wait that finishes,
 * times out, is cancelled or fails. The tests start waits, advance the host by steps and read the
 * view's newest state.
 */
using Skirmish.Game.Tests.App;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Waiting;

namespace Skirmish.Game.Tests.Ui;

public sealed class WaitingViewTests : JourneyTest
{
    public WaitingViewTests() => Start();

    /// <summary>
    /// Null means that there is no view or that it is inactive; otherwise the last entry of the
    /// history is the current state.
    /// </summary>
    private static StateRole? State =>
        WaitingView.Instance is { IsActive: true } view ? (StateRole)view.component.StateHistory[^1] : null;

    [Fact]
    public void View_stays_until_the_last_overlapping_wait_ends()
    {
        Assert.Null(State);
        var work = new TaskCompletionSource<int>();
        var delay = WaitingView.Show(2.5f);
        var result = work.Task.WithView();
        Host.Step(60 * 3);
        // The delay of 2.5 s is over, but the unfinished work alone keeps the view open.
        Assert.Equal((true, StateRole.Locked), (delay.IsCompletedSuccessfully, State));
        Host.Step(60 * 3);
        Assert.Equal(StateRole.Active, State);
        work.SetResult(7);
        Assert.Equal(7, Host.Run(() => result));
        Assert.Null(State);
    }

    [Fact]
    public void Timeout_and_cancellation_give_the_default_value_and_errors_reach_the_caller()
    {
        // With game time stopped, the wait can end only if its timeout does not depend on the time
        // scale.
        GameTime.Scale = 0;
        var endless = new TaskCompletionSource<bool>().Task.WithView();
        Host.Step(60 * 61);
        Assert.True(endless is { IsCompletedSuccessfully: true, Result: false });
        Assert.Equal(0, Host.Run(() => Task.FromCanceled<int>(new CancellationToken(true)).WithView()));
        Assert.Throws<IOException>(() => Host.Run(() => Task.FromException(new IOException()).WithView()));
        Assert.Null(State);
    }
}
