/*
 * Takes a list of granted rewards from reveal to closing click. Initialize fills the texts, sorts
 * the rewards and starts Run, which awaits the reveal, swaps in the finished cards, adds the extra
 * offers, and lets a click close the screen only once the cards have had time to appear and the
 * screen is open. The sorted rewards list is shared by the card building and the final publishing,
 * and isOpen links AnimateShow to the waiting Run. Closing publishes one ApplyRewardData per
 * reward and one more for the account experience.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Presentation;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Rewards;

/// <summary>Reveals rewards that have already been granted, lists them, and offers the extra rewards of a chest.</summary>
public sealed partial class RewardsLayout : BaseLayout, IInitializableLayout<RewardsData>
{
    /// <summary>
    /// Run computes its wait from the same interval and duration that AnimateCompleteCards uses, so
    /// changing either value keeps the two in step.
    /// </summary>
    private const float CardInterval = 0.15f, CardSeconds = 0.5f, LargeCardsScale = 1.35f;
    private const int LargeCardsMaxCount = 3;

    public Button skipButton = null!, openImmediatelyButton = null!;
    public Label lootBoxNameText = null!, pressToContinueText = null!, openNowText = null!;
    public Control animationCardsBlock = null!, completeCardsBlock = null!, completeCardsParent = null!;

    /// <summary>Shown above rewards that do not come from a chest.</summary>
    public Control coinsPicture = null!, diamondsPicture = null!;

    public ScrollView completeRewardsScroll = null!;
    public RewardViews cardTemplates = null!;
    public Func<Control> createNewTag = null!;

    /// <summary>A result with at most this many cards and no extra rewards is moved to the middle.</summary>
    public int shortResultMaxCards;

    /// <summary>The parts that a short result moves down, and how far in a narrow and in a wide window.</summary>
    public (Control Part, float Narrow, float Wide)[] shortResultShifts = [];

    /// <summary>
    /// A sorted copy made by SetupUiState. Cards are built in this order, and ShowResult pairs them
    /// with rewards by position.
    /// </summary>
    private List<IClientReward> rewards = [];
    private CommonUiData commonUiDataCache = null!;
    private bool isOpen, isAnimating, isSimpleStyle;

    public override bool IsIndividual => false;

    /// <summary>The result is complete, and a click closes the screen.</summary>
    public bool CanContinue { get; private set; }

    public void Initialize(RewardsData data, CommonUiData commonUiData)
    {
        // While the flag is set, another call must not replace the data that Run is working on or
        // start a second Run over the same cards.
        if (isAnimating) return;
        SetupUiState(data, commonUiData);
        Run(data, DestroyToken).Forget();
    }

    /// <summary>
    /// Replaces the default fade, since Show has already activated the object. It only raises the
    /// flag that Run waits for, so Initialize must come before Show: SetupUiState clears the flag.
    /// </summary>
    protected override Task AnimateShow()
    {
        isOpen = true;
        return Task.CompletedTask;
    }

    protected override Task AnimateHide()
    {
        Object.SetActive(false);
        return Task.CompletedTask;
    }

    private void SetupUiState(RewardsData data, CommonUiData commonUiData)
    {
        // Must be assigned before Sort below, which takes its profit service from this cache.
        commonUiDataCache = commonUiData;
        isSimpleStyle = data.IsSimpleView;
        isOpen = false;
        isAnimating = true;
        rewards = Sort(data.Rewards);
        // A chest name is treated as a localization key; a null, empty or blank one falls back to
        // the general header.
        lootBoxNameText.Text = commonUiData.LocalizationManager.GetLocalizedString(
            string.IsNullOrWhiteSpace(data.LootBoxName) ? HEADER_CLAIMED : data.LootBoxName);
        openNowText.Text = commonUiData.LocalizationManager.GetLocalizedString(BUTTON_OPEN);
        additionalRewardsHeader.Text = commonUiData.LocalizationManager.GetLocalizedString(ADDITIONAL_REWARDS_HEADER);
        rewardsCounter.Text = $"{rewards.Count}";

        // Read before it is cleared below: the first chest gets the hint in place of the open
        // button, and later runs get the button while the flag stays false.
        var isFirstChest = commonUiData.CommonRepository.IsFirstChestOpen;
        pressToContinueText.Object.SetActive(isFirstChest);
        openImmediatelyButton.Object.SetActive(!isFirstChest);
        commonUiData.CommonRepository.IsFirstChestOpen = false;
        foreach (var part in extraCardsObjects.Prepend(completeCardsBlock)) part.Object.SetActive(false);
    }

    private async Task Run(RewardsData data, CancellationToken token)
    {
        // A failed reveal is logged and the method goes on, so the player still gets the result
        // and a way to close. Cancellation is let through and ends the method.
        try { await Reveal(data, token); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Host.Current.Log.Exception(error, "The rewards cannot be revealed");
        }

        var cardCount = rewards.Count;
        Host.Current.Log.RunGuarded(ShowResult);
        // The count grows only by what ShowExtraRewards returns, so an unchanged count on the next
        // line means that there are no extra cards. With a limit of 4, 3 rewards and 0 extras are
        // centred, but 3 rewards and 2 extras are not.
        Host.Current.Log.RunGuarded(() => cardCount += ShowExtraRewards(data.AdditionalRewardsData));
        if (cardCount == rewards.Count && rewards.Count <= shortResultMaxCards) CenterResult();
        foreach (var reward in data.Rewards.OfType<TokenReward>()) commonUiDataCache.UnitsViewService.SetUnitRewardShown(reward.Id);

        // Four cards wait 4 × 0.15 + 0.5 = 1.1 s, while the last card of a single list of four
        // starts at 0.45 s and ends at 0.95 s.
        await GameTime.Delay(cardCount * CardInterval + CardSeconds, token);
        await Frames.Until(() => isOpen, token);
        CanContinue = true;
        pressToContinueText.Object.SetActive(true);
        // Subscribed only at this point, so earlier clicks cannot close the screen through this
        // handler. Clicks are also dropped while isBuying is true.
        skipButton.OnClick.Where(_ => !isBuying).Subscribe(_ => ClaimRewardsAndHide()).UntilDestroyed(this);
    }

    private void ShowResult()
    {
        pressToContinueText.Object.SetActive(false);
        animationCardsBlock.Object.SetActive(false);
        completeCardsBlock.Object.SetActive(true);
        // Coins are the default picture: a list with both currencies, or with neither, shows
        // coins, and diamonds need a diamond reward without any coin reward.
        var showsDiamonds = rewards.OfType<DiamondReward>().Any() && !rewards.OfType<CoinReward>().Any();
        coinsPicture.Object.SetActive(chest == null && !showsDiamonds);
        diamondsPicture.Object.SetActive(chest == null && showsDiamonds);
        chestParent.Object.SetActive(true);
        chest?.Open();
        chest?.Object.SetParent(chestResultPoint.Object);
        chest?.Transform.FlyTo(chestResultPoint.Transform, seconds: 0.35);
        // Pairing by position works because AnimateCompleteCards returns one card per reward in
        // list order.
        foreach (var (reward, card) in rewards.Zip(AnimateCompleteCards(rewards, completeCardsParent, false)))
            if (reward is TokenReward token && IsNewUnitReward(token)) card.Has(createNewTag());
    }

    private void CenterResult()
    {
        // The shifts are set again when the window changes between narrow and wide. Distances are
        // stored as positive numbers and negated here, so 100 becomes y = -100.
        Frames.Watch(() => Host.Current.Canvases.IsWide).Subscribe(isWide =>
        {
            foreach (var (part, narrow, wide) in shortResultShifts)
                part.Transform.AnchoredPosition = new Vector2(0, isWide ? -wide : -narrow);
        }).UntilDestroyed(this);
        if (rewards.Count > LargeCardsMaxCount) return;
        // With the pivot at the top centre, enlarging leaves the top edge in place: a block 200
        // high becomes 270 and gains all 70 below.
        completeCardsParent.Transform.Pivot = new Vector2(0.5f, 1);
        completeCardsParent.Scaled(LargeCardsScale);
    }

    private List<RewardView> AnimateCompleteCards(List<IClientReward> list, Control parent, bool needAddAdditionalReward)
    {
        parent.Transform.DestroyChildren();
        // Cards start at scale 0 so that those waiting for their turn stay invisible. Collecting
        // them into a list also creates each card once, however often the list is read.
        List<RewardView> cards =
            [.. list.Select(reward => CreateRewardCard(reward, parent, isCompleteReward: true, needAddAdditionalReward).Scaled(0))];
        // The card at index 2 starts after 0.30 s and is full size at 0.80 s.
        foreach (var (index, card) in cards.Index())
            card.Transform.ScaleTo(1, CardSeconds).Eased(Ease.OutBack).Delayed(index * CardInterval);
        return cards;
    }

    /// <summary>
    /// The first matching template wins, so the order of the templates matters, and a reward that
    /// no template accepts throws.
    /// </summary>
    private RewardView GetCardViewPrefab(RewardViewData data) => cardTemplates.Views.First(template => template.IsApply(data));

    /// <param name="isCompleteReward">False for a card of the reveal, which starts empty.</param>
    /// <param name="needAddAdditionalReward">
    /// The reward is still on sale; its card shows the tokens as they will be after the purchase.
    /// </param>
    private RewardView CreateRewardCard(
        IClientReward reward, Control parent, bool isCompleteReward, bool needAddAdditionalReward)
    {
        var data = new RewardViewData(reward, commonUiDataCache);
        var card = GetCardViewPrefab(data).Instantiate(parent.Object);
        RenderCard(card, data, needAddAdditionalReward);
        if (isCompleteReward) return card;
        card.DisableClicks();
        card.SetFill(0);
        return card;
    }

    private void RenderCard(RewardView card, RewardViewData data, bool needAddAdditionalReward)
    {
        var reward = data.ClientReward;
        // An amount of 50 reads "x50" in the simple style and "50" otherwise. Token cards keep the
        // format of their template unless the next branch applies.
        if (reward is not TokenReward token) card.format = isSimpleStyle ? "x{0}" : "{0}";
        // The first token of a unit unlocks it and does not count towards the next level.
        else if (reward.Amount == 1 && !needAddAdditionalReward && IsNewUnitReward(token))
            card.format = commonUiDataCache.LocalizationManager.GetLocalizedString("reward_first_token");
        card.Render(data);
        if (card is not TokenRewardView tokenCard) return;
        var unit = commonUiDataCache.UnitsViewService.GetUserUnit(reward.Id, isPreview: true);
        var owned = unit.UnitCardViewData.Value;
        // Granted tokens are already part of the owned count, so only an offer adds its amount: 12
        // owned and 5 on sale show 17. The copies and the new property keep this preview out of
        // the unit that the service returned.
        var shown = needAddAdditionalReward ? owned with { Tokens = owned.Tokens + reward.Amount } : owned;
        tokenCard.ShowProgress(unit with { UnitCardViewData = new ReactiveProperty<UnitCardViewData>(shown) });
    }

    /// <summary>
    /// Builds a new list, so data.Rewards keeps its own order, and rewards that compare as equal
    /// stay in their incoming order.
    /// </summary>
    private List<IClientReward> Sort(IEnumerable<IClientReward> list) =>
        [.. list.Order(new RewardsComparer(Db.Instance.Content.Units, commonUiDataCache.Services.Get<IProfitUtil>()))];

    private void ClaimRewardsAndHide()
    {
        // Hide sets IsClosed before it returns, so a second click stops here and the rewards are
        // not published twice.
        if (IsClosed) return;
        // Closing first brings back the counters of the screen below, which the icons fly to.
        Hide().Forget();
        var experience = new AccountLevelExpReward(Db.Instance.User.Value.AccountLevelData.Experience);
        foreach (var reward in rewards.Append(experience)) Host.Current.Broker.Publish(new ApplyRewardData(reward, Transform));
    }
}
