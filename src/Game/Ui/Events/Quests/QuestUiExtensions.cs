using System.Reactive;
using Skirmish.Events.Quests;
using Skirmish.LiveOps.Cycles;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Events.Quests;

/// <summary>Helpers shared by the quests screen and the supplies screen.</summary>
public static class QuestUiExtensions
{
    public static Sprite GetIcon(this Quest quest) => StorageLocator.Get<IQuestIconsStorage>()!.Get(quest.Icon);

    /// <summary>Closes the screen even if the quest's navigation path matches no screen.</summary>
    public static async Task HideAndFollowPath(this BaseLayout screen, string path, CommonUiData ui)
    {
        screen.Hide().Forget();
        foreach (var command in ui.UiPathFactory.GetPath(path)) await command.Execute(ui.UiController, CancellationToken.None);
    }

    /// <summary>
    /// Emits whenever one of the list's quests or chests is completed or claimed, and when a cycle replaces them.
    /// </summary>
    public static IObservable<Unit> ClaimablesChanged(this IQuestsFacade list) => list.Cycle
        .Select((StartCycleEvent _) => Unit.Default).StartWith(Unit.Default)
        .Select(start => list.Goals.Select(Changed).Merge().StartWith(start)).Switch();

    public static IEnumerable<IQuestsFacade> GetShownLists(this IQuestsService service) =>
        service.QuestsManagers.Values.Where(list => list.IsEnabled);

    private static IObservable<Unit> Changed(QuestGoal goal) =>
        goal.Completed.Select(_ => Unit.Default).Merge(goal.Claimed.Select(_ => Unit.Default));
}
