/*
 * Collects the due periodic reward claims into one popup and settles them. ShowMissedRewards asks
 * the service for the claims, flattens them into the view data and waits until the loaded popup
 * closes. Initialize draws the rewards, then at once runs the claim callbacks and syncs the user.
 * The button, wired in OnStarted, claims nothing more: it publishes the rewards and hides the
 * popup.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Offers.Periodic;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Vips;

/// <summary>
/// The two lists need not match in length: two claims of three rewards each give six rewards and
/// two callbacks.
/// </summary>
public sealed record PeriodicRewardsLayoutViewData(IReadOnlyList<IClientReward> Rewards, Action[] RewardsClaimCallbacks);

/// <summary>Grants the due periodic rewards when it opens, so that quitting with the popup open loses nothing.</summary>
public sealed class PeriodicRewardsLayout : BaseLayout, IInitializableLayout<PeriodicRewardsLayoutViewData>
{
    public StatefulComponent view = null!;
    public RewardsViewData rewardsViewData = null!;

    private PeriodicRewardsLayoutViewData data = null!;

    public override bool IsIndividual => false;

    /// <summary>Opens the popup if a claim is due, and completes when it closes.</summary>
    public static async Task ShowMissedRewards(CommonUiData ui, CancellationToken token)
    {
        var claims = ui.Services.Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims();
        if (claims.Count == 0) return;

        // A reward that is no IClientReward is left out of the list, but the callback of its claim
        // is kept and still runs.
        var data = new PeriodicRewardsLayoutViewData(
            [.. claims.SelectMany(claim => claim.Rewards).OfType<IClientReward>()],
            [.. claims.Select(claim => claim.ClaimCallback)]);
        if (await ui.UiController.LoadLayoutAsync<PeriodicRewardsLayout, PeriodicRewardsLayoutViewData>(data, token) is { } popup)
            await popup.CloseToTask(token);
    }

    public void Initialize(PeriodicRewardsLayoutViewData data, CommonUiData commonUiData)
    {
        // Runs again when an overlay above closes; the claims must not.
        if (ReferenceEquals(data, this.data)) return;
        this.data = data;

        view.GetContainer(ContainerRole.Container).FillWithItems(data.Rewards.Where(reward => reward.Amount > 0), RenderItem);
        var texts = commonUiData.LocalizationManager;
        view.SetText(TextRole.Header, texts.GetLocalizedString(PERIODIC_REWARDS_HEADER));
        view.SetText(TextRole.Description, texts.GetLocalizedString(PERIODIC_REWARDS_DESCRIPTION));
        view.SetText(TextRole.PlaceText, texts.GetLocalizedString(PERIODIC_REWARDS_CLAIM_BUTTON));

        // The callbacks run before SyncUser, so a single sync covers the changes of all claims.
        foreach (var claim in data.RewardsClaimCallbacks) claim();
        Db.Instance.SyncUser();
    }

    protected override void OnStarted() => view.GetButton(ButtonRole.Rewards).OnClick.Subscribe(_ =>
    {
        foreach (var reward in data.Rewards) Host.Current.Broker.Publish(new ApplyRewardData(reward, Transform));
        Hide().Forget();
    }).UntilDestroyed(this);

    private void RenderItem(StatefulComponent item, IClientReward reward)
    {
        item.SetState(StateRole.Active);
        item.SetText(TextRole.Description, reward.Amount);
        item.SetImage(ImageRole.Icon, rewardsViewData.GetData(reward).Icon);
    }
}
