using Skirmish.Framework.Container;
using Skirmish.Framework.Presenters;

namespace Skirmish.App;

public static class UiInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<ContainerLayoutFactory>().As<ILayoutFactory>();
        PresentersInstaller.Install(container);
    }
}
