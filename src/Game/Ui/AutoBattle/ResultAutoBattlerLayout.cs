/*
 * Shows the outcome of a battle and offers the buttons that lead on from it. Initialize stores the
 * shared UI data and builds the reward factory, so it must run before SetRewards. SetIsWinState
 * selects the win or loss look with its texts, sound and haptics, while the other setters fill in
 * squad, income and rewards. SetRewards remembers the views it creates, and RaiseRewards later
 * adds to those same views.
 */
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

/// <summary>The result of an auto-battle: the rewards and the higher idle income of a win, or the choices after a loss.</summary>
public sealed class ResultAutoBattlerLayout : BaseLayout, IClosableLayout, IInitializableLayout<ResultAutoBattlerLayout.Data>
{
    /// <summary>
    /// Writes two digits after the decimal mark: 12.5 becomes 12.50.
    /// </summary>
    private const string ONE_DIGIT_AFTER_POINT_FORMAT = "0.00";

    public StatefulComponent component = null!;
    public Image winSquad = null!, loseSquad = null!;
    public RewardViews rewardViews = null!;
    public AudioKey[] winAudio = [], loseAudio = [];
    public HapticPreset winHaptic, loseHaptic;

    /// <summary>Returns a picture of a squad, by its unit ids and whether it has won.</summary>
    public Func<IReadOnlyList<string>, bool, Sprite> createSquadPicture = null!;

    /// <summary>
    /// Each reward's data with the view that shows it, so RaiseRewards can find the view to raise.
    /// Empty until SetRewards has run.
    /// </summary>
    private List<(RewardViewData Data, RewardView View)> currentRewards = [];
    private RewardsViewFactory<RewardView> rewardViewFactory = null!;
    private CommonUiData cacheCommonUiData = null!;

    public IObservable<Unit> ShopButtonClicked => component.GetButton(ButtonRole.ShopButton).OnClick;
    public IObservable<Unit> GarageButtonClicked => component.GetButton(ButtonRole.GarageButton).OnClick;
    public IObservable<Unit> ClaimButtonClicked => component.GetButton(ButtonRole.Claim).OnClick;
    public IObservable<Unit> ClaimMultiplyButtonClicked => component.GetButton(ButtonRole.Buy).OnClick;
    public IObservable<Unit> BackButtonClicked => component.GetButton(ButtonRole.Back).OnClick;
    public IObservable<Unit> ContinueButtonClicked => component.GetButton(ButtonRole.Continue).OnClick;
    public RectTransform ClaimButton => component.GetButton(ButtonRole.Claim).Button.Transform;
    public RectTransform RewardButton => component.GetButton(ButtonRole.Buy).Button.Transform;

    /// <summary>
    /// The win body is the first component with the Body role and the loss body the second, so
    /// their order in the layout matters.
    /// </summary>
    private StatefulComponent WinBody => GetInnerComponent(InnerComponentRole.Body, 0);

    public void Initialize(Data data, CommonUiData commonUiData)
    {
        cacheCommonUiData = commonUiData;
        rewardViewFactory = new(new InstantiateViewsFactory<RewardViewData, RewardView>(rewardViews.Views));
        component.SetText(TextRole.Level, commonUiData.LocalizationManager.Format(HEADER_LEVEL_NAME, data.Level));
    }

