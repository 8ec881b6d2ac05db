using System.Reactive.Disposables;
using Skirmish.Battle.Map;
using Skirmish.Data.Battles;
using Skirmish.Framework;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Battle.Tutorial;

/// <summary>Plays the tutorial steps of one level in order. A step that fails ends the tutorial, not the battle.</summary>
/// <param name="isLevelCompleted">True for a replay, which has no tutorial.</param>
public sealed class TutorialHandler(LevelBehaviour level, IReadOnlyList<ITutorialAbilityButton> abilities, bool isLevelCompleted)
    : IDisposable
{
    private static readonly HostLocal<CanvasRoot?> canvas = new(() => null);

    private readonly CancellationDisposable cancellation = new();

    /// <summary>Shared by all tutorials. It survives scene loads.</summary>
    public static CanvasRoot Canvas =>
        canvas.Value is { } existing && existing.IsAlive() ? existing : canvas.Value = CreateCanvas();

    public BaseTutorialAction? CurrentTutorial { get; private set; }

    public void Handle()
    {
        if (!isLevelCompleted) Run([.. level.TutorialActions]).Forget();
    }

    public void Dispose() => cancellation.Dispose();

    private static CanvasRoot CreateCanvas()
    {
        var root = Host.Current.Scenes.Active.Add(new CanvasRoot { Layer = CanvasLayers.Tutorials }.Named("TutorialCanvas"));
        root.Object.KeepAcrossSceneLoads();
        return root;
    }

    private async Task Run(BaseTutorialAction[] steps)
    {
        var data = new TutorialActionData(
            new Owner(PlayersSettings.Current.PlayerId), Canvas, level.CameraFactory.CurrentCamera!.camera,
            level.Map, level.Pathfinding, level.Input, level.UnitsObserver, abilities, cancellation.Token);
        // The dialogs that pause the battle are behind the canvas.
        using var hiding = Frames.Every.Subscribe(_ =>
            data.Canvas.Object.SetActive(GameTime.Scale > 0 || CurrentTutorial is AbilityTutorialAction));
        try
        {
            foreach (var step in steps.TakeWhile(_ => !cancellation.IsDisposed))
            {
                CurrentTutorial = step;
                await step.Invoke(data);
            }
        }
        finally
        {
            CurrentTutorial = null;
            if (data.Canvas.IsAlive()) data.Canvas.Object.SetActive(true);
        }
    }
}
