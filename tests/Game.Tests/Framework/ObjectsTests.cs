/*
 * Exercises pools, transform helpers, subscriptions, timelines, a reactive dictionary, haptics and
 * log helpers against a fresh host per test. Callbacks append text to the shared events list, so
 * one comparison checks the number, content and order of calls. The pool tests clone a template
 * declared at the end of the file, whose Shell component records where it was when it became
 * enabled.
 */
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Reactive;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Tools;

namespace Skirmish.Game.Tests.Framework;

public sealed class ObjectsTests : IDisposable
{
    /// <summary>
    /// This assembly is passed in so that the host can find the template behind
    /// "Test/Shell.prefab".
    /// </summary>
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(ObjectsTests).Assembly] });
    private readonly List<string> events = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Pool_positions_an_instance_before_enabling_it()
    {
        var template = host.Assets.Get<Shell>("Test/Shell.prefab");
        var idle = host.Scenes.Active.Add(new SceneObject("idle"));
        var pool = new UniversalObjectsPool<Shell>(template, idle, 2);
        // The count of 2 makes the constructor create two inactive instances under the idle
        // object.
        Assert.Equal([false, false], idle.Children.Select(child => child.IsActiveSelf));
        pool.SetTransform(new Vector3(1, 2, 3), new Vector3(0, 90, 0));
        var first = pool.Rent();
        // Shell stores its position in OnEnabled, so a pool that enabled first and moved
        // afterwards would fail here.
        Assert.Equal(new Vector3(1, 2, 3), first.PositionWhenEnabled);
        Assert.Equal(90, first.Transform.EulerAngles.Y, 0.01f);
        // The second rent takes the last prewarmed instance, which stays under idle. The third
        // finds the pool empty and gets a new instance without a parent.
        Assert.Same(idle, pool.Rent().Object.Parent);
        Assert.Null(pool.Rent().Object.Parent);
        pool.Dispose();
        Assert.Throws<ObjectDisposedException>(pool.Rent);
        // Disposing the pool leaves an instance that is still rented alone.
        Assert.True(first.IsAlive());
    }

    [Fact]
    public void Action_pool_invokes_callbacks_also_while_prewarming()
    {
        var pool = new ActionObjectPool<Shell>(host.Assets.Get<Shell>("Test/Shell.prefab"), null, 2,
            shell => events.Add($"rent {shell.IsActive}"), shell => events.Add($"return {shell.IsActive}"));
        // Prewarming rents both instances before it returns either, otherwise the two kinds of
        // event would alternate. A new instance is already active in the rent callback, and a
        // returned one is already inactive in the return callback.
        Assert.Equal(["rent True", "rent True", "return False", "return False"], events);
        events.Clear();
        pool.Return(pool.Rent());
        // A reused instance is still inactive when the rent callback runs, unlike a newly created
        // one.
        Assert.Equal(["rent False", "return False"], events);
    }

    [Fact]
    public void Pools_service_keeps_the_first_pool_of_an_id_and_rejects_wrong_requests()
    {
        var service = new ObjectPoolsService();
        service.Register("shell", new UniversalObjectsPool<Shell>(host.Assets.Get<Shell>("Test/Shell.prefab"), 0));
        // The id is taken, so this pool is ignored; renting a Shell below would fail if it had
        // replaced the first.
        service.Register("shell", new UniversalObjectsPool<HapticBehaviour>(null!, 0));
        var shell = service.Rent<Shell>("shell");
        service.Return("shell", shell);
        Assert.Contains("is not of type",
            Assert.Throws<InvalidCastException>(() => service.Rent<HapticBehaviour>("shell")).Message);
        Assert.Throws<KeyNotFoundException>(() => service.Rent<Shell>("mine"));
        // With nothing to prewarm, the constructor accepts a null template, and the error appears
        // at the first rent.
        Assert.Contains("Init before rent",
            Assert.Throws<NullReferenceException>(new UniversalObjectsPool<Shell>(null!, 0).Rent).Message);
    }

    [Fact]
    public void Pools_service_accepts_returns_again_once_a_disposed_id_is_registered_again()
    {
        var template = host.Assets.Get<Shell>("Test/Shell.prefab");
        var service = new ObjectPoolsService();
        service.Register("shell", new UniversalObjectsPool<Shell>(template, 0));
        var orphan = service.Rent<Shell>("shell");
        service.Dispose();
        // After Dispose the service still knows the id and accepts the late return without an
        // exception, whereas an id that was never registered throws.
        service.Return("shell", orphan);
        Assert.Throws<KeyNotFoundException>(() => service.Return("unknown", orphan));

        service.Register("shell", new UniversalObjectsPool<Shell>(template, 0));
        var shell = service.Rent<Shell>("shell");
        service.Return("shell", shell);
        // Being inactive shows that the return reached the new pool and was not dropped as it is
        // after Dispose.
        Assert.False(shell.IsActive);
        Assert.Same(shell, service.Rent<Shell>("shell"));
    }

    [Fact]
    public void Children_can_be_shuffled_deactivated_and_cleared()
    {
        var parent = host.Scenes.Active.Add(new SceneObject("parent") { Layer = 5 }).Transform;
        // Each child gets its index as both name and x, so that names can be told apart from
        // places after the shuffle.
        for (var i = 0; i < 6; i++) parent.CreateChild($"{i}").Transform.SetX(i);
        Assert.Equal(5, parent.Object.FindChild("3")!.Layer);
        parent.ShuffleChild();
        // Shuffling changes which child holds a place, but the places themselves stay: read in
        // child order, x still runs from 0 to 5.
        Assert.Equal([0, 1, 2, 3, 4, 5], parent.GetChildren().Select(child => (int)child.Position.X));
        Assert.NotEqual("012345", string.Concat(parent.GetChildren().Select(child => child.Object.Name)));

        // SetActive skips the null between the two children, leaving 6 - 2 = 4 active;
        // SetActiveNotNull throws on null instead.
        BehaviourExtensions.SetActive(false, parent.Object.FindChild("1"), null, parent.Object.FindChild("2"));
        Assert.Equal(4, parent.CountActiveChildren());
        Assert.Throws<NullReferenceException>(() => BehaviourExtensions.SetActiveNotNull(false, null!, parent.Object));
        parent.Clear();
        // Clear defers the removal: the six children are still listed until the host steps.
        Assert.Equal(6, parent.Object.Children.Count);
        host.Step();
        Assert.Empty(parent.Object.Children);
    }

    [Fact]
    public void Transform_setters_work_per_axis()
    {
        var t = host.Scenes.Active.Add(new SceneObject()).Transform;
        t.LocalPosition = new Vector3(1, 2, 3);
        t.SetLocalXZ(5, 7);
        Assert.Equal(new Vector3(5, 2, 7), t.LocalPosition);
        t.SetScaleXYZ(-1, 2, -3);
        // Flipping negates x and z and leaves y, so (-1, 2, -3) becomes (1, 2, 3).
        t.FlipXZ();
        Assert.Equal(new Vector3(1, 2, 3), t.LocalScale);
        t.EulerAngles = new Vector3(10, 20, 30);
        // Unlike the position setter, this one also clears the other two axes: (10, 20, 30)
        // becomes (0, 90, 0). The comparison allows for rounding in the angles.
        t.SetRotationY(90);
        Assert.True(Vector3.Distance(new Vector3(0, 90, 0), t.EulerAngles) < 0.01f);
    }

    [Fact]
    public void Subscription_ends_on_disable_or_when_disposed_earlier()
    {
        var shell = host.Scenes.Active.Add(new Shell());
        var values = new ReactiveProperty<int>(0);
        var received = new List<string>();
        values.Subscribe(value => received.Add($"a{value}")).AddToDisable(shell);
        // AddToDisable returns a disposable, so the subscription can end before the disable. It
        // has received "b0" by then, because subscribing delivers the current value at once.
        values.Subscribe(value => received.Add($"b{value}")).AddToDisable(shell).Dispose();
        values.Value = 1;
        shell.Object.SetActive(false);
        // The shell is disabled by now, so "a2" must not appear.
        values.Value = 2;
        Assert.Equal(["a0", "b0", "a1"], received);
    }

    [Fact]
    public void SubscribeClicks_handles_all_buttons_until_disposed()
    {
        Button[] buttons = [new Button(), new Button()];
        foreach (var button in buttons) host.Scenes.Active.Add(button);
        var clicks = buttons.SubscribeClicks(_ => events.Add("click"));
        foreach (var button in buttons) button.Click();
        // One disposable covers both buttons; the click after it adds no event.
        clicks.Dispose();
        buttons[0].Click();
        Assert.Equal(["click", "click"], events);
    }

    [Fact]
    public void Cancelling_PlayAsync_leaves_the_timeline_playing()
    {
        var shell = host.Scenes.Active.Add(new Shell());
        var timeline = new Timeline(it => it.Transform.MoveTo(Vector3.One, 0.5f));
        shell.With(timeline);
        using var cancellation = new CancellationTokenSource();
        // Both tasks wait for the same timeline, but just the second can be cancelled.
        var (wait, cancelledWait) = (timeline.PlayAsync(), timeline.PlayAsync(cancellation.Token));
        host.Step(10);
        cancellation.Cancel();
        // Ten frames are too short for the half-second move. The cancelled wait counts as
        // completed successfully, so awaiting it does not throw.
        Assert.Equal((false, true), (wait.IsCompleted, cancelledWait.IsCompletedSuccessfully));
        Assert.True(timeline.IsPlaying);
        host.Run(() => wait, maxFrames: 40);
        Assert.Equal(Vector3.One, shell.Transform.Position);
        // A null timeline yields a finished task, so callers need no null check.
        Assert.True(((Timeline?)null).PlayAsync().IsCompletedSuccessfully);
    }

    [Fact]
    public void RxDictionary_notifies_only_for_changed_values()
    {
        var levels = new RxDictionary<string, int> { ["tank"] = 1 };
        levels.ValueUpdated += (key, value) => events.Add($"{key} {value}");
        levels.Subscribe("tank", value => events.Add($"{value}"), callImmediately: true);
        levels.Subscribe("tank", OnChanged);
        levels["tank"] = 1;
        levels["tank"] = 2;
        // Writing 1 over 1 is silent. For 2, the key's subscribers run first, in the order they
        // subscribed, and ValueUpdated comes last.
        Assert.Equal(["1", "2", "plain", "tank 2"], events);
        events.Clear();

        levels.Unsubscribe("tank", OnChanged);
        // Until Release, writes are held back: they raise no events, and a new key cannot be read
        // yet.
        levels.Retain();
        levels["tank"] = 3;
        levels["tank"] = 2;
        levels["jeep"] = 4;
        levels["jeep"] = 5;
        Assert.False(levels.TryGetValue("jeep", out _));
        levels.Release();
        // Release compares the final values with those before Retain. The tank went from 2 to 3
        // and back, so it is silent, and the jeep reports 5 but not 4.
        Assert.Equal(["jeep 5"], events);
        Assert.True(levels.Remove("tank"));
        Assert.False(levels.Remove("tank"));
        // Removing a key reports the default value 0 to both kinds of listener; the second, failed
        // removal reports nothing.
        Assert.Equal(["jeep 5", "0", "tank 0"], events);

        // Delegates made from the same local function compare equal, which lets Unsubscribe find
        // this one.
        void OnChanged() => events.Add("plain");
    }

    [Fact]
    public void Haptics_play_only_while_the_setting_is_on()
    {
        var setting = new ReactiveProperty<bool>(false);
        using var observer = new HapticsObserver(setting);
        HapticFeedback.Played.Subscribe(preset => events.Add($"{preset}"));
        // The behaviour plays when it is enabled. Adding it falls in the time the setting is off,
        // so the one expected event comes from enabling it again below.
        var behaviour = host.Scenes.Active.Add(new HapticBehaviour { type = HapticPreset.Success });
        setting.Value = true;
        behaviour.Object.SetActive(false);
        behaviour.Object.SetActive(true);
        Assert.Equal(["Success"], events);
    }

    [Fact]
    public void LogPool_logs_a_message_only_once()
    {
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => events.Add($"{entry.Level} {entry.Text}");
        Assert.True(DebugTools.LogPool("odd"));
        // Both methods share one memory of texts, so a message already logged is refused even at
        // another level.
        Assert.False(DebugTools.LogErrorPool("odd"));
        // The tag comes from the type argument, Object, and not from the string that is passed.
        DebugTools.LogObjectType<object>("text", "held as its base");
        Assert.Equal(["Log odd", "Log [Object] held as its base"], events);
    }

    internal sealed class Shell : Component
    {
        public Vector3 PositionWhenEnabled;
        protected override void OnEnabled() => PositionWhenEnabled = Transform.Position;
    }
}

internal static class ObjectTemplates
{
    /// <summary>
    /// An empty body suffices, as the parameter alone puts a Shell on the template.
    /// </summary>
    [Template("Test/Shell.prefab")]
    private static void Shell(ObjectsTests.Shell _) { }
}