    /// <param name="rewardMultiplier">How many times the rewards the player gets in all with an ad.</param>
    /// <param name="isTimeOver">Whether the time limit has decided the battle.</param>
    public void SetIsWinState(
        bool isWin, float rewardMultiplier, ILocalizationManager localizationManager, bool isTimeOver = false)
    {
        // Besides drawing, the method plays sounds and haptics, so a repeated call plays them
        // again.
        component.SetState(isWin ? StateRole.ResultWin : StateRole.ResultLose);
        // The two roles are ordered differently: a win uses body 0 and header 1, a loss body 1 and
        // header 0.
        GetInnerComponent(InnerComponentRole.Body, isWin ? 0 : 1).SetText(TextRole.Header,
            Localize((isWin, isTimeOver) switch
            {
                (true, false) => AUTO_BATTLER_RESULT_WIN_DESCRIPTION,
                (true, true) => AUTO_BATTLER_RESULT_WIN_TIME_DESCRIPTION,
                (false, false) => AUTO_BATTLER_RESULT_LOSE_DESCRIPTION,
                (false, true) => AUTO_BATTLER_RESULT_LOSE_TIME_DESCRIPTION,
            }));
        GetInnerComponent(InnerComponentRole.Header, isWin ? 1 : 0)
            .SetText(TextRole.Header, Localize(isWin ? ARENA_RESULT_WIN_HEADER : ARENA_RESULT_LOSE_HEADER));

        component.SetText(TextRole.GarageButton, Localize(ARENA_RESULT_GARAGE_BUTTON));
        component.SetText(TextRole.ShopButton, Localize(ARENA_RESULT_SHOP_BUTTON));
        component.SetText(TextRole.Action, Localize(AUTO_BATTLER_RESULT_WIN_CONTINUE));
        // The invariant culture writes 1.5 with a point in every language, unlike the income,
        // which follows the player's culture.
        component.SetText(TextRole.Claim, localizationManager.Format(
            AUTO_BATTLER_RESULT_BACK, rewardMultiplier.ToString(CultureInfo.InvariantCulture)));
        component.SetText(TextRole.CloseText, Localize(AUTO_BATTLER_RESULT_LOSE_BACK));
        component.SetText(TextRole.Restart, Localize(AUTO_BATTLER_RESULT_LOSE_TRY_AGAIN));
        // Pairs by position: the first Description text gets the win caption and the second the
        // loss caption. Further texts are left as they are.
        string[] columns = [AUTO_BATTLER_RESULT_WIN_HEADER_COLUMNS, AUTO_BATTLER_RESULT_LOSE_HEADER_COLUMNS];
        foreach (var (text, key) in component.Texts.Where(text => text.Role == (int)TextRole.Description).Zip(columns))
            text.SetText(Localize(key));
        // Income is shown only on the win body, so a loss skips its caption.
        if (isWin) WinBody.SetText(TextRole.CoinBonus, Localize(AUTO_BATTLER_RESULT_INCOME_HEADER));

        // Starts each sound of the chosen list without waiting for the one before. An empty list
        // plays nothing.
        foreach (var sound in isWin ? winAudio : loseAudio) sound.Play();
        HapticFeedback.Play(isWin ? winHaptic : loseHaptic);

        string Localize(string key) => localizationManager.GetLocalizedString(key);
    }

    /// <summary>Shows the player's units, by their ids.</summary>
    public void SetSquad(IReadOnlyList<string> squad, bool isWin) =>
        (isWin ? winSquad : loseSquad).Sprite = createSquadPicture(squad, isWin);

    /// <summary>Shows the idle income per hour before and after the win.</summary>
    public void SetIncome(float previousIncome, float newIncome, ILocalizationManager localizationManager)
    {
        // The first column holds the income before the win, the second the income after it.
        WinBody.SetText(TextRole.ColumnHeader1, Format(previousIncome));
        WinBody.SetText(TextRole.ColumnHeader2, Format(newIncome));

        string Format(float income) => localizationManager.Format(AUTO_BATTLER_RESULT_INCOME_FORMAT,
            income.ToString(ONE_DIGIT_AFTER_POINT_FORMAT, CultureInfo.CurrentCulture));
    }

    /// <summary>
    /// Replaces the rewards shown before. Null counts as an empty list, so it clears the container
    /// and leaves RaiseRewards nothing to change.
    /// </summary>
    public void SetRewards(IReadOnlyList<IReward>? rewards)
    {
        var container = component.GetContainer(ContainerRole.Container);
        container.ClearTransform();
        // The cast requires each reward to be a client reward; another kind throws once the
        // sequence is read while filling the container.
        var data = (rewards ?? []).Select(reward => new RewardViewData((IClientReward)reward, cacheCommonUiData));
        // Stored as a list, so RaiseRewards works on the very views created here.
        currentRewards = [.. container.FillWithItems(data, rewardViewFactory)];
    }

    /// <summary>Adds to the amounts that are shown.</summary>
    public void RaiseRewards(IReadOnlyList<IReward> rewards)
    {
        // Each view takes the first added reward that can merge with its own: if 100 coins are
        // shown, 100 more go to that view. An added reward that merges with none of them changes
        // nothing and gets no new view.
        foreach (var (data, view) in currentRewards)
            if (rewards.OfType<IClientReward>().FirstOrDefault(data.ClientReward.CanMerge) is { } added)
                view.AddReward(added, isForce: false);
    }

    /// <summary>
    /// With VIP the reward button shows the VIP mark and does not require focus; without it, it
    /// shows the ad mark and does.
    /// </summary>
    public void SetupVip(bool hasVip)
    {
        component.GetObject(ObjectRole.Vip).Object.SetActive(hasVip);
        component.GetObject(ObjectRole.Ads).Object.SetActive(!hasVip);
        component.GetButton(ButtonRole.Buy).Button.RequiresFocus = !hasVip;
    }

    /// <summary>
    /// The index counts only components with this role, in their order in the list. An index past
    /// the last one throws.
    /// </summary>
    private StatefulComponent GetInnerComponent(InnerComponentRole role, int index) =>
        component.InnerComponents.Where(inner => inner.Role == (int)role).ElementAt(index).InnerComponent;

    /// <param name="Level">Starts at 1.</param>
    public sealed record Data(int Level);
}
