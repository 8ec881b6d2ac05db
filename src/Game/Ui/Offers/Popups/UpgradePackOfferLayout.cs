/*
 * Shows what a pack of tokens and coins does for a unit that the player already owns. Render reads
 * the owned unit and the coin balance from the user's data, and GetReachedLevel adds the pack's
 * contents to find the level the player could pay for. RenderPower then compares the power at the
 * current level with the power at that level. Nothing is upgraded here; the numbers are a preview.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>Sells tokens and coins for an owned unit, and shows the level and power that they lead to.</summary>
public sealed class UpgradePackOfferLayout : UnitOfferLayout
{
    /// <summary>
    /// The profit label never shows less than the first value, and a power gain below the second is
    /// not shown. Both are percentages.
    /// </summary>
    private const int MinShownProfit = 150, MinShownPowerGain = 10;

    public Label headerText = null!, descriptionText = null!, coinAmountText = null!, profitText = null!;
    public Label oldPower = null!, oldLevel = null!, newPower = null!, newLevel = null!, powerPercent = null!;
    public Control arrowIcon = null!, secondaryArrowIcon = null!, profitTransform = null!;
    public Button unitButton = null!;

    protected override void Render(IOffer offer, OfferedUnit offered)
    {
        // The offered unit must be among the user's units, and the offer must contain a coin
        // reward, since First throws without one.
        var owned = Db.Instance.User.Value.UserUnits[offered.Unit.Id];
        var coins = offer.Rewards.OfType<CoinReward>().First().Amount;
        RenderPower(owned, GetReachedLevel(owned, offered.Tokens.Amount, coins));
        coinAmountText.Text = $"{coins}";
        var rarity = $"<material=\"{UnitAbilityView.OutlineMaterial}\">{offered.Look.GetColoredName()}</material>";
        descriptionText.Text = Localize(BODY_UPGRADE_PACK, "", rarity);
        headerText.Text = Localize(HEADER_UPGRADE_PACK);
        var percent = (int)(GetProfit(offer) * 100);
        // A profit of 1.25 becomes 125 and is shown as 150, while 2.5 is shown as 250. At zero or
        // below the next line hides the label.
        profitText.Text = Localize(PROFIT_PERCENT, Math.Max(percent, MinShownProfit));
        profitTransform.Object.SetActive(percent > 0);
        OpenCardOnClick(unitButton, owned.Id, owned.Level);
    }

    /// <summary>The level that the player can pay for with the pack.</summary>
    private int GetReachedLevel(UserUnit owned, int offeredTokens, int offeredCoins)
    {
        var upgrades = CommonUiData.Services.Get<IUnitUpgradeService>();
        // The sum is widened to long because the balance and the pack together could overflow an
        // int.
        var coins = (long)Db.Instance.User.Value.Coins + offeredCoins;
        // Tokens set the upper bound, then the loop steps down until the whole upgrade is
        // affordable. If tokens allow level 8 from 5 for 9000 coins, level 7 costs 5500 and the
        // player would have 6000, the result is 7. It never drops below the current level.
        var level = upgrades.GetLevelByTokens(owned.Id, owned.Level, owned.Tokens + offeredTokens);
        while (level > owned.Level && upgrades.TargetUnitState(owned.Id, owned.Level, level).CoinsPrice.Value > coins) level--;
        return level;
    }

    private void RenderPower(UserUnit owned, int level)
    {
        var (before, after) = (GetPower(owned.Id, owned.Level), GetPower(owned.Id, level));
        // The gain is truncated to whole percent. Going from 1600 to 2000 gives 25 and is shown;
        // from 1600 to 1700 gives 6, so the power values are hidden and the secondary arrow
        // replaces the main one.
        var gain = (int)((float)after / before * 100) - 100;
        var showsPower = gain >= MinShownPowerGain;
        arrowIcon.Object.SetActive(showsPower);
        secondaryArrowIcon.Object.SetActive(!showsPower);
        oldPower.Object.Parent!.SetActive(showsPower);
        newPower.Object.Parent!.SetActive(showsPower);
        (oldPower.Text, newPower.Text, powerPercent.Text) = ($"{before}", $"{after}", $"+{gain}%");
        (oldLevel.Text, newLevel.Text) = (Localize(FULL_LEVEL_UNIT, owned.Level), Localize(FULL_LEVEL_UNIT, level));
    }
}
