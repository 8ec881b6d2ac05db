/*
 * Shows one quest as a row with its texts, progress bar and action button, and keeps them up to
 * date while the quest progresses. Render binds the row to a quest and can be called again for
 * another one. A press either claims the rewards or emits the quest's path for the owner to
 * follow. ShowProgress derives the whole look of the row from the quest's current state, so it
 * runs after each change.
 */
using System.Reactive;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data.Debugging;
using Skirmish.Events.Quests;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Publisher;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Quests;

/// <summary>The row of one quest. Emits the quest's path when "go" is pressed, and a unit after every press.</summary>
public sealed class QuestView : Control, IObservable<string>, IObservable<Unit>
{
    public StatefulComponent component = null!;
    public StateView<RowState> row = null!;
    public Image progressImage = null!;
    public float fillProgressDuration = 0.5f;

    /// <summary>Played on a claim.</summary>
    public AudioKey buttonAudio;

    public HapticPreset hapticType;

    private readonly Subject<string> goPath = new();
    /// <summary>
    /// Emits after a claim or a path has been handled, so its subscribers already see the quest's
    /// new state.
    /// </summary>
    private readonly Subject<Unit> onQuestUpdate = new();
    private readonly CompositeDisposable compositeDisposable = [];
    private Quest currentQuest = null!;

    public Button ActionButton => ActionView.GetButton(ButtonRole.Action).Button;

    private StatefulComponent ActionView => component.GetInnerComponent(InnerComponentRole.ActionButton);

    public void Render(Quest quest, IDebugService debugService, string placement)
    {
        // Clear drops the subscriptions to the previous quest but keeps the container usable.
        // After Dispose, anything added to it would be disposed at once.
        compositeDisposable.Clear();
        currentQuest = quest;
        Object.Name = quest.Id;
        component.SetText(TextRole.Description, quest.Description);
        component.SetText(TextRole.Reward, quest.Points);
        component.SetImage(ImageRole.Icon, quest.GetIcon());
        ShowProgress(isAnimated: false);

        ActionButton.OnClick.Subscribe(_ => Press(placement)).AddTo(compositeDisposable);
        // The first value is skipped because the current progress has just been drawn without
        // animation.
        quest.Progress.Skip(1).Subscribe(_ => ShowProgress(isAnimated: true)).AddTo(compositeDisposable);
        var debugButton = component.GetButton(ButtonRole.Debug).Button;
        debugButton.Object.SetActive(debugService.IsEnabled);
        debugButton.OnClick.Subscribe(_ => Host.Current.Broker.Publish(new DebugCompleteQuestData(quest.Id)))
            .AddTo(compositeDisposable);
    }

    public IDisposable Subscribe(IObserver<string> observer) => goPath.Subscribe(observer);
    public IDisposable Subscribe(IObserver<Unit> observer) => onQuestUpdate.Subscribe(observer);

    protected override void OnDestroyed() => compositeDisposable.Dispose();

    private void Press(string placement)
    {
        if (currentQuest.CanClaim)
        {
            var point = (RectTransform)component.GetObject(ObjectRole.Point).Object.Transform;
            currentQuest.ClaimRewards(placement).FlyToCounters(point);
            // Must follow the claim, or the row would still look claimable.
            ShowProgress(isAnimated: true);
            buttonAudio.Play();
        }
        else goPath.OnNext(currentQuest.GoToCompletePath);

        onQuestUpdate.OnNext(default);
        HapticFeedback.Play(hapticType);
    }

    private void ShowProgress(bool isAnimated)
    {
        // The order of the cases matters: a completed quest whose rewards can still be claimed
        // must match the first case and not the second. An unfinished quest with an empty path has
        // nowhere to go, so its button gets the disabled state.
        var (rowState, buttonState, labelKey) = currentQuest switch
        {
            { CanClaim: true } => (RowState.Claimable, StateRole.Ready, QUESTS_BUTTON_CLAIM),
            { IsCompleted: true } => (RowState.Done, StateRole.Complete, QUESTS_BUTTON_GO),
            { GoToCompletePath: "" } => (RowState.InProgress, StateRole.Disabled, QUESTS_BUTTON_CLAIM),
            _ => (RowState.InProgress, StateRole.Active, QUESTS_BUTTON_GO),
        };
        row.State = rowState;
        ActionView.SetState(buttonState);
        ActionView.SetText(TextRole.Description, TarnWrapper.LocalizationManager.GetLocalizedString(labelKey));
        component.SetText(TextRole.Progress, $"{currentQuest.Progress.Value}/{currentQuest.TargetProgress}");

        // A completed quest fills the bar whatever its counter says. The cast avoids integer
        // division: 3 of 10 gives 0.3 and not 0.
        var fill = currentQuest.IsCompleted ? 1 : currentQuest.Progress.Value / (float)currentQuest.TargetProgress;
        if (isAnimated) progressImage.FillTo(fill, fillProgressDuration);
        else progressImage.FillAmount = fill;
    }
}
