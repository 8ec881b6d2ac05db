using Skirmish.Battle.Input;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Views;
using Skirmish.Engine.Device;
using Skirmish.Templates;
using Skirmish.Templates.Battle;

namespace Skirmish.Bench;

/// As much as a large battle has, made of the game's own templates and all of it in sight: 600 tiles, 40 buildings,
/// 200 squads of six with their numbers, and the battle's page.
internal static class Battlefield
{
    private const int Squads = 200, Members = 6;

    private static readonly Func<Look, Model>[] units =
        [Units.Tank, Units.Helicopter, Units.Mortar, Units.Hovercraft, Units.Frost, Units.Medic, Units.Storm, Units.Buffer];

    /// A host in which the battle goes on, and everything has settled.
    public static Host Open(Func<Display> openDisplay)
    {
        var host = new Host(Skirmish.Program.Options with
        {
            Start = null,
            Seed = 1,
            OpenDisplay = openDisplay,
            Assemblies = [.. Skirmish.Program.Options.Assemblies, typeof(Battlefield).Assembly, typeof(Gallery.Samples.BattleSample).Assembly],
        });
        var level = host.Run(() => SingleLevel.Open(Landscape.Level));
        for (var i = 0; i < Squads; i++) host.Assets.Instantiate<Squad>("Battlefield/Squad", level.Object);
        host.Assets.Instantiate<SceneObject>("Samples/Battle");

        var camera = Camera.Main!;
        camera.Get<TouchCamera>()!.IsEnabled = false;
        camera.Transform.Position = new Vector3(26, 80, 63);
        camera.FieldOfView = 34;
        host.Step(600);
        return host;
    }

    /// Milliseconds and bytes of a frame. The best of several runs: other work on the machine can only lengthen them.
    public static (double Milliseconds, double Bytes) Play(Host host)
    {
        const int frames = 60;
        var runs = Enumerable.Range(0, 20).Select(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var seconds = Measure.Seconds(() => host.Step(frames));
            return (seconds * 1000 / frames, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames);
        }).ToList();
        return (runs.Min(run => run.Item1), runs.Min(run => run.Item2));
    }

    /// In rows of two.
    [Template("Battlefield/Squad")]
    private static void Squad(Squad squad)
    {
        var random = Host.Current.Random;
        var (unit, look) = (random.Pick(units), new Look { Tint = random.Pick(Palette.Owners) });
        for (var i = 0; i < Members; i++)
            squad.Has(unit(look).At((i % 2 - 0.5f) * 0.52f, 0, (i / 2 - 1) * 0.7f).Has(Effects.Dust().At(0, 0.05f, -0.25f)));
        squad.Counted(height: 0.8f);
    }
}

/// Goes round in a circle and looks where it goes.
internal sealed class Squad : Body
{
    private const float Radius = 4;

    private readonly Vector3 middle = new(Host.Current.Random.Range(2f, 50), 0, Host.Current.Random.Range(2f, 27));

    protected override void Started() => Get<PowerView>()!.Render(6);

    protected override void FixedStep()
    {
        var (sin, cos) = MathF.SinCos((float)GameTime.Now * 0.4f + middle.X);
        MoveTo(middle + new Vector3(cos, 0, sin) * Radius);
        TurnTo(Rotations.Look(new Vector3(-sin, 0, cos)));
    }
}
