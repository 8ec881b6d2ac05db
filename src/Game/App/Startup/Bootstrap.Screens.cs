/*
 * Prepares the exception message view and hands the UI controller one bundle of the services that
 * screens use. The bundle copies the fields `levelInfo`, `analytics`, `unitsViewService` and
 * `garageController` as they are at this moment, so LoadRoot, CreateAnalytics and InitUnitViews
 * must have finished before.
 */
using Skirmish.Economy.Presentation;
using Skirmish.Framework.Messages;
using Skirmish.Publisher;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Tutorials;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private Task InitAdditionalServices()
    {
        ExceptionMessageView.Initialize();
        uiController.Initialize(new CommonUiData(
            levelInfo, Get<UnitViewsStorage>(), uiController, garageController, datetimeService, unitsViewService,
            Get<UiPathFactory>(), TarnWrapper.LocalizationManager, Get<IActivityLayoutsObserver>(),
            Get<IPurchaseMetadataProvider>(), servicesContainer, analytics, commonRepository, Get<INavigation>(),
            remoteServicesManager, Get<MetaTutorialController>(), datetimeSyncService));
        return Task.CompletedTask;
    }
}
