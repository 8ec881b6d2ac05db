/*
 * Checks contact events, sphere queries, bodies and debris of the engine against a host built anew
 * for each test. Contact tests spawn components, subscribe them to a shared event log through
 * Record, then advance with StepAndGetEvents, which clears the log, runs to the next fixed step
 * and joins what was heard into one string. The order inside that string is part of what is
 * asserted. The random simulation shares none of this state: it builds its own hosts and compares
 * the events with a brute-force distance check.
 */
namespace Skirmish.Engine.Tests;

public sealed class OverlapTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Seed = 11 });
    private readonly List<string> eventLog = [];

    public void Dispose() => host.Dispose();

    private T Spawn<T>(T component, string name, float x = 0, float y = 0, float z = 0) where T : Component =>
        host.Scenes.Active.Add(component.Named(name).At(x, y, z));

    /// <summary>
    /// The name is read once here, so a source must be named before it is recorded, and events
    /// heard after its object is destroyed still carry that name.
    /// </summary>
    private T Record<T>(T source) where T : ContactSource
    {
        var name = source.Object.Name;
        source.Entered.Subscribe(other => eventLog.Add($"{name}+{other.Object.Name}"));
        source.Stayed.Subscribe(other => eventLog.Add($"{name}={other.Object.Name}"));
        source.Exited.Subscribe(other => eventLog.Add($"{name}-{other.Object.Name}"));
        return source;
    }

    /// <summary>Runs one fixed step and returns its contact events: + for enter, = for stay, - for exit.</summary>
    private string StepAndGetEvents()
    {
        eventLog.Clear();
        NextStep(Host.Current);
        return string.Join(" ", eventLog);
    }

    /// <summary>
    /// A frame may pass without a fixed step, so this steps frames until the count changes. It does
    /// not return while the count stands still, so time must be running.
    /// </summary>
    private static void NextStep(Host host)
    {
        for (var steps = host.Clock.FixedSteps; host.Clock.FixedSteps == steps;) host.Step();
    }

    /// <summary>
    /// Each case ends a contact between spheres of radius 0.5 that lie 0.9 apart. Shrinking one to
    /// 0.1 leaves a reach of 0.6, which is too short. Switching an object off and on between two
    /// steps still counts as an exit followed by a new enter.
    /// </summary>
    public static TheoryData<string, Action<Collider>, string> Endings => new()
    {
        { "moved", other => other.Transform.Position = new Vector3(5, 0, 0), "a-b b-a" },
        { "shrunk", other => ((SphereCollider)other).Radius = 0.1f, "a-b b-a" },
        { "disabled", other => other.IsEnabled = false, "a-b b-a" },
        { "object deactivated", other => other.Object.SetActive(false), "a-b b-a" },
        { "destroyed", other => other.Object.DestroyNow(), "a-b b-a" },
        { "reused", Reuse, "a-b b-a a+b b+a" },
        {
            "reused elsewhere", other =>
            {
                Reuse(other);
                // The object is active again but out of reach when the step comes, so the exit has
                // no enter after it.
                other.Transform.Position = new Vector3(5, 0, 0);
            },
            "a-b b-a"
        },
    };

    private static void Reuse(Collider collider)
    {
        collider.Object.SetActive(false);
        collider.Object.SetActive(true);
    }

    [Theory]
    [MemberData(nameof(Endings))]
    public void Contact_enters_stays_and_exits_once(string cause, Action<Collider> end, string expected)
    {
        Record(Spawn(new SphereCollider(), "a"));
        var other = Record(Spawn(new SphereCollider(), "b", 0.9f));
        Assert.Equal("a+b b+a", StepAndGetEvents());
        Assert.Equal("a=b b=a", StepAndGetEvents());
        eventLog.Clear();
        end(other);
        // Ending a contact raises nothing by itself; the exits come with the next fixed step.
        Assert.Empty(eventLog);
        // The step runs before the message is built, so a failure shows the events of that very
        // step.
        Assert.True(expected == StepAndGetEvents(), $"{cause}: {string.Join(" ", eventLog)}");
        // A reused collider goes on touching and must now report a stay, while the other endings
        // must stay silent.
        Assert.Equal(expected.Contains('+') ? "a=b b=a" : "", StepAndGetEvents());
    }

    [Fact]
    public void Sensors_detect_colliders_but_are_not_detected()
    {
        Record(Spawn(new SphereCollider { IsSensor = true }, "a"));
        Record(Spawn(new SphereCollider { IsSensor = true }, "b"));
        var solid = Record(Spawn(new SphereCollider(), "c"));
        // All three lie on one spot, yet the sensors do not report each other and the solid
        // sphere, though recorded too, reports neither of them.
        Assert.Equal("a+c b+c", StepAndGetEvents());
        solid.Transform.Position = new Vector3(0.1f, 0, 0);
        Assert.Equal("a=c b=c", StepAndGetEvents());
        solid.IsEnabled = false;
        Assert.Equal("a-c b-c", StepAndGetEvents());
    }

    [Fact]
    public void No_contact_events_at_time_scale_zero()
    {
        Record(Spawn(new SphereCollider(), "a"));
        Spawn(new SphereCollider(), "b");
        GameTime.Scale = 0;
        // Frames are counted here because NextStep would wait for a fixed step that need not come
        // at scale zero.
        host.Step(10);
        Assert.Empty(eventLog);
        GameTime.Scale = 1;
        Assert.Equal("a+b", StepAndGetEvents());
    }

    [Fact]
    public void Handlers_can_destroy_and_create_colliders()
    {
        var shot = Record(Spawn(new SphereCollider(), "shot"));
        Record(Spawn(new SphereCollider(), "first", 0.5f));
        var second = Record(Spawn(new SphereCollider(), "second", -0.5f));
        // The outer spheres are now 1.1 apart, more than their reach of 1, so they never touch
        // each other. Both still touch the shot, at 0.5 and 0.6.
        second.Transform.Position = new Vector3(-0.6f, 0, 0);
        // Record subscribed first, so the enter is logged before this handler destroys the shot in
        // the middle of the event round.
        using var hit = shot.Entered.Subscribe(_ =>
        {
            shot.Object.DestroyNow();
            Record(Spawn(new SphereCollider(), "spark"));
        });
        // Once the shot is gone, the rest of its contacts in this step are dropped: neither first
        // nor second hears of it. The spark has to wait for the next step, where the shot's one
        // reported enter is also paired with its exit.
        Assert.Equal("shot+first", StepAndGetEvents());
        Assert.Equal("shot-first first+spark spark+first second+spark spark+second", StepAndGetEvents());
    }

    [Fact]
    public void Body_reports_one_contact_for_all_its_colliders()
    {
        var body = Record(Spawn(new Body(), "body").Has(
            new SphereCollider().Named("hull").At(0, 0, 0),
            new SphereCollider().Named("tower").At(0.5f, 0, 0)));
        // The reach is 1, so the wall touches the tower, 0.7 away, but not the hull, 1.2 away.
        // Switching the tower off therefore ends the contact of the whole body.
        Spawn(new SphereCollider(), "wall", 1.2f);
        Assert.Equal("body+wall", StepAndGetEvents());
        body.Object.FindChild("tower")!.SetActive(false);
        Assert.Equal("body-wall", StepAndGetEvents());
        body.Object.FindChild("tower")!.SetActive(true);
        StepAndGetEvents();
        // From here hull and tower both touch the wall, at 0.2 and 0.3. It still makes one stay,
        // and losing the tower no longer ends the contact.
        body.MoveTo(new Vector3(1, 0, 0));
        Assert.Equal("body=wall", StepAndGetEvents());
        body.Object.FindChild("tower")!.SetActive(false);
        Assert.Equal("body=wall", StepAndGetEvents());
    }

    [Fact]
    public void Body_moves_after_the_fixed_step_and_teleports_immediately()
    {
        var body = Spawn(new Body(), "body");
        host.Step(2);
        var positionsInStep = new List<float>();
        var steps = 0;
        host.EveryFixedStep.Subscribe(_ =>
        {
            body.MoveTo(new Vector3(++steps, 0, 0));
            // Read after MoveTo in the same step, the position is still the old one: 0 while
            // moving to 1, then 1 while moving to 2.
            positionsInStep.Add(body.Transform.Position.X);
        });
        StepAndGetEvents();
        StepAndGetEvents();
        Assert.Equal([0, 1], positionsInStep);
        Assert.Equal(2, body.Transform.Position.X);

        // The pose is blended from the last step's to the current one: 1 + 0.25 * (2 - 1) = 1.25.
        // RestorePoses must follow to bring the real position back.
        host.Overlaps.InterpolatePoses(0.25f);
        Assert.Equal(1.25f, body.Transform.Position.X);
        host.Overlaps.RestorePoses();
        Assert.Equal(2, body.Transform.Position.X);

        body.MoveTo(new Vector3(50, 0, 0));
        // A teleport leaves no earlier pose to blend from, so interpolation gives 100 and not a
        // point on the way from 2.
        body.Teleport(new Vector3(100, 0, 0));
        Assert.Equal(100, body.Transform.Position.X);
        host.Overlaps.InterpolatePoses(0.25f);
        Assert.Equal(100, body.Transform.Position.X);
        host.Overlaps.RestorePoses();
    }

    [Fact]
    public void Random_spheres_match_brute_force_and_are_deterministic()
    {
        var events = new List<string>[2];
        foreach (var i in new[] { 0, 1 })
        {
            // Each run has a host and a thread of its own, apart from the test's host. Join makes
            // the runs follow each other.
            var thread = new Thread(() =>
            {
                using var other = new Host(new HostOptions { Seed = 11 });
                events[i] = SimulateRandomSpheres(other);
            });
            thread.Start();
            thread.Join();
        }
        // Keeps the comparison below from passing on two empty or nearly empty lists.
        Assert.True(events[0].Count > 1000);
        Assert.Equal(events[0], events[1]);
    }

    private static List<string> SimulateRandomSpheres(Host host)
    {
        var events = new List<string>();
        // Holds ordered pairs, one for each side of a contact. Add and Remove must return true, so
        // a second enter without an exit, or an exit without an enter, fails at once.
        var touching = new HashSet<(SphereCollider, Collider)>();
        var spheres = Enumerable.Range(0, 80).Select(number =>
        {
            var sphere = host.Scenes.Active.Add(new SphereCollider().Named($"{number}"));
            sphere.Entered.Subscribe(other =>
            {
                events.Add($"{number}+{other.Object.Name}");
                Assert.True(touching.Add((sphere, other)));
            });
            sphere.Exited.Subscribe(other =>
            {
                events.Add($"{number}-{other.Object.Name}");
                Assert.True(touching.Remove((sphere, other)));
            });
            return sphere;
        }).ToList();

        float Random(float limit) => host.Random.Range(-limit, limit);
        for (var step = 0; step < 200; step++)
        {
            foreach (var sphere in spheres)
            {
                // All chances and amounts come from the host's seeded generator, so the number and
                // order of these calls shape everything after them and must be the same in both
                // runs.
                if (host.Random.Chance(0.5f)) sphere.Transform.Position += new Vector3(Random(0.5f), Random(0.1f), Random(0.5f));
                if (host.Random.Chance(0.02f)) sphere.Transform.Position = new Vector3(Random(70), 0, Random(4));
                if (host.Random.Chance(0.05f)) sphere.Object.SetActive(!sphere.Object.IsActive);
                if (host.Random.Chance(0.02f)) sphere.Radius = host.Random.Range(0.1f, 3f);
            }
            NextStep(host);
            // Checks 80 * 79 ordered pairs after every step. Spheres that exactly touch count as
            // touching, and inactive ones touch nothing.
            foreach (var a in spheres)
                foreach (var b in spheres.Where(b => b != a))
                    Assert.Equal(
                        a.IsActive && b.IsActive
                        && Vector3.Distance(a.Transform.Position, b.Transform.Position) <= a.Radius + b.Radius,
                        touching.Contains((a, b)));
        }
        return events;
    }

    /// <summary>
    /// The probe has radius 0.5, so a shape is touched up to 0.5 from its surface. A box corner at
    /// (1, 1) is 0.42 from (1.3, 1.3) but 0.57 from (1.4, 1.4). Capsule height includes the round
    /// ends: height 4 leaves a core reaching 1.5 each way, 0.72 from (0.6, 1.9) and 1.08 from (0.6,
    /// 2.4), against a reach of 1.
    /// </summary>
    public static TheoryData<Collider, float, float, float, bool> Shapes => new()
    {
        { new SphereCollider { Radius = 1 }, 1.4f, 0, 0, true },
        { new SphereCollider { Radius = 1 }, 1.1f, 0, 1.1f, false },
        { new CapsuleCollider { Radius = 0.5f, Height = 4 }, 0.6f, 1.9f, 0, true },
        { new CapsuleCollider { Radius = 0.5f, Height = 4 }, 0.6f, 2.4f, 0, false },
        { new CapsuleCollider { Radius = 0.5f, Height = 4 }.Rotated(0, pitch: 90), 0, 0, 2.4f, true },
        { new BoxCollider { Size = new Vector3(2) }, 1.3f, 0, 1.3f, true },
        { new BoxCollider { Size = new Vector3(2) }, 1.4f, 0, 1.4f, false },
        { new BoxCollider { Size = new Vector3(2) }.Rotated(45), 1.8f, 0, 0, true },
        { new BoxCollider { Size = new Vector3(2) }.Rotated(45), 1.3f, 0, 1.3f, false },
        { new BoxCollider { Size = new Vector3(1) }.Scaled(2), 1.4f, 0, 0, true },
        { new BoxCollider { Size = new Vector3(1), Center = new Vector3(0, 0, 3) }.Rotated(90), 3, 0, 0, true },
    };

    /// <summary>Probes each shape with a query, a sphere and a capsule, all of radius 0.5.</summary>
    [Theory]
    [MemberData(nameof(Shapes))]
    public void Queries_and_contacts_respect_shape_and_transform(Collider shape, float x, float y, float z, bool isTouched)
    {
        var position = new Vector3(x, y, z);
        host.Scenes.Active.Add(shape);
        var found = new List<Collider>();
        host.Overlaps.InSphere(position, 0.5f, found);
        Assert.Equal(isTouched, found.Contains(shape));

        // A height just over twice the radius makes the capsule almost a ball, so the same
        // expectations hold for both.
        Collider[] others = [new SphereCollider(), new CapsuleCollider { Height = 1.001f }];
        foreach (var other in others)
        {
            Record(Spawn(other, "ball", x, y, z));
            Assert.Equal(isTouched, StepAndGetEvents() != "");
            other.Object.DestroyNow();
            // Uses up the exit events of this ball; otherwise they would pass for a contact of the
            // next one.
            StepAndGetEvents();
        }
    }

    /// <summary>
    /// Half a side is 1 and half a diagonal 1.414. A box turned by 45 degrees therefore reaches the
    /// other's face up to 2.414, and two crossed edges meet up to 2.828. At 2.95 all face
    /// directions still overlap; just the axis perpendicular to both edges separates the boxes.
    /// </summary>
    [Theory]
    [InlineData(2.3f, 0, 45, 0, true)]
    [InlineData(2.5f, 0, 45, 0, false)]
    [InlineData(0, 2.7f, 0, 45, true)] // Crossed edges.
    [InlineData(0, 2.95f, 0, 45, false)]
    public void Rotated_boxes_overlap_only_without_a_separating_axis(float x, float y, float yaw, float tilt, bool areTouching)
    {
        Record(Spawn(new BoxCollider { Size = new Vector3(2) }, "a").Rotated(0, pitch: tilt));
        Spawn(new BoxCollider { Size = new Vector3(2) }, "b", x, y).Rotated(yaw, roll: tilt);
        Assert.Equal(areTouching, StepAndGetEvents() != "");
    }

    [Fact]
    public void Queries_return_activation_order_and_filter_by_layer()
    {
        var late = Spawn(new SphereCollider(), "late", 1);
        var near = Spawn(new SphereCollider(), "near", 0.1f);
        var other = Spawn(new SphereCollider(), "other", 0.2f).OnLayer(3);
        Spawn(new SphereCollider(), "far", 100);
        // Enabling again moves the first spawned sphere to the end of the activation order.
        late.IsEnabled = false;
        late.IsEnabled = true;

        // The list starts with an entry to show that a query replaces the contents instead of
        // adding to them.
        var found = new List<Collider> { near };
        host.Overlaps.InSphere(Vector3.Zero, 1, found);
        Assert.Equal([near, other, late], found);
        host.Overlaps.InSphere(Vector3.Zero, 1, found, 1 << 0);
        Assert.Equal([near, late], found);
        other.Transform.Position = new Vector3(0, 9, 0); // Queries use the new position before the next step.
        host.Overlaps.InSphere(Vector3.Zero, 1, found, 1 << 3);
        Assert.Empty(found);
        // The point is 0.57 from the centre, outside the sphere but inside its box, and the box
        // has already followed the move.
        Assert.True(other.Bounds.Contains(new Vector3(0.4f, 9.4f, 0)));
        Assert.False(other.Bounds.Contains(Vector3.Zero));
    }

    [Fact]
    public void Debris_is_thrown_and_comes_to_rest_on_the_ground()
    {
        // The ground rises by 0.6 beyond x = 1. All pieces start at x = 0.8 or less, above the
        // lower part.
        Debris.GroundHeight = position => position.X > 1 ? 0.6f : 0;
        var pieces = Enumerable.Range(0, 20).Select(i =>
            Spawn(new Debris { Size = new Vector3(0.2f, 0.1f, 0.3f) }, $"{i}", i % 5 * 0.2f, 0.5f, i / 5 * 0.2f)
                .Rotated(i * 40, i * 70)).ToList();
        host.Step();
        foreach (var piece in pieces) piece.AddExplosionImpulse(new Vector3(0.4f, 0, 0.3f), 6, 3);
        host.Step(20);
        Assert.All(pieces, piece => Assert.True(piece.Transform.Position.Y > 0.6f));
        host.Step(60 * 8);

        var positions = pieces.Select(piece => piece.Transform.Position).ToList();
        host.Step(30);
        // Compared without tolerance: a piece at rest must not creep at all.
        Assert.Equal(positions, pieces.Select(piece => piece.Transform.Position));
        Assert.Contains(positions, position => position.X > 1);
        // A piece lying flat has its centre half of one of its sides above the ground: 0.05, 0.1
        // or 0.15.
        Assert.All(positions, position =>
            Assert.Contains(position.Y - Debris.GroundHeight(position), new[] { 0.05f, 0.1f, 0.15f }, Near));
    }

    /// <summary>
    /// Values that are nearly equal must not get different hashes, so all share one.
    /// </summary>
    private static readonly EqualityComparer<float> Near =
        EqualityComparer<float>.Create((a, b) => MathF.Abs(a - b) < 0.01f, _ => 0);
}
