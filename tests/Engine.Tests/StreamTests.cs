/*
 * Checks how streams, reactive properties and awaitable tasks behave when handlers throw, change
 * values or go away. The tests subscribe or await first, then cause events by stepping the host,
 * publishing, clicking or setting a value, and compare what arrived and in which order. Exceptions
 * in frame-driven handlers end up in the errors list through the log, while those of a published
 * event go back to the publisher.
 */
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Tests;

public sealed class StreamTests : IDisposable
{
    private readonly Host host = new();
    /// <summary>
    /// Takes whatever the log writes, not just exceptions, so a stray entry also breaks the tests
    /// that count them.
    /// </summary>
    private readonly List<LogEntry> errors = [];

    public StreamTests()
    {
        host.Log.PrintToConsole = false;
        host.Log.Written += errors.Add;
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("back")]
    [InlineData("watch")]
    [InlineData("filtered frames")]
    [InlineData("filtered timer")]
    public void Throwing_handler_is_logged_and_stays_subscribed(string source)
    {
        // Each source fires once a frame in the loop below. Select turns the key event into a long
        // so that the branches share a type, Skip(1) drops the starting value that a watch reports
        // before any change, and Where puts an operator between the source and the handler that
        // throws.
        var stream = source switch
        {
            "back" => host.Keys.Back.Select(_ => 0L),
            "watch" => Frames.Watch(() => Frames.Count).Skip(1),
            "filtered frames" => Frames.Every.Where(_ => true),
            _ => GameTime.Every(1 / 60.0).Where(_ => true),
        };
        int failing = 0, later = 0;
        stream.Subscribe(_ => throw new InvalidOperationException($"call {++failing}"));
        // Subscribed after the failing handler, so its count shows that a throw does not cut off
        // those behind it.
        stream.Subscribe(_ => later++);
        for (var frame = 0; frame < 3; frame++)
        {
            host.Keys.Press(Key.Escape);
            host.Keys.Release(Key.Escape);
            host.Step();
        }
        Assert.Equal((3, 3, 3), (failing, later, errors.Count));
    }

    [Fact]
    public void Event_publisher_sees_the_exception_and_the_handler_stays_subscribed()
    {
        host.Broker.Receive<int>().Where(number => number > 0).Subscribe(_ => throw new InvalidOperationException());
        // No step is needed: Publish runs the handler before it returns and lets the exception
        // through. The second call throws again, which proves that the handler is still
        // subscribed.
        Assert.Throws<InvalidOperationException>(() => host.Broker.Publish(1));
        Assert.Throws<InvalidOperationException>(() => host.Broker.Publish(2));
    }

    [Fact]
    public void Watch_emits_changes_only_and_survives_a_throwing_getter()
    {
        var values = new List<long>();
        // Frame 1 throws, frame 2 gives 0 again and is not repeated, frames 3 to 5 give 1 and
        // frame 6 gives 2. The failed reading costs one log entry and no value.
        Frames.Watch(() => Frames.Count == 1 ? throw new InvalidOperationException() : Frames.Count / 3).Subscribe(values.Add);
        host.Step(6);
        Assert.Equal([0, 1, 2], values);
        Assert.Single(errors);
    }

    [Fact]
    public void Property_subscribers_end_on_the_value_set_during_delivery()
    {
        var power = new ReactiveProperty<int>(0);
        List<int> earlier = [], later = [];
        power.Subscribe(earlier.Add);
        // Sets the property again while 15 is being delivered. Setting an equal value must not
        // deliver, or this handler would call itself without end.
        power.Subscribe(value => power.Value = Math.Min(value, 10));
        power.Subscribe(later.Add);
        power.Value = 15;
        Assert.Equal([0, 15, 10], earlier);
        // 15 was out of date before its turn came, so this subscriber goes straight from 0 to 10.
        Assert.Equal([0, 10], later);
    }

    [Fact]
    public void Property_delivers_a_change_made_during_the_first_delivery()
    {
        var power = new ReactiveProperty<int>(0);
        var values = new List<int>();
        // The handler first runs inside Subscribe, with 0. The value it sets there must still
        // reach it, and setting 1 a second time changes nothing, which ends the chain.
        power.Subscribe(value =>
        {
            values.Add(value);
            power.Value = 1;
        });
        Assert.Equal([0, 1], values);
    }

    [Fact]
    public void Wait_for_a_click_resumes_inline_and_is_cancelled_when_the_button_is_destroyed()
    {
        var button = host.Scenes.Active.Add(new Button());
        var click = button.OnClick.WaitForValue();
        button.Click();
        // Checked without a step in between: the task is complete by the time Click returns.
        Assert.True(click.IsCompletedSuccessfully);

        click = button.OnClick.WaitForValue();
        button.Object.DestroyNow();
        Assert.True(click.IsCanceled);
        // Waiting on a button that is already destroyed gives a cancelled task at once instead of
        // one that stays open.
        Assert.True(button.OnClick.WaitForValue().IsCanceled);
    }

    [Theory]
    [InlineData("tween")]
    [InlineData("timeline")]
    [InlineData("failed task")]
    public void All_awaiters_of_a_shared_task_resume_inline_and_in_order(string source)
    {
        var tween = Tween.Wait(1);
        var timeline = host.Scenes.Active.Add(new Timeline(_ => Tween.Wait(1)));
        timeline.Play();
        var shared = new TaskCompletionSource<int>();
        var resumed = new List<int>();
        // Each call runs up to its await before the next begins, so the awaiters queue up in the
        // order 0, 1, 2.
        for (var i = 0; i < 3; i++) Await(i).Forget();

        // All three sources finish in each case, but Await listens to just one of them. With no
        // step before the assertion, the awaiters must resume inside these calls.
        tween.Complete();
        timeline.Stop();
        shared.SetException(new IOException());
        Assert.Equal([0, 1, 2], resumed);

        async Task Await(int index)
        {
            if (source == "failed task") await Assert.ThrowsAsync<IOException>(() => shared.Task.ForAwaiter());
            else await (source == "tween" ? tween.Completion : timeline.Completion);
            resumed.Add(index);
        }
    }
}
