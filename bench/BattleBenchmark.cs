using Skirmish.Battle.Input;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Power;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;
using Skirmish.Templates;
using Skirmish.Templates.Battle;

namespace Skirmish.Bench;

/// <summary>
/// A large battle built from the game's templates, all in view: 600 tiles, 40 growing buildings, 200 squads of six with changing
/// numbers, 30 damage texts and the HUD.
/// </summary>
internal static class BattleBenchmark
{
    private const int Squads = 200, Members = 6, DamageTexts = 30;

    private static readonly string[] units =
        ["Tank", "Helicopter", "Bastion", "Hovercraft", "Glacier", "Prism", "Conductor", "Buffer"];

    /// <summary>Returns a host with the battle running and its caches warm.</summary>
    public static Host Open(Func<Display> openDisplay)
    {
        var host = new Host(Skirmish.Program.Options with
        {
            Start = null,
            Seed = 1,
            OpenDisplay = openDisplay,
            Assemblies = [.. Skirmish.Program.Options.Assemblies, typeof(BattleBenchmark).Assembly,
                typeof(Gallery.Samples.BattleSample).Assembly],
        });
        var level = host.Run(() => SingleLevel.Open(MapBenchmark.Level));
        for (var i = 0; i < Squads; i++) host.Assets.Instantiate<Squad>("Battlefield/Squad", level.Object);
        for (var i = 0; i < DamageTexts; i++) host.Assets.Instantiate<DamageText>("Battlefield/DamageText", level.Object);
        foreach (var building in host.Scenes.FindAll<OccupiedComponent>())
            building.Object.AddComponent(new PowerSpender(building));
        host.Assets.Instantiate<SceneObject>("Samples/Battle");

        var camera = Camera.Main!;
        camera.GetComponent<TouchCamera>()!.IsEnabled = false;
        camera.Transform.Position = new Vector3(26, 80, 63);
        camera.FieldOfView = 34;
        // Until the buildings have counted up to their maximum: a number allocates about 3 KB the first time it is drawn.
        host.Step(3000);
        return host;
    }

    /// <summary>
    /// Time and garbage per frame. The time is the best of several runs, because other processes can only add to it. The garbage
    /// is the median run's, which ignores the rare growth of a buffer.
    /// </summary>
    public static (double Milliseconds, double Bytes) Run(Host host)
    {
        const int frames = 60;
        var runs = Enumerable.Range(0, 20).Select(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var seconds = Measure.Seconds(() => host.Step(frames));
            return (seconds * 1000 / frames, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames);
        }).ToList();
        return (runs.Min(run => run.Item1), runs.Select(run => run.Item2).Order().ElementAt(runs.Count / 2));
    }

    /// <summary>The members form rows of two.</summary>
    [Template("Battlefield/Squad")]
    private static void Squad(Squad squad)
    {
        var random = Host.Current.Random;
        var (unit, look) = (random.Pick(units), new Look { Tint = random.Pick(Palette.Owners) });
        for (var i = 0; i < Members; i++)
            squad.Has(Units.Vehicle(unit, look).Root.At((i % 2 - 0.5f) * 0.52f, 0, (i / 2 - 1) * 0.7f)
                .Has(Effects.Dust().At(0, 0.05f, -0.25f)));
        squad.WithSquadPower(height: 0.8f);
    }

    [Template("Battlefield/DamageText")]
    private static void DamageText(DamageText text) =>
        text.Has(new Sign().Has(new Label { FontSize = 44, Outline = TextOutline.Dark, Color = Palette.Danger }));
}
