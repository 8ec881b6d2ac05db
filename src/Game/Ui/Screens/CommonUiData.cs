using Skirmish.AdsAnalytics.Features;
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

namespace Skirmish.Ui.Screens;

/// <summary>The services that every screen receives with its data.</summary>
public sealed record CommonUiData(
    UnitViewsStorage UnitViewsStorage,
    UiController UiController,
    IDatetimeService DatetimeService,
    IDatetimeSyncService DatetimeSyncService,
    UiPathFactory UiPathFactory,
    ILocalizationManager LocalizationManager,
    IActivityLayoutsObserver ActivityLayoutsObserver,
    IPurchaseMetadataProvider PurchaseMetadataProvider,
    IServicesContainer Services,
    IAnalyticFacade AnalyticFacade,
    ICommonRepository CommonRepository,
    INavigation Navigation,
    GarageController GarageController,
    IUnitsViewService UnitsViewService);
