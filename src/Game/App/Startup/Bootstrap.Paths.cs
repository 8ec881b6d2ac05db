/*
 * Maps path names to the commands that open screens. A command is built when its destination is
 * requested, and null tells the caller that the feature is unavailable at that time.
 */
using Skirmish.Data;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitPaths()
    {
        var paths = Get<UiPathFactory>();
        // The lambda delays the check, so an auto-battler that starts after this registration can
        // still be reached.
        paths.AddDestination("autobattler", _ => GetAutoBattlerLayoutCommand());
        // The one destination here that uses its argument, the quests tab to open.
        paths.AddDestination("quests", CreateShowQuestsCommand);
        paths.AddDestination("arena", _ => CreateShowArenaCommand());
    }

    private ILayoutCommand? CreateShowArenaCommand() => arenaManager.IsStarted
        ? new LayoutRestrictionCommand<ArenaLayout>(
            new ShowLayoutCommand<ArenaLayout, ArenaLayoutData>(new(arenaManager, Get<ArenaRewardsShowUpController>())),
            layoutRestrictionsManager)
        : null;

    /// <summary>
    /// Requires at least one shown quest list; the tab may be null.
    /// </summary>
    private ILayoutCommand? CreateShowQuestsCommand(string? tab) => questsService.GetShownLists().Any()
        ? new ShowLayoutCommand<QuestsLayout, QuestsLayoutData>(
            new(questsService, datetimeService, Constants.EventPlacements.MAIN_BUTTON_SHOW_OFFER, tab))
        : null;
}
