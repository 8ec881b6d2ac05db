namespace Skirmish.Engine.Tests;

public sealed class OverlapTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Seed = 11 });
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    private T Put<T>(T part, string name, float x = 0, float y = 0, float z = 0) where T : Component =>
        host.Scenes.Active.Add(part.Named(name).At(x, y, z));

    private T Listen<T>(T tangible) where T : Tangible
    {
        var name = tangible.Object.Name;
        tangible.Entered.Subscribe(other => heard.Add($"{name}+{other.Object.Name}"));
        tangible.Stayed.Subscribe(other => heard.Add($"{name}={other.Object.Name}"));
        tangible.Exited.Subscribe(other => heard.Add($"{name}-{other.Object.Name}"));
        return tangible;
    }

    /// What was heard in the next fixed step.
    private string Next()
    {
        heard.Clear();
        NextStep(Host.Current);
        return string.Join(" ", heard);
    }

    private static void NextStep(Host host)
    {
        for (var steps = host.Clock.FixedSteps; host.Clock.FixedSteps == steps;) host.Step();
    }

    public static TheoryData<string, Action<Collider>, string> Endings => new()
    {
        { "moved", other => other.Transform.Position = new Vector3(5, 0, 0), "a-b b-a" },
        { "shrunk", other => ((SphereCollider)other).Radius = 0.1f, "a-b b-a" },
        { "switched off", other => other.IsEnabled = false, "a-b b-a" },
        { "parent switched off", other => other.Object.SetActive(false), "a-b b-a" },
        { "destroyed", other => other.Object.DestroyNow(), "a-b b-a" },
        { "reused", Reuse, "a-b b-a a+b b+a" },
        {
            "reused elsewhere", other =>
            {
                Reuse(other);
                other.Transform.Position = new Vector3(5, 0, 0);
            },
            "a-b b-a"
        },
        { "no trigger, as the other", other => other.IsTrigger = false, "a-b b-a" },
    };

    private static void Reuse(Collider collider)
    {
        collider.Object.SetActive(false);
        collider.Object.SetActive(true);
    }

    [Theory]
    [MemberData(nameof(Endings))]
    public void A_contact_begins_lasts_and_ends_once(string how, Action<Collider> end, string expected)
    {
        Listen(Put(new SphereCollider { IsTrigger = false }, "a"));
        var other = Listen(Put(new SphereCollider(), "b", 0.9f));
        Assert.Equal("a+b b+a", Next());
        Assert.Equal("a=b b=a", Next());
        heard.Clear();
        end(other);
        Assert.Empty(heard);
        Assert.True(expected == Next(), $"{how}: {string.Join(" ", heard)}");
        Assert.Equal(expected.Contains('+') ? "a=b b=a" : "", Next());
    }

    [Fact]
    public void Nothing_is_told_while_time_stands_still()
    {
        Listen(Put(new SphereCollider(), "a"));
        Put(new SphereCollider(), "b");
        GameTime.Scale = 0;
        host.Step(10);
        Assert.Empty(heard);
        GameTime.Scale = 1;
        Assert.Equal("a+b", Next());
    }

    [Fact]
    public void Callbacks_may_change_everything()
    {
        var shot = Listen(Put(new SphereCollider(), "shot"));
        Listen(Put(new SphereCollider(), "first", 0.5f));
        var second = Listen(Put(new SphereCollider(), "second", -0.5f));
        second.Transform.Position = new Vector3(-0.6f, 0, 0);
        using var hit = shot.Entered.Subscribe(_ =>
        {
            shot.Object.DestroyNow();
            Listen(Put(new SphereCollider(), "spark"));
        });
        Assert.Equal("shot+first", Next());
        Assert.Equal("shot-first first+spark spark+first second+spark spark+second", Next());
    }

    [Fact]
    public void A_body_touches_with_all_its_colliders_as_one()
    {
        var body = Listen(Put(new Body(), "body").Has(
            new SphereCollider().Named("hull").At(0, 0, 0),
            new SphereCollider().Named("tower").At(0.5f, 0, 0)));
        Put(new SphereCollider(), "wall", 1.2f);
        Assert.Equal("body+wall", Next());
        body.Object.Child("tower")!.SetActive(false);
        Assert.Equal("body-wall", Next());
        body.Object.Child("tower")!.SetActive(true);
        Next();
        body.MoveTo(new Vector3(1, 0, 0)); // Now the hull touches too.
        Assert.Equal("body=wall", Next());
        body.Object.Child("tower")!.SetActive(false);
        Assert.Equal("body=wall", Next());
    }

    [Fact]
    public void Bodies_move_with_the_step_or_are_placed_at_once()
    {
        var body = Put(new Body(), "body");
        host.Step(2);
        var seen = new List<float>();
        var steps = 0;
        host.EveryFixedStep.Subscribe(_ =>
        {
            body.MoveTo(new Vector3(++steps, 0, 0));
            seen.Add(body.Transform.Position.X);
        });
        Next();
        Next();
        Assert.Equal([0, 1], seen);
        Assert.Equal(2, body.Transform.Position.X);

        host.Overlaps.ShowBetweenSteps(0.25f);
        Assert.Equal(1.25f, body.Transform.Position.X);
        host.Overlaps.ShowAtSteps();
        Assert.Equal(2, body.Transform.Position.X);

        body.MoveTo(new Vector3(50, 0, 0));
        body.Place(new Vector3(100, 0, 0));
        Assert.Equal(100, body.Transform.Position.X);
        host.Overlaps.ShowBetweenSteps(0.25f);
        Assert.Equal(100, body.Transform.Position.X);
        host.Overlaps.ShowAtSteps();
    }

    [Fact]
    public void A_crowd_touches_what_plain_arithmetic_says_and_the_same_every_time()
    {
        var events = new List<string>[2];
        foreach (var i in new[] { 0, 1 })
        {
            var thread = new Thread(() =>
            {
                using var other = new Host(new HostOptions { Seed = 11 });
                events[i] = Crowd(other);
            });
            thread.Start();
            thread.Join();
        }
        Assert.True(events[0].Count > 1000);
        Assert.Equal(events[0], events[1]);
    }

    private static List<string> Crowd(Host host)
    {
        var events = new List<string>();
        var touching = new HashSet<(SphereCollider, Collider)>();
        var crowd = Enumerable.Range(0, 80).Select(number =>
        {
            var ball = host.Scenes.Active.Add(new SphereCollider().Named($"{number}"));
            ball.Entered.Subscribe(other =>
            {
                events.Add($"{number}+{other.Object.Name}");
                Assert.True(touching.Add((ball, other)));
            });
            ball.Exited.Subscribe(other =>
            {
                events.Add($"{number}-{other.Object.Name}");
                Assert.True(touching.Remove((ball, other)));
            });
            return ball;
        }).ToList();

        float Random(float most) => host.Random.Range(-most, most);
        for (var step = 0; step < 200; step++)
        {
            foreach (var ball in crowd)
            {
                if (host.Random.Chance(0.5f)) ball.Transform.Position += new Vector3(Random(0.5f), Random(0.1f), Random(0.5f));
                if (host.Random.Chance(0.02f)) ball.Transform.Position = new Vector3(Random(70), 0, Random(4));
                if (host.Random.Chance(0.05f)) ball.Object.SetActive(!ball.Object.IsActive);
                if (host.Random.Chance(0.02f)) ball.Radius = host.Random.Range(0.1f, 3f);
            }
            NextStep(host);
            foreach (var a in crowd)
                foreach (var b in crowd.Where(b => b != a))
                    Assert.Equal(
                        a.IsActive && b.IsActive && Vector3.Distance(a.Transform.Position, b.Transform.Position) <= a.Radius + b.Radius,
                        touching.Contains((a, b)));
        }
        return events;
    }

    public static TheoryData<Collider, float, float, float, bool> Shapes => new()
    {
        { new SphereCollider { Radius = 1 }, 1.4f, 0, 0, true },
        { new SphereCollider { Radius = 1 }, 1.1f, 0, 1.1f, false },
        { new CapsuleCollider { Radius = 0.5f, Height = 4 }, 0.6f, 1.9f, 0, true },
        { new CapsuleCollider { Radius = 0.5f, Height = 4 }, 0.6f, 2.4f, 0, false },
        { new CapsuleCollider { Radius = 0.5f, Height = 4 }.Turned(0, pitch: 90), 0, 0, 2.4f, true },
        { new BoxCollider { Size = new Vector3(2) }, 1.3f, 0, 1.3f, true },
        { new BoxCollider { Size = new Vector3(2) }, 1.4f, 0, 1.4f, false },
        { new BoxCollider { Size = new Vector3(2) }.Turned(45), 1.8f, 0, 0, true },
        { new BoxCollider { Size = new Vector3(2) }.Turned(45), 1.3f, 0, 1.3f, false },
        { new BoxCollider { Size = new Vector3(1) }.Scaled(2), 1.4f, 0, 0, true },
        { new BoxCollider { Size = new Vector3(1), Center = new Vector3(0, 0, 3) }.Turned(90), 3, 0, 0, true },
    };

    /// A small ball of each kind of shape at that place, seen by searches and by contacts.
    [Theory]
    [MemberData(nameof(Shapes))]
    public void Shapes_touch_where_they_are(Collider shape, float x, float y, float z, bool isTouched)
    {
        var place = new Vector3(x, y, z);
        host.Scenes.Active.Add(shape);
        var found = new List<Collider>();
        host.Overlaps.InSphere(place, 0.5f, found);
        Assert.Equal(isTouched, found.Contains(shape));

        Collider[] others = [new SphereCollider(), new CapsuleCollider { Height = 1.001f }];
        foreach (var other in others)
        {
            Listen(Put(other, "ball", x, y, z));
            Assert.Equal(isTouched, Next() != "");
            other.Object.DestroyNow();
            Next();
        }
    }

    [Theory]
    [InlineData(2.3f, 0, 45, 0, true)]
    [InlineData(2.5f, 0, 45, 0, false)]
    [InlineData(0, 2.7f, 0, 45, true)] // Edge on edge, crosswise.
    [InlineData(0, 2.95f, 0, 45, false)]
    public void Turned_boxes_touch(float x, float y, float yaw, float tilt, bool areTouching)
    {
        Listen(Put(new BoxCollider { Size = new Vector3(2) }, "a").Turned(0, pitch: tilt));
        Put(new BoxCollider { Size = new Vector3(2) }, "b", x, y).Turned(yaw, roll: tilt);
        Assert.Equal(areTouching, Next() != "");
    }

    [Fact]
    public void Searches_keep_an_order_and_a_layer()
    {
        var late = Put(new SphereCollider(), "late", 1);
        var near = Put(new SphereCollider(), "near", 0.1f);
        var other = Put(new SphereCollider(), "other", 0.2f).OnLayer(3);
        Put(new SphereCollider(), "far", 100);
        late.IsEnabled = false;
        late.IsEnabled = true;

        var found = new List<Collider> { near };
        host.Overlaps.InSphere(Vector3.Zero, 1, found);
        Assert.Equal([near, other, late], found);
        host.Overlaps.InBox(Vector3.Zero, new Vector3(0.2f, 0.2f, 2), Rotations.FromAngles(new Vector3(0, 90, 0)), found, 1 << 0);
        Assert.Equal([near, late], found);
        host.Overlaps.At(new Vector3(0.65f, 0, 0), found);
        Assert.Equal([other, late], found);
        other.Transform.Position = new Vector3(0, 9, 0); // Seen at once, before any step.
        host.Overlaps.InSphere(Vector3.Zero, 1, found, 1 << 3);
        Assert.Empty(found);
        Assert.True(other.Bounds.Contains(new Vector3(0.4f, 9.4f, 0)));
        Assert.False(other.Bounds.Contains(Vector3.Zero));
    }

    [Fact]
    public void A_ray_meets_the_nearest_first()
    {
        var box = Put(new BoxCollider { Size = new Vector3(2) }, "box", 0, 0, -20).Turned(45);
        var ball = Put(new SphereCollider(), "ball", 0.3f, 0, -5);
        Put(new SphereCollider(), "above", 0, 0.6f, -8);
        Put(new CapsuleCollider(), "behind", 0, 0, 4);
        var pole = Put(new CapsuleCollider { Height = 9 }, "pole", 0, 4, -10).OnLayer(3);

        var hits = new List<RayHit>();
        host.Overlaps.Along(new Ray(Vector3.Zero, new Vector3(0, 0, -7)), hits);
        Assert.Equal([ball, pole, box], hits.Select(hit => hit.Collider));
        foreach (var (hit, distance) in hits.Zip([4.6f, 9.5f, 20 - MathF.Sqrt(2)])) Assert.Equal(distance, hit.Distance, 1e-3f);
        Assert.Equal(-4.6f, hits[0].Point.Z, 1e-3f);
        host.Overlaps.Along(new Ray(Vector3.Zero, -Vector3.UnitZ), hits, 1 << 0, reach: 10);
        Assert.Equal([ball], hits.Select(hit => hit.Collider));
    }

    [Fact]
    public void Debris_is_thrown_and_comes_to_rest_on_the_ground()
    {
        Debris.Ground = place => place.X > 1 ? 0.6f : 0;
        var pieces = Enumerable.Range(0, 20).Select(i =>
            Put(new Debris { Size = new Vector3(0.2f, 0.1f, 0.3f) }, $"{i}", i % 5 * 0.2f, 0.5f, i / 5 * 0.2f).Turned(i * 40, i * 70)).ToList();
        host.Step();
        foreach (var piece in pieces) piece.Push(new Vector3(0.4f, 0, 0.3f), 6, 3);
        host.Step(20);
        Assert.All(pieces, piece => Assert.True(piece.Transform.Position.Y > 0.6f));
        host.Step(60 * 8);

        var places = pieces.Select(piece => piece.Transform.Position).ToList();
        host.Step(30);
        Assert.Equal(places, pieces.Select(piece => piece.Transform.Position));
        Assert.Contains(places, place => place.X > 1);
        Assert.All(places, place => Assert.Contains(place.Y - Debris.Ground(place), new[] { 0.05f, 0.1f, 0.15f }, Near));
    }

    private static readonly EqualityComparer<float> Near =
        EqualityComparer<float>.Create((a, b) => MathF.Abs(a - b) < 0.01f, _ => 0);
}
