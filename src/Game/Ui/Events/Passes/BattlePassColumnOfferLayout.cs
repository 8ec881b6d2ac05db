/*
 * Shows what a paid column contains, now and in full, and passes a purchase click on to its
 * opener. Initialize renders everything from the data, and Buy invokes the PurchaseAction found
 * there with this screen as an argument, so the buyer can block its input and close it. Showing
 * and hiding are overridden to report the offer to analytics.
 */
using Skirmish.Data.Rewards;
using Skirmish.Economy.Presentation;
using Skirmish.Events.Passes;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Ui.Events.Passes.Levels;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Ui.Events.Passes.BattlePassUi;

namespace Skirmish.Ui.Events.Passes;

/// <summary>Presents one paid column. The purchase itself belongs to <see cref="BattlePassLayout"/>.</summary>
public sealed class BattlePassColumnOfferLayout : BaseBattlePassLayout, IInitializableLayout<BattlePassColumnOfferLayoutData>
{
    public AudioKey buyAudioKey = "coin";

    private BattlePassColumnOfferLayoutData data = null!;

    private SceneObject InputBlocker => view.GetObject(ObjectRole.InputBlocker).Object;

    public void Initialize(BattlePassColumnOfferLayoutData data, CommonUiData commonUiData)
    {
        // Stores the data for the click handlers and the tracking, and lets the base set
        // battlePass, which the lines below need.
        base.Initialize(this.data = data, commonUiData);
        view.SetText(TextRole.Header, GetColumnTitle(data.ColumnIndex));
        view.SetText(TextRole.Cost, data.RewardColumn.GetPriceString());
        view.SetImage(ImageRole.Icon, data.ColumnSprite);
        view.SetImage(ImageRole.Background,
            GetIcon(battlePass.ViewConfig.ColumnOfferLayoutViewConfig.OfferHeaderLineSpritePaths[data.ColumnIndex]));
        SetActiveInputBlocker(false);

        var profitUtil = commonUiData.Services.Get<IProfitUtil>();
        // The second argument is a number of levels. With a MaxRewardsLevel of 30 the full preview
        // covers 31 levels, while the current preview covers as many as the player has reached.
        var allRewards = GetPreview(data.RewardColumn, battlePass.LevelsSettings.MaxRewardsLevel + 1, commonUiData.Services);
        var all = RenderPreview(InnerComponentRole.AllRewardsPreview, BP_OFFER_ALL_REWARDS_HEADER, allRewards);
        RenderPreview(InnerComponentRole.CurrentRewardsPreview, BP_OFFER_CURREN_REWARDS_HEADER,
            GetPreview(data.RewardColumn, battlePass.GetReachedLevels().Count(), commonUiData.Services));

        // The profit is calculated from the product id and the full list of rewards, so a column
        // without an in-app price shows no badge.
        var hasProfit = data.PurchaseId != "";
        all.GetObject(ObjectRole.Unknown).Object.SetActive(hasProfit);
        if (hasProfit) all.SetText(TextRole.BonusPower, FormatProfit(profitUtil.GetProfitPercents(data.PurchaseId, allRewards)));
    }

    public void SetActiveInputBlocker(bool isActive) => InputBlocker.SetActive(isActive);

    public override Task Hide()
    {
        // Tracked here so that every way of closing is reported, including the one after a
        // successful purchase.
        OffersAnalytics.TrackOfferClosed(data.PurchaseId, data.CurrentPlacement, battlePass.GetDurationSeconds());
        return base.Hide();
    }

    protected override Task AnimateShow()
    {
        OffersAnalytics.TrackOfferShown(data.PurchaseId, data.CurrentPlacement, battlePass.GetDurationSeconds());
        OffersAnalytics.TrackIapOfferShown(data.PurchaseId, data.CurrentPlacement, isForceOpen: false);
        return base.AnimateShow();
    }

    protected override void OnStarted()
    {
        // Bound once for the life of the screen. The handlers read the current data on each click,
        // so a new Initialize needs no new binding.
        OnClick(view, ButtonRole.Buy, Buy);
        OnClick(view, ButtonRole.Close, () => Hide().Forget());
    }

    private StatefulComponent RenderPreview(InnerComponentRole role, string headerKey, List<IClientReward> rewards)
    {
        var preview = view.GetInnerComponent(role);
        preview.SetText(TextRole.Header, Localize(headerKey));
        var cells = preview.GetContainer(ContainerRole.Container);
        cells.FillWithItems<IClientReward, BattlePassRewardView>(rewards, (reward, cell) =>
        {
            cell.RenderReward(reward, data.ColumnIndex, cacheCommonUiData.UnitViewsStorage);
            // The cells only illustrate the content, so none is drawn as locked, claimed or ready
            // to claim.
            cell.RenderState(isLocked: false, isClaimed: false, isAvailable: false);
        });
        return preview;
    }

    private void Buy()
    {
        // Not awaited, so the sound and the vibration confirm the click and not the purchase,
        // which may still fail.
        data.PurchaseAction?.Invoke(this, data.CurrentPlacement).Forget();
        buyAudioKey.Play();
        HapticFeedback.Play(HapticPreset.Selection);
    }
}
