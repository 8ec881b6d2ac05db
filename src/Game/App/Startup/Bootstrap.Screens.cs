using Skirmish.Framework.Messages;
using Skirmish.Ui.Screens;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private Task InitUnitViews()
    {
        StorageLocator.Register<UnitViewsStorage>(Get<UnitViewsStorage>());
        return Get<UnitViewsStorage>().Initialize();
    }

    private Task InitAdditionalServices()
    {
        ExceptionMessageView.Initialize();
        Get<UiController>().Initialize(Get<CommonUiData>());
        return Task.CompletedTask;
    }
}
