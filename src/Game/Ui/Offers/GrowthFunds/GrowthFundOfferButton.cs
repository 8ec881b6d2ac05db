/*
 * Provides the menu button of a growth fund, which opens the fund's popup and carries a marker
 * while a reward waits. GetSources assigns the activity and then calls Render, which fetches the
 * service, sets the caption and refreshes the marker. The marker is refreshed again on each
 * enabling, so it is up to date when the player returns to the menu.
 */
using Skirmish.Data;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;

namespace Skirmish.Ui.Offers.GrowthFunds;

public sealed class GrowthFundOfferButton : MainButton
{
    public Label headerText = null!;
    public Control notification = null!;

    /// <summary>
    /// Null until the first Render, which RefreshMarker has to allow for.
    /// </summary>
    private IGrowthFundsService? service;

    /// <summary>Set before <see cref="Render"/>.</summary>
    public IGrowthFundActivity GrowthFundActivity { get; set; } = null!;

    /// <summary>
    /// At most one button is made, even with several active funds, and none without a fund.
    /// </summary>
    public static IEnumerable<SideButtonSource> GetSources(IServicesContainer services) =>
        services.Get<IGrowthFundsService>().Active.Values.Take(1).Select(activity =>
            SideButtonSource.FromTemplate<GrowthFundOfferButton>(activity.Id, "MenuButtons/GrowthFundOfferButton", (button, ui) =>
            {
                button.GrowthFundActivity = activity;
                button.Render(ui);
            }));

    public override void Render(CommonUiData data)
    {
        base.Render(data);
        service ??= data.Services.Get<IGrowthFundsService>();
        headerText.Text = data.LocalizationManager.GetLocalizedString(Constants.Localization.GROWTH_FUND_MAIN_SCREEN_BUTTON);
        RefreshMarker();
    }

    public override DateTime GetStartTime() => GrowthFundActivity.StartTime() ?? DateTime.MinValue;

    protected override void OnEnabled() => RefreshMarker();

    protected override void Click() => commonUiData.UiController
        .LoadLayout<GrowthFundOfferLayout, ShowActivityLayoutData>(ShowActivityLayoutData.FromMainButton(GrowthFundActivity));

    private void RefreshMarker()
    {
        // Enabling can come before Render, when neither the service nor the activity is set.
        if (service == null) return;
        var id = GrowthFundActivity.Id;
        // Rewards that could be taken do not show the marker until the fund is bought.
        notification.Object.SetActive(service.IsBought(id) && service.CanTakeAnyReward(id));
    }
}
