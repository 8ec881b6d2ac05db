/*
 * Shows one quest in a popup whose main button closes it and then runs the action supplied with
 * the data. Initialize drops the old click subscriptions, renders the quest and subscribes the
 * buttons again. Render can be repeated for the same quest, as the debug button does after
 * publishing a completion. Disabling the popup ends the subscriptions, so it needs Initialize
 * again before its buttons respond.
 */
using System.Reactive.Disposables;
using Skirmish.Data.Debugging;
using Skirmish.Events.Quests;
using Skirmish.Framework.Reactive;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Supplies;

/// <param name="OnClickAction">Runs after the main button has closed the popup.</param>
public sealed record QuestInfoLayoutData(Quest Quest, Action? OnClickAction);

/// <summary>The description, progress and rewards of one quest of the grid.</summary>
public sealed class QuestInfoLayout : BaseLayout, IInitializableLayout<QuestInfoLayoutData>
{
    private const string QUEST_TARGET_STRING_FORMAT = "({0}/{1})";

    public StatefulComponent view = null!;
    public ProgressBar progressBar = null!;
    public RewardViews rewardViews = null!;
    public Vector2 rewardCellSize = new(200, 200);

    private readonly CompositeDisposable subscriptions = [];

    public override bool IsIndividual => false;
    public Button ClaimButton => ClaimView.GetButton(ButtonRole.Claim).Button;

    private StatefulComponent ClaimView => view.GetInnerComponent(InnerComponentRole.BuyButton);

    public void Initialize(QuestInfoLayoutData data, CommonUiData commonUiData)
    {
        // Without this, a second Initialize would leave the earlier handlers attached, and one
        // click would run both actions. Clear keeps the collection usable, whereas after Dispose
        // it would dispose new subscriptions as they were added.
        subscriptions.Clear();
        Render(data.Quest, commonUiData);

        var debugButton = view.GetButton(ButtonRole.Debug).Button;
        debugButton.IsInteractable = commonUiData.Services.Get<IDebugService>().IsEnabled;
        debugButton.OnClick.Subscribe(_ =>
        {
            Host.Current.Broker.Publish(new DebugCompleteQuestData(data.Quest.Id));
            // The texts and the bar don't follow the quest by themselves, so they are drawn again
            // from its current progress.
            Render(data.Quest, commonUiData);
        }).AddTo(subscriptions);
        ClaimButton.OnClick.Subscribe(_ =>
        {
            // Hide is started but not awaited, so the action can begin while the popup is still
            // hiding. Without an action the button only closes the popup.
            Hide().Forget();
            data.OnClickAction?.Invoke();
        }).AddTo(subscriptions);
        view.GetButtons(ButtonRole.Close).Select(close => close.Button).SubscribeClicks(_ => Hide().Forget())
            .AddTo(subscriptions);
    }

    protected override void OnDisabled() => subscriptions.Clear();

    private void Render(Quest quest, CommonUiData ui)
    {
        var texts = ui.LocalizationManager;
        view.SetText(TextRole.Header, texts.GetLocalizedString(QUEST_INFO_HEADER));
        view.SetText(TextRole.Header1, texts.GetLocalizedString(QUEST_INFO_REWARDS_HEADER));
        view.SetText(TextRole.Description, quest.Description);
        view.SetImage(ImageRole.Icon, quest.GetIcon());
        progressBar.Set(quest.Progress.Value, quest.TargetProgress);
        view.SetText(TextRole.Challenge, string.Format(QUEST_TARGET_STRING_FORMAT, quest.Progress.Value, quest.TargetProgress));
        // The label depends on completion, but the click runs the same action either way, so the
        // caller has to supply one that suits the quest's state.
        ClaimView.SetText(TextRole.Reward,
            texts.GetLocalizedString(quest.IsCompleted ? QUEST_INFO_CLAIM_BUTTON : QUESTS_BUTTON_GO));
        // Filling replaces the old cards, so a repeated Render doesn't add duplicates; the new
        // cards need their size set again.
        foreach (var card in view.GetContainer(ContainerRole.Container).FillWithRewards(quest.Rewards, rewardViews, ui))
            card.Transform.Size = rewardCellSize;
    }
}
