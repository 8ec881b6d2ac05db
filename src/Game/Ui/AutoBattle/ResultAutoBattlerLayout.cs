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
    private CommonUiData commonUiData = null!;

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
        this.commonUiData = commonUiData;
        foreach (var level in component.Texts.Where(text => text.Role == (int)TextRole.Level))
            level.SetText(commonUiData.LocalizationManager.Format(HEADER_LEVEL_NAME, data.Level));
    }

    /// <param name="rewardMultiplier">How many times the rewards the player gets in all with an ad.</param>
    public void SetIsWinState(bool isWin, float rewardMultiplier, ILocalizationManager localizationManager)
    {
        component.SetState(isWin ? StateRole.ResultWin : StateRole.ResultLose);
        component.SetText(TextRole.Claim, localizationManager.Format(
            AUTO_BATTLER_RESULT_BACK, rewardMultiplier.ToString(CultureInfo.InvariantCulture)));
        (isWin ? winAudio : loseAudio).Play();
        HapticFeedback.Play(isWin ? winHaptic : loseHaptic);
    }

    /// <summary>Shows the player's units, by their ids.</summary>
    public void SetSquad(IReadOnlyList<string> squad, bool isWin) =>
        (isWin ? winSquad : loseSquad).Sprite = createSquadPicture(squad, isWin);

    /// <summary>Shows the idle income per hour before and after the win.</summary>
    public void SetIncome(float previousIncome, float newIncome, ILocalizationManager localizationManager)
    {
        this.previousIncome.Text = Format(previousIncome);
        this.newIncome.Text = Format(newIncome);

        string Format(float income) => localizationManager.Format(
            "auto_battler_result_income_format", income.ToString("0.00", CultureInfo.InvariantCulture));
    }

    public void SetRewards(IReadOnlyList<IReward> rewards)
    {
        IClientReward[] shown = [.. rewards.Cast<IClientReward>()];
        rewardContainer.Transform.Clear(isImmediate: true);
        var views = rewardViews.CreateViews(
            shown.Select(reward => new RewardViewData(reward, commonUiData)), rewardContainer.Transform);
        currentRewards = [.. shown.Zip(views)];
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

    /// <param name="Level">Starts at 1.</param>
    public sealed record Data(int Level);
}
