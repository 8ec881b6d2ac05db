/*
 * Shows the milestones of one growth fund as rows, sells the fund and pays out milestone rewards.
 * InitializeInternal must run first, because the rows, the texts and the click handlers read the
 * activity and service it stores. Ownership and claim state are not cached here: RefreshRows and
 * RefreshBuyState ask the service again on each call. A claim before the purchase opens a popup
 * that sells the fund; a claim after it takes the reward, syncs the user and publishes the client
 * rewards to the broker.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Values;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.GrowthFunds;

/// <summary>Sells a growth fund and pays out its milestones.</summary>
public sealed class GrowthFundOfferLayout : BaseOfferLayout
{
    private const double BuyDelay = 0.1;

    public Button closeButton = null!, buyButton = null!;
    public Control offerBoughtIcon = null!, ceilsParent = null!;
    public BasePriceView priceView = null!;
    public Label totalRewardCountText = null!;
    public Label activatedText = null!, growthFundText = null!, superValueText = null!, totalGainsText = null!;
    public ScrollView list = null!;
    public GrowthFundOfferCeilView rowTemplate = null!;

    /// <summary>By milestone index; later milestones use the last one.</summary>
    public Func<Sprite>[] rewardSprites = [];

    public Color profitTextColor;
    public AudioKey buyButtonAudioKey;

    /// <summary>
    /// The position in this list equals the milestone index. RefreshRows appends in that order, and
    /// Claim and RefreshBuyState rely on it.
    /// </summary>
    private readonly List<GrowthFundOfferCeilView> ceilViews = [];
    private IGrowthFundsService service = null!;
    private IGrowthFundActivity growthFundActivity = null!;
    private CommonUiData ui = null!;
    private string placement = "";
    private bool isBuying;

    public IReadOnlyList<GrowthFundOfferCeilView> Rows => ceilViews;

    private GrowthFundReward[] Milestones => growthFundActivity.GrowthFund.Rewards;

    /// <summary>
    /// Nothing to do here: this screen buys through the fund's service, and BuyGrowthFund refreshes
    /// the buttons itself when the purchase ends.
    /// </summary>
    public override void RefreshAfterPurchaseFail()
    {
    }

    protected override void InitializeInternal(ShowActivityLayoutData data, CommonUiData commonUiData)
    {
        placement = data.Placement;
        growthFundActivity = (IGrowthFundActivity)data.Activity;
        ui = commonUiData;
        service = ui.Services.Get<IGrowthFundsService>();
        RefreshRows();
        RefreshBuyState();

        var texts = ui.LocalizationManager;
        totalRewardCountText.Text = $"{SumAmounts(Milestones)}";
        growthFundText.Text = texts.GetLocalizedString(GROW_FUND_WINDOW_NAME);
        totalGainsText.Text = texts.GetLocalizedString(GROWTH_FUND_WINDOW_REWARD_TOTAL_TITLE);
        activatedText.Text = texts.GetLocalizedString(GROWTH_FUND_WINDOW_ACTIVATED);
        superValueText.Text = texts.Format(GROW_FUND_WINDOW_DESCRIPTION, $"<color={profitTextColor.ToHex()}>", "</color>");
    }

    protected override void OnStarted()
    {
        closeButton.OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        buyButton.OnClick.Subscribe(_ => BuyGrowthFund().Forget()).UntilDestroyed(this);

        // The scroll value below is derived from a row's transform, so the layout has to be up to
        // date before it is read.
        Transform.RebuildLayoutNow();
        // Scrolls to the first row that is not done; if all are done, the list stays where it is.
        if (ceilViews.Find(view => view.row.State != RowState.Done) is { } next)
            list.NormalizedPosition = new Vector2(0, list.GetInvertedScrollValue(next.Transform));
    }

    /// <summary>
    /// Adds the amounts whatever the kind of reward. A milestone whose reward is not an
    /// IClientReward makes the cast throw.
    /// </summary>
    private static int SumAmounts(IEnumerable<GrowthFundReward> milestones) =>
        milestones.Sum(milestone => ((IClientReward)milestone.Reward).Amount);

    private void RefreshBuyState()
    {
        var isBought = service.IsBought(growthFundActivity.Id);
        offerBoughtIcon.Object.SetActive(isBought);
        buyButton.Object.SetActive(!isBought);
        // A row is locked only while its milestone could be claimed but the fund is not bought.
        // The service can therefore answer true for CanTakeReward before the purchase.
        foreach (var (index, row) in ceilViews.Index())
            row.SetLocked(!isBought && service.CanTakeReward(growthFundActivity.Id, index));
        if (!isBought) priceView.Render(new PriceViewData(growthFundActivity.GrowthFund.Price, ui));
    }

    // Rows are kept when an overlay closes, so that the list keeps its scroll position.
    private void RefreshRows()
    {
        // The current level is not finished yet, so a CurrentLevelIndex of 5 counts as 4 completed
        // levels.
        var completedLevels = Db.Instance.User.Value.CurrentLevelIndex - 1;
        foreach (var (index, milestone) in Milestones.Index())
        {
            // True only for a milestone that has no row yet. Reused rows skip this block, so their
            // buttons are subscribed just once.
            if (index == ceilViews.Count)
            {
                ceilViews.Add(rowTemplate.Instantiate(ceilsParent.Object));
                ceilViews[index].SubscribeButtons(Claim, index);
            }
            // With 3 sprites, milestone 5 uses Math.Min(5, 2) = 2, the last one. The array needs
            // at least one entry.
            ceilViews[index].RefreshCeilView(
                rewardSprites[Math.Min(index, rewardSprites.Length - 1)](), milestone, ui.LocalizationManager, completedLevels,
                service.IsRewardTaken(growthFundActivity.Id, index), service.CanTakeReward(growthFundActivity.Id, index));
        }
    }

    private async Task BuyGrowthFund()
    {
        if (isBuying) return;
        isBuying = true;
        try
        {
            buyButtonAudioKey.Play();
            HapticFeedback.Play(HapticPreset.Selection);
            await GameTime.Delay(BuyDelay, DestroyToken);
            // The layout may have closed, or the fund may have been bought, during the delay, so
            // both are checked again before paying.
            if (!IsClosed && !service.IsBought(growthFundActivity.Id)) await service.Buy(growthFundActivity.Id, placement);
        }
        finally
        {
            isBuying = false;
            // Runs after a failure too, so the buttons and locks follow what the service reports,
            // not the expected outcome.
            if (!IsClosed) RefreshBuyState();
        }
    }

    private void Claim(int index)
    {
        if (!service.CanTakeReward(growthFundActivity.Id, index)) return;
        var claimPlacement = Constants.EventPlacements.GrowthFundClaimRewardPlacement(index);
        if (!service.IsBought(growthFundActivity.Id))
        {
            // Sums what the player would get at once: with amounts 10, 20 and 30 and only the
            // first two claimable, the popup shows 30.
            var claimable = SumAmounts(Milestones.Where((_, i) => service.CanTakeReward(growthFundActivity.Id, i)));
            ui.UiController.LoadLayout<GrowthFundPopUpLayout, GrowthFundPopUpOpenData>(
                new(growthFundActivity, claimPlacement, RemainingTime: 0, claimable, service));
            return;
        }

        var rewards = service.TakeReward(growthFundActivity.Id, index, claimPlacement);
        Db.Instance.SyncUser();
        ceilViews[index].SetStateToClaimed().Forget();
        foreach (var reward in rewards.OfType<IClientReward>())
            Host.Current.Broker.Publish(new ApplyRewardData(reward, ceilViews[index].RewardIcon));
    }
}
