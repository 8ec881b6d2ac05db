using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Loading;

namespace Skirmish.App;

/// <summary>Gives the startup access to the objects of the first scene.</summary>
public sealed class RootBehaviour : Component
{
    /// <summary>The splash screen, shown until the loading screen exists.</summary>
    public CanvasRoot rootScreen = null!;

    /// <summary>Null until <see cref="Initialize"/> has run.</summary>
    public LoadingBehaviour LoadingBehaviour { get; private set; } = null!;

    public void Initialize()
    {
        LoadingBehaviour = Host.Current.Assets.Instantiate<LoadingBehaviour>("LoadingScreen");
        LoadingBehaviour.Object.KeepAcrossSceneLoads();
        LoadingBehaviour.InitLocalization();
        rootScreen.Object.Destroy();
    }
}
