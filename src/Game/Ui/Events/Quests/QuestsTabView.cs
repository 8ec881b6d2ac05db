/*
 * Fills one tab of the quests screen from a list and refills it whenever a new cycle starts.
 * Render draws the current cycle, then subscribes to cycle starts, a one-second timer and the info
 * button. The rows are created in sorted order, and OnEnabled sorts them again when the tab is
 * shown. Paths emitted by the rows are passed on through goPath to the screen.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Events.Quests;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Cycles;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Quests;

/// <summary>One quests list: its countdown, its points bar and its quests. Emits the paths of pressed "go" buttons.</summary>
public sealed class QuestsTabView : Control, IObservable<string>
{
    public StatefulComponent component = null!;
    public ScrollView scrollRect = null!;

    private readonly Subject<string> goPath = new();
    /// <summary>
    /// Pairs each row with its quest, so that OnEnabled can sort the rows by the state of their
    /// quests.
    /// </summary>
    private readonly List<(QuestView View, Quest Quest)> quests = [];
    private readonly CompositeDisposable compositeDisposable = [];

    /// <summary>In the order in which the rows were created.</summary>
    public IReadOnlyList<(QuestView View, Quest Quest)> Quests => quests;

    public QuestMainProgressView QuestMainProgressView =>
        field ??= component.GetInnerComponent(InnerComponentRole.Rewards).GetComponent<QuestMainProgressView>()!;

    /// <summary>The list's cycle must have started. The view renders itself again at every later cycle start.</summary>
    public void Render(
        IQuestsFacade list, IDatetimeService datetimeService, UiController uiController, IDebugService debugService,
        string placement)
    {
        // Ends the subscriptions of an earlier Render, which would otherwise keep drawing the
        // former list.
        compositeDisposable.Clear();
        RenderCycle();
        list.Cycle.Subscribe((StartCycleEvent _) => RenderCycle()).AddTo(compositeDisposable);
        RealTime.Every(1).Subscribe(_ => RenderTimer(list.Cycle, datetimeService)).AddTo(compositeDisposable);
        component.GetButton(ButtonRole.Info).OnClick
            .Subscribe(_ => uiController.LoadLayout<InfoLayout, InfoLayoutData>(new(list.Name, list.Information)))
            .AddTo(compositeDisposable);

        void RenderCycle()
        {
            QuestMainProgressView.Render(list.CurrentProgress, list.TargetProgress, list.ProgressRewards);
            RenderQuests(list, debugService, placement);
            RenderTimer(list.Cycle, datetimeService);
        }
    }

    public IDisposable Subscribe(IObserver<string> observer) => goPath.Subscribe(observer);

    protected override void OnEnabled()
    {
        // Rows move here and not at a claim, so they keep their places while the tab stays open.
        // The sort is stable: rows with equal keys stay in creation order.
        foreach (var (index, row) in quests.OrderBy(row => SortKey(row.Quest)).Index()) row.View.Object.SiblingIndex = index;
        scrollRect.Offset = Vector2.Zero;
    }

    protected override void OnDestroyed() => compositeDisposable.Dispose();

    /// <summary>
    /// Claimable quests come first, then unfinished ones, then those already claimed. Quests that
    /// are done, unfinished and claimable get 2, 1 and 0, so their order is reversed.
    /// </summary>
    private static int SortKey(Quest quest) => quest.CanClaim ? 0 : quest.IsCompleted ? 2 : 1;

    private void RenderQuests(IQuestsFacade list, IDebugService debugService, string placement)
    {
        // The callback below adds the rows of the new cycle, so those of the old one must go
        // first.
        quests.Clear();
        component.GetContainer(ContainerRole.Container).FillWithItems<Quest, QuestView>(
            list.Quests.Values.OrderBy(SortKey),
            (quest, view) =>
            {
                view.Render(quest, debugService, placement);
                // The type argument is needed because a QuestView is observable both as strings
                // and as units.
                view.Subscribe<string>(goPath.OnNext).UntilDestroyed(view);
                quests.Add((view, quest));
            },
            allChildren: false);
    }

    private void RenderTimer(ITimeCycle cycle, IDatetimeService datetimeService)
    {
        // Between two cycles there is no end time to count down to, so the last text stays.
        if (!cycle.IsCycleStart) return;
        // An end time that has already passed gives zero and not a negative time.
        var left = TimeSpan.FromTicks(Math.Max((cycle.EndTime - datetimeService.Now).Ticks, 0));
        component.SetText(TextRole.Timer,
            TarnWrapper.LocalizationManager.Format(Constants.Localization.QUESTS_DESCRIPTION, left.ToLocalizedString()));
    }
}
