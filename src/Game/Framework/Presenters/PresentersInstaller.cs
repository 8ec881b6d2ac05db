/*
 * Binds the presenter service to its interface and adds PresentersContext as the startup step that
 * fills it.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.Framework.Presenters;

public static class PresentersInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<PresentersService>().As<IPresentersService>();
        container.Register<PresentersContext>().As<IInitializable>();
    }
}
