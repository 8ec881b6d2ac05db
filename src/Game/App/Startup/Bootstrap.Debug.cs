/*
 * Initializes the debug renderer and registers it for disposal on quit before the debug menu
 * starts.
 */
using Skirmish.Debug;
using Skirmish.Debug.Menu;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void CreateDebug()
    {
        var renderer = Get<DebugRenderer>();
        renderer.Initialize();
        DisposeOnQuit(renderer);
        Get<DebugInitializable>().Initialize();
    }
}
