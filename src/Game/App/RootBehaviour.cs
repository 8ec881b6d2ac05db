using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Tools;
using Skirmish.Ui.Loading;

namespace Skirmish.App;

/// <summary>Gives the startup access to the objects of the first scene.</summary>
public sealed class RootBehaviour : Component
{
    /// <summary>The splash screen, shown until the loading screen exists.</summary>
    public CanvasRoot rootScreen = null!;

    public required GuiRendererBehaviour GuiRenderer { get; init; }
    public required AutoBattlerPreviewInitializer AutoBattlerPreviewInitializer { get; init; }

    /// <summary>Null until <see cref="Initialize"/> has completed.</summary>
    public LoadingBehaviour LoadingBehaviour { get; private set; } = null!;

    public Task Initialize()
    {
        LoadingBehaviour = Host.Current.Assets.Instantiate<LoadingBehaviour>("LoadingScreen");
        LoadingBehaviour.Object.KeepAcrossSceneLoads();
        LoadingBehaviour.InitLocalization();
        rootScreen.Object.Destroy();
        return Task.CompletedTask;
    }
}
