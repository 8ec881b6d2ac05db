/*
 * Checks the order and timing of component callbacks, together with activation, destruction,
 * subscriptions, pooling and transforms. xUnit creates a new instance of the class per test, so
 * each test has its own host and call list. Create puts CallbackRecorder components into the scene
 * that write to that shared list, and TakeCalls returns and empties it, so each assertion sees
 * what happened since the last one. The WhenEnabled, WhenDisabled and WhenUpdated hooks let a test
 * make changes in the middle of a callback.
 */
using System.Reactive.Disposables;

namespace Skirmish.Engine.Tests.Scenes;

public sealed class LifeCycleTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(LifeCycleTests).Assembly] });
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    private CallbackRecorder Create(string name, SceneObject? parent = null)
    {
        // Calls and Name must be set before the component enters the scene, because its created
        // and enabled callbacks run at once.
        var recorder = new CallbackRecorder { Calls = calls, Name = name };
        if (parent == null) host.Scenes.Active.Add(recorder);
        else recorder.Named(name).Object.SetParent(parent);
        return recorder;
    }

    private string TakeCalls()
    {
        var text = string.Join(" ", calls);
        calls.Clear();
        return text;
    }

    [Fact]
    public void Life_cycle_callbacks_run_in_order()
    {
        var a = Create("a");
        Assert.Equal("a.created a.enabled", TakeCalls());
        host.Step();
        Assert.Equal("a.started a.frame a.late", TakeCalls());
        host.Step(); // 2/60 s: the first fixed step is due.
        Assert.Equal("a.fixed a.frame a.late", TakeCalls());
        a.Object.Destroy();
        // Destroy only marks the object: it stays alive and active, and gets one more full frame
        // before it is disabled and destroyed.
        Assert.True(a.IsAlive() && a.IsActive);
        host.Step();
        Assert.Equal("a.fixed a.frame a.late a.disabled a.destroyed", TakeCalls());
        Assert.False(a.IsAlive() || a.Object.IsAlive());
        Assert.True(a.DestroyToken.IsCancellationRequested);
    }

    [Fact]
    public void Reading_the_object_of_an_unattached_behaviour_does_not_create_one()
    {
        var behaviour = new CallbackRecorder();
        Assert.Throws<InvalidOperationException>(() => behaviour.Object);
        var owner = Create("owner").Has(behaviour);
        Assert.Same(owner.Object, behaviour.Object);
    }

    [Fact]
    public void Component_is_enabled_only_if_its_flag_object_and_ancestors_are()
    {
        var parent = Create("p");
        var child = Create("c", parent.Object);
        var inactive = Create("x", parent.Object);
        // This object is off by its own flag, so switching the parent must not produce any
        // callback for it.
        inactive.Object.SetActive(false);
        TakeCalls();

        parent.Object.SetActive(false);
        Assert.Equal("p.disabled c.disabled", TakeCalls());
        // The child is already inactive through its parent, so clearing its flag is silent, and
        // activating the parent then leaves it disabled.
        child.IsEnabled = false;
        parent.Object.SetActive(true);
        Assert.Equal("p.enabled", TakeCalls());
        child.IsEnabled = true;
        inactive.Object.SetActive(true);
        Assert.Equal("c.enabled x.enabled", TakeCalls());
    }

    [Fact]
    public void Nested_activation_change_is_deferred_until_the_first_has_finished()
    {
        var parent = Create("p");
        var child = Create("c", parent.Object);
        parent.Object.SetActive(false);
        var unrelated = Create("e");
        unrelated.Object.SetActive(false);
        TakeCalls();

        parent.WhenEnabled = () =>
        {
            // The child is still waiting for its part of the parent's activation. That is
            // completed first, so it gets enabled and then disabled instead of being skipped.
            child.Object.SetActive(false);
            // This object is outside the tree being activated, so its callback runs immediately.
            // The same holds for the new child created below.
            unrelated.Object.SetActive(true);
            Create("new", parent.Object);
        };
        parent.Object.SetActive(true);
        Assert.Equal("p.enabled e.enabled new.created new.enabled c.enabled c.disabled", TakeCalls());
    }

    [Fact]
    public void Child_reparented_during_activation_follows_its_new_parent()
    {
        var parent = Create("p");
        var child = Create("c", parent.Object);
        var other = Create("o");
        parent.Object.SetActive(false);
        TakeCalls();

        parent.WhenEnabled = () =>
        {
            // The child has not been enabled yet when it moves. It therefore sees nothing of the
            // new parent's switch off and on, and is enabled once, at the end.
            child.Object.SetParent(other.Object);
            other.Object.SetActive(false);
            other.Object.SetActive(true);
        };
        parent.Object.SetActive(true);
        Assert.Equal("p.enabled o.disabled o.enabled c.enabled", TakeCalls());
    }

    [Fact]
    public void Tree_can_be_modified_while_iterating_search_results()
    {
        var parent = Create("p");
        for (var i = 0; i < 3; i++) Create($"{i}", parent.Object);
        // Each pass removes a child from the list being searched, so the results must not depend
        // on the live list of children.
        foreach (var found in parent.Object.FindAllInChildren<CallbackRecorder>()) found.Object.SetParent(null);
        Assert.Empty(parent.Object.Children);

        var destroyed = Create("gone", parent.Object).Object;
        destroyed.DestroyNow();
        // Setting an index on a destroyed object must not put it back among the children.
        destroyed.SiblingIndex = 0;
        Assert.Empty(parent.Object.Children);
    }

    [Fact]
    public void Callbacks_can_destroy_and_create_objects()
    {
        var first = Create("a");
        var second = Create("b");
        host.Step();
        TakeCalls();

        first.WhenUpdated = () =>
        {
            // b is destroyed before its turn in this frame, so it gets no frame callback; a
            // destroys itself and gets no late callback.
            second.Object.DestroyNow();
            first.Object.DestroyNow();
            Create("c");
        };
        host.Step();
        Assert.Equal("a.fixed b.fixed a.frame b.disabled b.destroyed a.disabled a.destroyed c.created c.enabled", TakeCalls());
        host.Step();
        // c was created in the middle of a frame, so it starts in the next one. It gets no fixed
        // callback there, because fixed steps come before the start.
        Assert.Equal("c.started c.frame c.late", TakeCalls());
    }

    [Fact]
    public void Exception_in_a_callback_is_logged_and_other_callbacks_still_run()
    {
        var errors = new List<LogEntry>();
        host.Log.PrintToConsole = false;
        host.Log.Written += errors.Add;
        var broken = Create("a");
        Create("b");
        broken.WhenUpdated = () => throw new InvalidOperationException("no fuel");
        host.Step();
        Assert.Contains("b.frame", TakeCalls());
        // The single entry is checked before the second exception below, which may add another to
        // the same list.
        Assert.Contains("no fuel", Assert.Single(errors).Text);

        var disposed = false;
        // Registered first, so that the throwing subscription comes before the one that must still
        // be disposed.
        Disposable.Create(() => throw new InvalidOperationException("no brakes")).UntilDestroyed(broken);
        Disposable.Create(() => disposed = true).UntilDestroyed(broken);
        broken.Object.DestroyNow();
        Assert.True(disposed);
    }

    [Fact]
    public void Subscriptions_are_disposed_on_disable_or_destroy()
    {
        var recorder = Create("a");
        var disposed = new List<string>();
        Disposable.Create(() => disposed.Add("disabled 1")).UntilDisabled(recorder);
        recorder.DisableToken.Register(() => disposed.Add("disabled 2"));
        Disposable.Create(() => disposed.Add("destroyed")).UntilDestroyed(recorder);
        recorder.Object.SetActive(false);
        Assert.Equal(["disabled 1", "disabled 2"], disposed);
        // The token read after the disable is a new one; the token registered above was cancelled.
        Assert.False(recorder.DisableToken.IsCancellationRequested);
        recorder.Object.DestroyNow();
        // The component is already destroyed, so there is nothing left to wait for and the
        // subscription is disposed at once.
        Disposable.Create(() => disposed.Add("too late")).UntilDisabled(recorder);
        // This component never enters a scene and gets no created callback, yet destroying its
        // object must still dispose what is tied to it.
        var neverCreated = new CallbackRecorder().Named("never created");
        Disposable.Create(() => disposed.Add("never created")).UntilDestroyed(neverCreated);
        neverCreated.Object.DestroyNow();
        Assert.Equal(["disabled 1", "disabled 2", "destroyed", "too late", "never created"], disposed);
    }

    [Fact]
    public void Pool_is_first_in_first_out_and_skips_unusable_instances()
    {
        var created = 0;
        var pool = new Pool<CallbackRecorder>(() => Create($"{created++}"));
        CallbackRecorder a = pool.Rent(), b = pool.Rent();
        TakeCalls();
        Assert.True(pool.Return(a));
        Assert.True(pool.Return(b));
        host.Log.PrintToConsole = false;
        // a is already in the pool. Accepting it twice would let two callers rent the same
        // instance.
        Assert.False(pool.Return(a));
        Assert.Equal("0.disabled 1.disabled", TakeCalls());
        // a was returned before b, so it comes out first.
        Assert.Same(a, pool.Rent());
        Assert.Equal("0.enabled", TakeCalls());

        // The pool must not hand out b while its disable callback is running.
        pool.Rent();
        CallbackRecorder? rentedInCallback = null;
        b.WhenDisabled = () => rentedInCallback = pool.Rent();
        pool.Return(b);
        Assert.NotSame(b, rentedInCallback);
        // Without this, the next return of b would rent from the callback again.
        b.WhenDisabled = null;
        Assert.Same(b, pool.Rent());

        // An instance that is pending destruction is neither rented nor accepted back.
        pool.Return(b);
        // b is already waiting in the pool when it is marked, so Rent has to check instances when
        // handing them out.
        b.Object.Destroy();
        Assert.NotSame(b, pool.Rent());
        a.Object.Destroy();
        Assert.False(pool.Return(a));
    }

    [Fact]
    public void Reparenting_keeps_the_world_or_local_pose()
    {
        var parent = new SceneObject("parent");
        host.Scenes.Active.Add(parent);
        parent.Transform.Position = new Vector3(1, 2, 3);
        parent.Transform.EulerAngles = new Vector3(0, 90, 0);
        parent.Transform.LocalScale = new Vector3(2);
        var child = new SceneObject("child");
        host.Scenes.Active.Add(child);
        child.Transform.Position = new Vector3(4, 0, 0);

        child.SetParent(parent);
        // The local values must change to keep the world pose: the offset (3, -2, -3), turned back
        // by 90° and halved, is (1.5, -1, 1.5), and the local scale becomes 0.5.
        AssertNear(new Vector3(4, 0, 0), child.Transform.Position);
        AssertNear(Vector3.One, child.Transform.Scale);
        // Without keepWorld the local values stay and the world pose jumps instead.
        child.SetParent(null, keepWorld: false);
        var local = child.Transform.LocalPosition;
        child.SetParent(parent, keepWorld: false);
        AssertNear(local, child.Transform.LocalPosition);

        parent.Transform.Position = Vector3.Zero;
        child.Transform.LocalPosition = Vector3.UnitZ;
        AssertNear(new Vector3(2, 0, 0), child.Transform.Position); // Yaw 90 rotates +z to +x.
    }

    [Theory]
    [InlineData(30, 180, 0, 0, -0.5f, -0.8660254f)] // The battle camera: looks down and towards -z.
    [InlineData(0, 270, 40, -1, 0, 0)]
    [InlineData(90, 45, 0, 0, -1, 0)]
    public void Angles_are_pitch_yaw_and_roll(float pitch, float yaw, float roll, float x, float y, float z)
    {
        var rotation = Rotations.FromEuler(new Vector3(pitch, yaw, roll));
        AssertNear(new Vector3(x, y, z), Vector3.Transform(Vector3.UnitZ, rotation));
        AssertNear(new Vector3(pitch, yaw, roll), Rotations.ToEuler(rotation), 0.1f);
        // Roll cannot be derived from a direction, so only the direction is compared here.
        AssertNear(new Vector3(x, y, z), Vector3.Transform(Vector3.UnitZ, Rotations.LookAlong(new Vector3(x, y, z))));
    }

    private static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-3f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"{expected} is not {actual}");
}

/// <summary>Records its life cycle callbacks.</summary>
internal sealed class CallbackRecorder : Component
{
    /// <summary>
    /// Create replaces this list with the shared one. The default lets a recorder made directly run
    /// its callbacks too.
    /// </summary>
    public List<string> Calls = [];
    public string Name = "";
    public Action? WhenEnabled, WhenDisabled, WhenUpdated;

    protected override void OnCreated() => Calls.Add($"{Name}.created");

    protected override void OnEnabled()
    {
        // Recorded before the hook runs, so calls caused by the hook appear after this one. The
        // other hooks follow the same order.
        Calls.Add($"{Name}.enabled");
        WhenEnabled?.Invoke();
    }

    protected override void OnStarted() => Calls.Add($"{Name}.started");
    protected override void OnFixedUpdate() => Calls.Add($"{Name}.fixed");

    protected override void OnUpdate()
    {
        Calls.Add($"{Name}.frame");
        WhenUpdated?.Invoke();
    }

    protected override void OnLateUpdate() => Calls.Add($"{Name}.late");

    protected override void OnDisabled()
    {
        Calls.Add($"{Name}.disabled");
        WhenDisabled?.Invoke();
    }

    protected override void OnDestroyed() => Calls.Add($"{Name}.destroyed");
}
