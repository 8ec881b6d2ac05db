using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Messages;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private UnitsViewService unitsViewService = null!;
    private GarageController garageController = null!;

    private void InitUnitsController()
    {
        var impossibleUpgrades = new Subject<string>();
        DisposeOnQuit(impossibleUpgrades.Subscribe(_ => ExceptionMessageView.Message(
            Get<ILocalizationManager>().GetLocalizedString(Constants.Localization.NOT_ENOUGH_CURRENCY))));

        unitsViewService = new UnitsViewService(
            Db.Instance, Get<IUnitUpgradeService>(), Get<UnitViewsStorage>(), Get<IUserService>(), impossibleUpgrades,
            Get<ICombatPowerCalculator>(), Get<IUserGameProfileService>());
        DisposeOnQuit(unitsViewService);
        unitsViewService.Initialize();
        DisposeOnQuit(garageController = new GarageController(Db.Instance, unitsViewService, Get<UiController>()));
    }
}
