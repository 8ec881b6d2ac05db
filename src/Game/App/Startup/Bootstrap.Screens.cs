using Skirmish.Data.Repositories;
using Skirmish.Economy.Presentation;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Messages;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Navigation;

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
        Get<UiController>().Initialize(new CommonUiData(
            Get<UnitViewsStorage>(), Get<UiController>(), Get<IDatetimeService>(), Get<IDatetimeSyncService>(),
            Get<UiPathFactory>(), Get<ILocalizationManager>(), Get<IActivityLayoutsObserver>(),
            Get<IPurchaseMetadataProvider>(), Get<IServicesContainer>(), analytics, Get<ICommonRepository>(),
            Get<INavigation>(), garageController, unitsViewService));
        return Task.CompletedTask;
    }
}
