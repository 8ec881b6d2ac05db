using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.Data.Settings;
using Skirmish.Events.Passes;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.LiveOps.Notifications;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials;

namespace Skirmish.Ui.Menu;

/// <summary>The data of one menu visit.</summary>
/// <param name="ShowAutoBattlerPresenter">Opens the entry screen of the auto-battle.</param>
public sealed record MainLayoutData(
    IArenaFacade ArenaFacade, ArenaRewardsShowUpController ArenaRewardsShowUpController, IQuestsService QuestsService,
    IBattlePassService BattlePassService, MainLayoutConfig Config, IRaceEventNotificationHandler RaceEventNotificationHandler,
    MetaTutorialController MetaTutorialController, IAutoBattlerService AutoBattlerService,
    INotificationsService NotificationsService, Action ShowAutoBattlerPresenter,
    ILayoutRestrictionsManager LayoutRestrictionsManager)
{
    /// <summary>True until the menu has been shown with this record.</summary>
    public bool IsFirstShow { get; set; } = true;
}
