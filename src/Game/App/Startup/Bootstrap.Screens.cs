using Skirmish.Backend.Accounts;
using Skirmish.Data.Levels;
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
using Skirmish.Ui.Tutorials;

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
            Get<ILevelInfo>(), Get<UnitViewsStorage>(), Get<UiController>(), garageController, Get<IDatetimeService>(),
            unitsViewService, Get<UiPathFactory>(), Get<ILocalizationManager>(), Get<IActivityLayoutsObserver>(),
            Get<IPurchaseMetadataProvider>(), Get<IServicesContainer>(), analytics, Get<ICommonRepository>(),
            Get<INavigation>(), Get<IRemoteServicesManager>(), Get<MetaTutorialController>(), Get<IDatetimeSyncService>()));
        return Task.CompletedTask;
    }
}
