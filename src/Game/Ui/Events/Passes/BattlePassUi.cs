/*
 * Gives the pass screens their localized texts, icons and reward previews, and two shared
 * interface actions: a confirmation popup and the placing of the tutorial hand. It keeps no state
 * of its own: icons come from the registered icon storage, texts from the localization manager,
 * and previews are merged, filtered and ordered on request. The last-chance card combines
 * GetPreview with FormatProfit, and its screen moves the hand once the popup's continue action has
 * run.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Presentation;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Passes;

/// <summary>Texts, pictures and popups that the screens of the pass share.</summary>
internal static class BattlePassUi
{
    public static Sprite PremiumIcon => GetIcon("premium");

    public static string Localize(string key, params object[] args) =>
        TarnWrapper.LocalizationManager.Format(key, args);

    public static Sprite GetIcon(string path) => StorageLocator.Get<IBattlePassIconStorage>()!.Get(path);

    /// <param name="columnIndex">Counts the free column, so the first paid one is 1.</param>
    public static string GetColumnTitle(int columnIndex) =>
        Localize(columnIndex == 1 ? BP_OFFER_REQUIRMENT_TITLE_CHEAP_LINE : BP_OFFER_REQUIRMENT_TITLE_EXPENSIVE_LINE);

    /// <summary>
    /// The cast drops the decimals instead of rounding: a fraction of 0.255 becomes 25.
    /// </summary>
    public static string FormatProfit(float fraction) => Localize(BP_OFFER_PROFIT, (int)(fraction * 100));

    /// <summary>What the first levels of a column grant, merged by kind, with the most valuable kind first.</summary>
    public static List<IClientReward> GetPreview(
        IBattlePassRewardColumn column, int levelCount, IServicesContainer services) =>
    [
        .. column.GetMergedRewards(levelCount).OnlyGrantable(services.Get<IRewardsService>())
            .Order(new RewardsComparer(Db.Instance.Content.Units, services.Get<IProfitUtil>())),
    ];

    /// <summary>
    /// No cancel action is passed, so the caller is not told when the player declines.
    /// </summary>
    public static void AskToBuyPreviousColumn(UiController uiController, Action onContinue) =>
        uiController.LoadLayout<ConfirmationLayout, BaseConfirmationLayoutData>(new ConfirmationLayoutData(
            BP_OFFER_REQUIRMENT_HEADER, BP_OFFER_REQUIRMENT_INFO, BP_LAST_CHANCE_CANCEL_BUTTON_LABEL,
            BP_LAST_CHANCE_CONFIRM_BUTTON_LABEL, onContinue, CancelAction: null)
        { Picture = PremiumIcon });

    /// <summary>
    /// The position is written even when the hand is being hidden, so callers pass one in both
    /// cases.
    /// </summary>
    public static void SetTutorialHand(StatefulComponent view, bool isActive, Vector3 worldPosition)
    {
        var hand = view.GetInnerComponent(InnerComponentRole.TutorialHand);
        hand.Object.SetActive(isActive);
        hand.Transform.Position = worldPosition;
    }
}
