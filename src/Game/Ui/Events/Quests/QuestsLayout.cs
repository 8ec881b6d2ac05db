/*
 * Builds the quests screen once, with a button and a tab for each enabled list, and switches
 * between the tabs. Initialize starts Build, which waits until the cycles of all these lists have
 * started, fills both containers and opens the requested tab. The buttons and tabs are stored
 * under the list's id, and OpenTab needs an entry in both dictionaries. A path emitted by a tab
 * hides the screen and is then followed.
 */
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Events.Quests;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Reactive;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Quests;

/// <param name="SpecificTab">The id of the list to open; without one, the first list opens.</param>
public sealed record QuestsLayoutData(
    IQuestsService QuestsService, IDatetimeService DatetimeService, string Placement, string? SpecificTab);

/// <summary>One tab per quests list that is shown at the player's level.</summary>
public sealed class QuestsLayout : BaseLayout, IInitializableLayout<QuestsLayoutData>
{
    public StatefulComponent component = null!;

    private readonly OrderedDictionary<string, QuestsTabView> tabViews = [];
    private readonly OrderedDictionary<string, StatefulComponent> tabButtons = [];
    private bool isInitialized;

    public override bool IsIndividual => false;
    public IReadOnlyDictionary<string, QuestsTabView> TabViews => tabViews;

    public void Initialize(QuestsLayoutData data, CommonUiData commonUiData)
    {
        // Runs again when a popup closes, and must then keep the selected tab.
        if (isInitialized) return;
        // Set before Build, which may wait for several frames, so that a second call in the
        // meantime does not build the tabs twice.
        isInitialized = true;
        Build(data, commonUiData).Forget();
    }

    public Button GetTabButton(string listId) => tabButtons[listId].GetButton(ButtonRole.Unknown).Button;

    protected override void OnStarted() => component.GetButtons(ButtonRole.Close).Select(close => close.Button)
        .SubscribeClicks(_ => Hide().Forget()).UntilDestroyed(this);

    private async Task Build(QuestsLayoutData data, CommonUiData ui)
    {
        component.SetText(TextRole.Header, ui.LocalizationManager.GetLocalizedString(Constants.Localization.QUESTS_HEADER));
        var lists = data.QuestsService.GetShownLists().ToList();
        // QuestsTabView.Render requires a started cycle. The token ties the wait to the life of
        // this screen.
        if (!AreCyclesStarted()) await Frames.Until(AreCyclesStarted, DestroyToken);

        component.GetContainer(ContainerRole.Buttons).FillWithItems(lists, AddTabButton);
        component.GetContainer(ContainerRole.Container).FillWithItems(lists, (item, list) =>
        {
            var tab = tabViews[list.Id] = item.GetComponent<QuestsTabView>()!;
            tab.Render(list, data.DatetimeService, ui.UiController, ui.Services.Get<IDebugService>(), data.Placement);
            tab.Subscribe(path => this.HideAndFollowPath(path, ui).Forget()).UntilDestroyed(this);
        });
        // An unknown or missing id falls back to the first list. Without any lists no tab is
        // opened.
        if (lists.Count > 0) OpenTab((lists.Find(list => list.Id == data.SpecificTab) ?? lists[0]).Id);

        bool AreCyclesStarted() => lists.TrueForAll(list => list.Cycle.IsCycleStart);
    }

    private void AddTabButton(StatefulComponent button, IQuestsFacade list)
    {
        tabButtons[list.Id] = button;
        button.SetText(TextRole.Description, list.Name);
        button.GetButton(ButtonRole.Unknown).OnClick.Subscribe(_ => OpenTab(list.Id)).UntilDestroyed(this);
        // ClaimablesChanged also emits on subscription, so the notification mark is right from the
        // start.
        list.ClaimablesChanged()
            .Subscribe(_ => button.GetObject(ObjectRole.Notification).Object.SetActive(list.Goals.Any(goal => goal.CanClaim)))
            .UntilDestroyed(this);
    }

    private void OpenTab(string listId)
    {
        foreach (var (id, tab) in tabViews)
        {
            // The chosen tab is switched off as well and then on again, so its OnEnabled sorts the
            // rows and scrolls to the top even when it was already open.
            tab.Object.SetActive(false);
            tabButtons[id].SetState(id == listId ? StateRole.Active : StateRole.Disabled);
        }
        tabViews[listId].Object.SetActive(true);
    }
}
