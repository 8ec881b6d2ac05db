using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Text;

namespace Skirmish.Bench;

/// As much as a large battle has: land, buildings that grow and can be touched, squads of three on their way, and a screen.
internal static class Battlefield
{
    private const int Columns = 30, Rows = 20;

    /// Milliseconds and bytes that a frame takes once things are steady.
    public static (double Milliseconds, double Bytes) Play(int frames)
    {
        using var host = new Host(new HostOptions { Seed = 1 });
        for (var i = 0; i < Columns * Rows; i++)
            host.Scenes.Active.Add(new Model().At(i % Columns, 0, i / Columns).Has(new Model()));
        for (var i = 0; i < 40; i++)
            host.Scenes.Active.Add(Building(i % 8 * 4, i / 8 * 4));
        for (var i = 0; i < 200; i++)
            host.Scenes.Active.Add(Squad(host.Random.Range(0f, Columns), host.Random.Range(0f, Rows)));
        host.Scenes.Active.Add(Screen());
        host.Step(1200);

        var bytes = 0L;
        var seconds = Measure.Seconds(() =>
        {
            bytes = GC.GetAllocatedBytesForCurrentThread();
            host.Step(frames);
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        });
        return (seconds * 1000 / frames, bytes / (double)frames);
    }

    private static CanvasRoot Screen()
    {
        var screen = new CanvasRoot();
        for (var i = 0; i < 30; i++) screen.Has(new Image { Sprite = new Plate(Color.White) }.Has(new Label { Text = $"{i}" }));
        var button = new Button();
        button.Transform.Pulse();
        return screen.Has(button);
    }

    private static SceneObject Building(float x, float z)
    {
        var building = new Model().At(x, 0, z).With(new SphereCollider { Radius = 0.8f }, new Growth());
        building.Has(new Model(), new Model().With(new Spin()));
        building.Transform.Pulse();
        return building.Object;
    }

    private static SceneObject Squad(float x, float z)
    {
        var squad = new Squad(new Vector3(x, 0, z)).Object.With(new SphereCollider { Radius = 0.3f });
        for (var i = 0; i < 3; i++) squad.Has(new Model().At(i * 0.3f, 0, 0).Has(new Model().With(new Spin())));
        return squad;
    }
}

/// Gains a point of power each second.
internal sealed class Growth : Component
{
    private int power;

    protected override void Enabled() => GameTime.Every(1).Subscribe(_ => power++).UntilDisabled(this);
}

internal sealed class Spin : Component
{
    protected override void Frame() => Transform.Turn(Vector3.UnitY, 90 * GameTime.Delta);
}

/// Goes round in a circle and looks where it goes.
internal sealed class Squad(Vector3 middle) : Body
{
    private const float Radius = 4;

    protected override void FixedStep()
    {
        var angle = (float)GameTime.Now * 0.4f + middle.X;
        var outward = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        MoveTo(middle + outward * Radius);
        TurnTo(Rotations.Look(new Vector3(-outward.Z, 0, outward.X)));
    }
}
