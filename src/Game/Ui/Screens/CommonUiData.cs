using Skirmish.AdsAnalytics.Features;
using Skirmish.Backend.Accounts;
using Skirmish.Data.Levels;
using Skirmish.Data.Repositories;
using Skirmish.Economy.Presentation;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Tutorials;

namespace Skirmish.Ui.Screens;

/// <summary>The services that every screen receives with its data.</summary>
public sealed record CommonUiData(
    ILevelInfo LevelInfo,
    UnitViewsStorage UnitViewsStorage,
    UiController UiController,
    GarageController GarageController,
    IDatetimeService DatetimeService,
    IUnitsViewService UnitsViewService,
    UiPathFactory UiPathFactory,
    ILocalizationManager LocalizationManager,
    IActivityLayoutsObserver ActivityLayoutsObserver,
    IPurchaseMetadataProvider PurchaseMetadataProvider,
    IServicesContainer Services,
    IAnalyticFacade AnalyticFacade,
    ICommonRepository CommonRepository,
    INavigation Navigation,
    IRemoteServicesManager RemoteServicesManager,
    MetaTutorialController MetaTutorialController,
    IDatetimeSyncService DatetimeSyncService);
