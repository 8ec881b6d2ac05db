using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private readonly Subject<string> impossibleUpgrades = new();
    private UnitsViewService unitsViewService = null!;
    private GarageController garageController = null!;

    private void InitUnitsController()
    {
        unitsViewService = new UnitsViewService(
            Get<Db>(), Get<IUnitUpgradeService>(), Get<UnitViewsStorage>(), Get<IUserService>(), impossibleUpgrades,
            Get<ICombatPowerCalculator>(), Get<IUserGameProfileService>());
        DisposeOnQuit(unitsViewService);
        unitsViewService.Initialize();
        DisposeOnQuit(garageController = new GarageController(Get<Db>(), unitsViewService, Get<UiController>()));
    }
}
