using Skirmish.Debug;
using Skirmish.Debug.Menu;
using Skirmish.Debug.Overlay;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void StartDeveloperTools()
    {
        var renderer = Get<DebugRenderer>();
        renderer.Initialize();
        DisposeOnQuit(renderer);
        Host.Current.Assets.Instantiate<EnemiesStatsDrawer>("Console/OwnersOverlay").Object.KeepAcrossSceneLoads();
        Get<DebugModeObserver>().Initialize().Forget();
    }
}
