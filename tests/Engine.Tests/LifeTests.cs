/*
 * Checks the life of components and scene objects: the order of their callbacks, switching on and
 * off, changes made inside callbacks, subscriptions, the pool and transforms. Make creates a
 * Teller, which writes its callbacks to the list it is given, and Taken returns that list as text
 * and empties it. A test thus makes objects, changes them or steps the host, and compares what was
 * heard since the last call of Taken. xUnit builds a new instance for each test, so the host and
 * the list are not shared between tests.
 */
namespace Skirmish.Engine.Tests;

public sealed class LifeTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(LifeTests).Assembly] });
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    private Teller Make(string name, SceneObject? parent = null)
    {
        // The name is set before the component enters a scene, because Created and Enabled are
        // called on entry and write it down.
        var teller = new Teller { Heard = heard, Name = name };
        if (parent == null) host.Scenes.Active.Add(teller);
        else teller.Named(name).Object.SetParent(parent);
        return teller;
    }

    /// <summary>
    /// Emptying the list makes a bare call useful as well: it drops what the preparation caused.
    /// </summary>
    private string Taken()
    {
        var text = string.Join(" ", heard);
        heard.Clear();
        return text;
    }

    [Fact]
    public void A_component_lives_from_creation_to_destruction_in_order()
    {
        // Created and Enabled come at once, but Started waits for the first step.
        var a = Make("a");
        Assert.Equal("a.created a.enabled", Taken());
        host.Step();
        Assert.Equal("a.started a.frame a.late", Taken());
        host.Step(); // 2/60 s: the first fixed step is due.
        Assert.Equal("a.fixed a.frame a.late", Taken());
        // Destroy only marks the object: it stays alive and active through one more whole frame
        // and ends after Late. DestroyNow, used further down, does not wait.
        a.Object.Destroy();
        Assert.True(a.IsAlive() && a.IsActive);
        host.Step();
        Assert.Equal("a.fixed a.frame a.late a.disabled a.destroyed", Taken());
        Assert.False(a.IsAlive() || a.Object.IsAlive());
        Assert.True(a.Token.IsCancellationRequested);
    }

    [Fact]
    public void Reading_the_object_of_an_unattached_behaviour_does_not_create_one()
    {
        var behaviour = new Teller();
        Assert.Throws<InvalidOperationException>(() => behaviour.Object);
        // Has attaches the behaviour to the owner's object and returns the owner.
        var owner = Make("owner").Has(behaviour);
        Assert.Same(owner.Object, behaviour.Object);
    }

    [Fact]
    public void Parents_wake_their_parts_and_each_switch_counts()
    {
        var parent = Make("p");
        var child = Make("c", parent.Object);
        var off = Make("x", parent.Object);
        off.Object.SetActive(false);
        Taken();

        parent.Object.SetActive(false);
        Assert.Equal("p.disabled c.disabled", Taken());
        // The component's own switch is changed while the parent is off, so nobody hears of it.
        // When the parent comes back, c stays silent for this switch and x for the one of its
        // object.
        child.IsEnabled = false;
        parent.Object.SetActive(true);
        Assert.Equal("p.enabled", Taken());
        child.IsEnabled = true;
        off.Object.SetActive(true);
        Assert.Equal("c.enabled x.enabled", Taken());
    }

    [Fact]
    public void A_change_inside_a_change_waits_until_all_have_heard_the_first()
    {
        var parent = Make("p");
        var child = Make("c", parent.Object);
        parent.Object.SetActive(false);
        var elsewhere = Make("e");
        elsewhere.Object.SetActive(false);
        Taken();

        // The hook runs while c still has to hear that its parent is on. Switching c off must wait
        // for that, so c hears enabled and then disabled. The others are not part of the outer
        // change and hear theirs immediately.
        parent.WhenEnabled = () =>
        {
            child.Object.SetActive(false);
            elsewhere.Object.SetActive(true);
            Make("new", parent.Object);
        };
        parent.Object.SetActive(true);
        Assert.Equal("p.enabled e.enabled new.created new.enabled c.enabled c.disabled", Taken());
    }

    [Fact]
    public void A_part_that_is_moved_inside_a_change_ends_up_as_its_new_parent_is()
    {
        var parent = Make("p");
        var child = Make("c", parent.Object);
        var other = Make("o");
        parent.Object.SetActive(false);
        Taken();

        // c has not yet heard that it is on when it moves. Its new parent goes off and on
        // meanwhile, but c only hears how things stand in the end: enabled, once.
        parent.WhenEnabled = () =>
        {
            child.Object.SetParent(other.Object);
            other.Object.SetActive(false);
            other.Object.SetActive(true);
        };
        parent.Object.SetActive(true);
        Assert.Equal("p.enabled o.disabled o.enabled c.enabled", Taken());
    }

    [Fact]
    public void What_was_found_may_be_taken_apart()
    {
        var parent = Make("p");
        for (var i = 0; i < 3; i++) Make($"{i}", parent.Object);
        // Detaching changes the children during the loop, so FindAll must not give a live view of
        // them.
        foreach (var part in parent.Object.FindAll<Teller>()) part.Object.SetParent(null);
        Assert.Empty(parent.Object.Children);

        var gone = Make("gone", parent.Object).Object;
        gone.DestroyNow();
        // Setting the place of a destroyed object must not bring it back among the children.
        gone.SiblingIndex = 0;
        Assert.Empty(parent.Object.Children);
    }

    [Fact]
    public void Callbacks_may_destroy_and_add_anything()
    {
        var first = Make("a");
        var second = Make("b");
        host.Step();
        Taken();

        // b is destroyed before its turn and gets no Frame, and a gets no Late after its own end.
        // c is created at once but must wait for the next step to start.
        first.WhenFrame = () =>
        {
            second.Object.DestroyNow();
            first.Object.DestroyNow();
            Make("c");
        };
        host.Step();
        Assert.Equal("a.fixed b.fixed a.frame b.disabled b.destroyed a.disabled a.destroyed c.created c.enabled", Taken());
        // A fixed step falls due in this third frame as well, but c has not started yet and does
        // not get it.
        host.Step();
        Assert.Equal("c.started c.frame c.late", Taken());
    }

    [Fact]
    public void An_error_in_a_callback_is_logged_and_stops_nobody()
    {
        var errors = new List<LogEntry>();
        host.Log.IsPrinted = false;
        host.Log.Written += errors.Add;
        var broken = Make("a");
        Make("b");
        broken.WhenFrame = () => throw new InvalidOperationException("no fuel");
        // The exception must neither leave Step nor keep b from its frame.
        host.Step();
        Assert.Contains("b.frame", Taken());
        Assert.Contains("no fuel", Assert.Single(errors).Text);

        var ended = false;
        // The first subscription throws when it is ended; the second must be ended all the same.
        System.Reactive.Disposables.Disposable.Create(() => throw new InvalidOperationException("no brakes")).UntilDestroyed(broken);
        System.Reactive.Disposables.Disposable.Create(() => ended = true).UntilDestroyed(broken);
        broken.Object.DestroyNow();
        Assert.True(ended);
    }

    [Fact]
    public void Subscriptions_end_with_their_component()
    {
        var teller = Make("a");
        var ended = new List<string>();
        System.Reactive.Disposables.Disposable.Create(() => ended.Add("disabled 1")).UntilDisabled(teller);
        teller.TokenUntilDisabled.Register(() => ended.Add("disabled 2"));
        System.Reactive.Disposables.Disposable.Create(() => ended.Add("destroyed")).UntilDestroyed(teller);
        teller.Object.SetActive(false);
        Assert.Equal(["disabled 1", "disabled 2"], ended);
        // After switching off, the property gives a fresh token, so that the next time the
        // component is on does not begin cancelled.
        Assert.False(teller.TokenUntilDisabled.IsCancellationRequested);
        teller.Object.DestroyNow();
        // The component is already destroyed, so the subscription ends right here instead of
        // waiting for a call that will not come.
        System.Reactive.Disposables.Disposable.Create(() => ended.Add("too late")).UntilDisabled(teller);
        // Has an object but was never in a scene; what hangs on it must end nevertheless.
        var unborn = new Teller().Named("unborn");
        System.Reactive.Disposables.Disposable.Create(() => ended.Add("unborn")).UntilDestroyed(unborn);
        unborn.Object.DestroyNow();
        Assert.Equal(["disabled 1", "disabled 2", "destroyed", "too late", "unborn"], ended);
    }

    [Fact]
    public void A_pool_hands_out_first_what_came_back_first()
    {
        var made = 0;
        // The number in the name tells how many were made before: a is "0" and b is "1".
        var pool = new Pool<Teller>(() => Make($"{made++}"));
        Teller a = pool.Rent(), b = pool.Rent();
        Taken();
        Assert.True(pool.Return(a));
        Assert.True(pool.Return(b));
        host.Log.IsPrinted = false;
        // a already lies in the pool. Taking it twice would hand one object to two renters, so the
        // second return is refused and switches nothing off.
        Assert.False(pool.Return(a));
        Assert.Equal("0.disabled 1.disabled", Taken());
        Assert.Same(a, pool.Rent());
        Assert.Equal("0.enabled", Taken());

        // While b hears that it is switched off, it must not come out again.
        pool.Rent();
        Teller? meanwhile = null;
        b.WhenDisabled = () => meanwhile = pool.Rent();
        pool.Return(b);
        Assert.NotSame(b, meanwhile);
        b.WhenDisabled = null;
        // b is available again once its return is complete.
        Assert.Same(b, pool.Rent());

        // What ends with this frame is no good to the next renter.
        pool.Return(b);
        b.Object.Destroy();
        Assert.NotSame(b, pool.Rent());
        a.Object.Destroy();
        // Here a is properly rented, but it is marked for destruction, so the pool does not take
        // it.
        Assert.False(pool.Return(a));
    }

    [Fact]
    public void Objects_keep_their_place_when_they_change_parents()
    {
        var parent = new SceneObject("parent");
        host.Scenes.Active.Add(parent);
        parent.Transform.Position = new Vector3(1, 2, 3);
        parent.Transform.Angles = new Vector3(0, 90, 0);
        parent.Transform.LocalScale = new Vector3(2);
        var child = new SceneObject("child");
        host.Scenes.Active.Add(child);
        child.Transform.Position = new Vector3(4, 0, 0);

        // Keeps the place in the world by default: under a parent of scale 2 the local scale must
        // become 0.5 for the world scale to stay 1.
        child.SetParent(parent);
        Near(new Vector3(4, 0, 0), child.Transform.Position);
        Near(Vector3.One, child.Transform.Scale);
        // Without keepWorld the local values stay as they are and the place in the world changes
        // instead.
        child.SetParent(null, keepWorld: false);
        var local = child.Transform.LocalPosition;
        child.SetParent(parent, keepWorld: false);
        Near(local, child.Transform.LocalPosition);

        parent.Transform.Position = Vector3.Zero;
        // One unit along the parent's z is 2 units in the world because of its scale.
        child.Transform.LocalPosition = Vector3.UnitZ;
        Near(new Vector3(2, 0, 0), child.Transform.Position); // Yaw 90 turns +z to +x.
    }

    [Theory]
    [InlineData(30, 180, 0, 0, -0.5f, -0.8660254f)] // The battle camera: looks to smaller z, and down.
    [InlineData(0, 270, 40, -1, 0, 0)]
    [InlineData(90, 45, 0, 0, -1, 0)]
    public void Angles_are_pitch_yaw_and_roll(float pitch, float yaw, float roll, float x, float y, float z)
    {
        // For pitch 30 and yaw 180 the forward axis +z gets y = -sin 30 = -0.5 and z = cos 30 *
        // cos 180 = -0.866.
        var rotation = Rotations.FromAngles(new Vector3(pitch, yaw, roll));
        Near(new Vector3(x, y, z), Vector3.Transform(Vector3.UnitZ, rotation));
        // Straight down, at pitch 90, yaw and roll turn about the same axis and many pairs fit; 45
        // and 0 must come back.
        Near(new Vector3(pitch, yaw, roll), Rotations.ToAngles(rotation), 0.1f);
        Near(new Vector3(x, y, z), Vector3.Transform(Vector3.UnitZ, Rotations.Look(new Vector3(x, y, z))));
    }

    /// <summary>
    /// Rounding makes exact equality useless, so a distance below the limit counts as equal.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual, float within = 1e-3f) =>
        Assert.True(Vector3.Distance(expected, actual) < within, $"{expected} is not {actual}");
}

/// Says what happens to it.
internal sealed class Teller : Component
{
    /// <summary>
    /// Starts with a list of its own, so a Teller made without Make can also write.
    /// </summary>
    public List<string> Heard = [];
    public string Name = "";
    /// <summary>
    /// Hooks are called after the line is written, so whatever they cause stands behind it in the
    /// list.
    /// </summary>
    public Action? WhenEnabled, WhenDisabled, WhenFrame;

    protected override void Created() => Heard.Add($"{Name}.created");

    protected override void Enabled()
    {
        Heard.Add($"{Name}.enabled");
        WhenEnabled?.Invoke();
    }

    protected override void Started() => Heard.Add($"{Name}.started");
    protected override void FixedStep() => Heard.Add($"{Name}.fixed");

    protected override void Frame()
    {
        Heard.Add($"{Name}.frame");
        WhenFrame?.Invoke();
    }

    protected override void Late() => Heard.Add($"{Name}.late");

    protected override void Disabled()
    {
        Heard.Add($"{Name}.disabled");
        WhenDisabled?.Invoke();
    }

    protected override void Destroyed() => Heard.Add($"{Name}.destroyed");
}
