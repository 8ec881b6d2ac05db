/*
 * Prepares the unit views, then the view service that uses them, then the garage controller on top
 * of both. Each step awaits the one before it, so the garage controller never gets a view service
 * that is still initializing.
 */
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private readonly Subject<string> impossibleUpgrades = new();
    private UnitsViewService unitsViewService = null!;
    private GarageController garageController = null!;

    private async Task InitUnitViews()
    {
        var unitViewsStorage = Get<UnitViewsStorage>();
        // Also published through the static locator, for code that gets no injected storage.
        StorageLocator.Register<UnitViewsStorage>(unitViewsStorage);
        await unitViewsStorage.Initialize();
        await InitUnitsController(unitViewsStorage);
    }

    private async Task InitUnitsController(UnitViewsStorage unitViewsStorage)
    {
        var unitTypeViewData = (await Host.Current.Assets.Load<UnitTypeViewData>("UnitTypeViewData")).Value;
        unitsViewService = new UnitsViewService(
            Db.Instance, unitUpgradeService, unitViewsStorage, unitTypeViewData, userService, impossibleUpgrades,
            combatPowerCalculator, userGameProfileService);
        // Added before it is initialized, so that it is still disposed if InitializeAsync throws.
        gameDisposables.Add(unitsViewService);
        await unitsViewService.InitializeAsync();
        gameDisposables.Add(garageController = new GarageController(Db.Instance, unitsViewService, uiController));
    }
}
