/*
 * Shows the living units of a running battle in a window and saves screenshots of it. Update
 * counts the steps and, when a picture is due, replaces the shown units with new views, steps the
 * host and writes the file. The host's display must be a Window, as in OpenHost, because Update
 * casts it.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.Engine.Device;
using Skirmish.Templates.AutoBattle;

namespace Skirmish.Playtest.Duels;

/// <summary>Writes a picture of a duel every five seconds.</summary>
internal sealed class DuelPictures
{
    private const int StepsPerPicture = 5 * 60;

    private readonly Host host;
    private readonly string prefix;
    private SceneObject units = new("Units");
    private int steps;

    public DuelPictures(Host host, string prefix)
    {
        this.host = host;
        this.prefix = prefix;
    }

    /// <summary>Opens a window with the battlefield.</summary>
    public static Host OpenHost() => new(Skirmish.Program.Options with
    {
        OpenDisplay = () => new Window("Skirmish duel", 1366, 768, fitsScreen: false),
        Start = host =>
        {
            host.World.WorldEnvironment = Battlefield.Environment();
            host.Scenes.Active.Has(Battlefield.Ground(), Battlefield.Camera(out var move));
            move.StopAt(move.Length);
        },
    });

    /// <summary>Call after each step.</summary>
    public void Update(EcsManager battle)
    {
        // The counter is already one higher when the file is named: calls 1, 301 and 601 give 000,
        // 005 and 010.
        if (steps++ % StepsPerPicture != 0) return;
        units.Destroy();
        units = new SceneObject("Units");
        foreach (var unit in battle.Units.Where(unit => unit.IsAlive)) Show(unit);
        host.Scenes.Active.Add(units);
        host.Step(2);
        ((Window)host.Display).SaveScreenshot($"{prefix}-{steps / 60:000}.png");
        host.Step();
    }

    private void Show(UnitWrapper unit)
    {
        var view = BattlefieldUnits.CreateView(unit.Unit, unit.Group);
        view.Initialize(unit);
        view.StartBattle();
        // Update destroys this parent before the next picture, and the view goes with it.
        view.Object.SetParent(units, keepWorld: false);
    }
}
