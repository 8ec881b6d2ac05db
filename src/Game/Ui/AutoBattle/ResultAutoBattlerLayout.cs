using System.Globalization;
using System.Reactive;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.SceneObjects;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle;

/// <summary>The result of an auto-battle: the rewards and the higher idle income of a win, or the ways on after a loss.</summary>
public sealed class ResultAutoBattlerLayout : BaseLayout, IInitializableLayout<ResultAutoBattlerLayout.Data>
{
    public StatefulComponent component = null!;
    public Image winSquad = null!, loseSquad = null!;
    public Label previousIncome = null!, newIncome = null!;
    public Control rewardContainer = null!;
    public RewardViews rewardViews = null!;
    public AudioKey winAudio, loseAudio;
    public HapticPreset winHaptic, loseHaptic;

    /// <summary>Returns a picture of a squad, by its unit ids and whether it has won.</summary>
    public Func<IReadOnlyList<string>, bool, Sprite> createSquadPicture = null!;

    private List<(IClientReward Reward, RewardView View)> currentRewards = [];
    private Data? data;

    public IObservable<Unit> ShopButtonClicked => component.GetButton(ButtonRole.ShopButton).OnClick;
    public IObservable<Unit> GarageButtonClicked => component.GetButton(ButtonRole.GarageButton).OnClick;
    public IObservable<Unit> ClaimButtonClicked => component.GetButton(ButtonRole.Claim).OnClick;
    public IObservable<Unit> ClaimMultiplyButtonClicked => component.GetButton(ButtonRole.Buy).OnClick;
    public IObservable<Unit> BackButtonClicked => component.GetButton(ButtonRole.Back).OnClick;
    public IObservable<Unit> ContinueButtonClicked => component.GetButton(ButtonRole.Continue).OnClick;
    public RectTransform ClaimButton => component.GetButton(ButtonRole.Claim).Button.Transform;
    public RectTransform RewardButton => component.GetButton(ButtonRole.Buy).Button.Transform;

    public void Initialize(Data data, CommonUiData commonUiData)
    {
        // Runs again when an overlay above the screen closes.
        if (ReferenceEquals(data, this.data)) return;
        this.data = data;
        var texts = commonUiData.LocalizationManager;
        SetIsWinState(data.IsWin);
        foreach (var level in component.Texts.Where(text => text.Role == (int)TextRole.Level))
            level.SetText(texts.Format(HEADER_LEVEL_NAME, data.Level));
        (data.IsWin ? winSquad : loseSquad).Sprite = createSquadPicture(data.Squad, data.IsWin);
        if (!data.IsWin) return;
        component.SetText(TextRole.Claim, texts.Format(
            AUTO_BATTLER_RESULT_BACK, data.RewardMultiplier.ToString(CultureInfo.InvariantCulture)));
        SetIncome(previousIncome, data.PreviousIncome);
        SetIncome(newIncome, data.NewIncome);
        SetRewards(data.Rewards, commonUiData);

        void SetIncome(Label label, float value) =>
            label.Text = texts.Format("auto_battler_result_income_format", value.ToString("0.00"));
    }

    /// <summary>Adds to the amounts that are shown.</summary>
    public void RaiseRewards(IReadOnlyList<IReward> rewards)
    {
        foreach (var (reward, view) in currentRewards)
            if (rewards.OfType<IClientReward>().FirstOrDefault(reward.CanMerge) is { } added)
                view.AddReward(added, isForce: false);
    }

    public void SetupVip(bool hasVip)
    {
        component.GetObject(ObjectRole.Vip).Object.SetActive(hasVip);
        component.GetObject(ObjectRole.Ads).Object.SetActive(!hasVip);
        component.GetButton(ButtonRole.Buy).Button.RequiresFocus = !hasVip;
    }

    private void SetIsWinState(bool isWin)
    {
        component.SetState(isWin ? StateRole.ResultWin : StateRole.ResultLose);
        (isWin ? winAudio : loseAudio).Play();
        HapticFeedback.Play(isWin ? winHaptic : loseHaptic);
    }

    private void SetRewards(IReadOnlyList<IReward> rewards, CommonUiData ui)
    {
        IClientReward[] shown = [.. rewards.Cast<IClientReward>()];
        rewardContainer.Transform.Clear(isImmediate: true);
        var views = rewardViews.CreateViews(shown.Select(reward => new RewardViewData(reward, ui)), rewardContainer.Transform);
        currentRewards = [.. shown.Zip(views)];
    }

    /// <param name="Level">Starts at 1.</param>
    /// <param name="Squad">The ids of the player's units.</param>
    /// <param name="RewardMultiplier">How many times the rewards the player gets in all with an ad.</param>
    /// <param name="PreviousIncome">The idle income per hour before the win.</param>
    public sealed record Data(
        int Level, bool IsWin, IReadOnlyList<string> Squad, IReadOnlyList<IReward> Rewards, float RewardMultiplier,
        float PreviousIncome, float NewIncome);
}
