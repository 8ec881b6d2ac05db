/*
 * Presents a summon event in a popup and sends the player to the shop, without selling anything
 * itself. InitializeInternal starts the timer, sets the fixed texts and then fills in the featured
 * unit, taken from the activity's first token reward. OnStarted connects the buttons: one closes
 * the popup, the other calls OnGoToShop, which picks its route by whether the menu exists.
 */
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Offers.RelicSummon;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.RelicSummon;

/// <summary>Presents the featured unit of a summon event and leads to the event's card in the shop.</summary>
public sealed class RelicSummonOfferLayout : BaseOfferLayout
{
    public StatefulComponent view = null!;
    public TimerView timerView = null!;

    private CommonUiData ui = null!;

    public override void RefreshAfterPurchaseFail()
    {
    }

    protected override void InitializeInternal(ShowActivityLayoutData data, CommonUiData commonUiData)
    {
        ui = commonUiData;
        var activity = (IRelicSummonActivity)data.Activity;
        var texts = ui.LocalizationManager;
        timerView.Initialize(activity.EndTime(), ui.DatetimeService);
        view.SetText(TextRole.Header, texts.GetLocalizedString(RELIC_SUMMON_OFFER_HEADER));
        view.SetText(TextRole.Description, texts.GetLocalizedString(RELIC_SUMMON_OFFER_DESCRIPTION));
        view.SetText(TextRole.Action, texts.GetLocalizedString(RELIC_SUMMON_OFFER_NEXT_BUTTON));
        // Without a token reward there is no unit to show, so the unit's image and texts are left
        // untouched. The timer and the general texts are already set by then.
        if (activity.Rewards.OfType<TokenReward>().FirstOrDefault() is not { } featured) return;

        var unit = ui.UnitsViewService.GetUserUnit(featured.Id, isPreview: true);
        var name = texts.GetLocalizedString(unit.UnitData.Value.Name);
        view.SetImage(ImageRole.Icon, unit.Preview);
        view.SetText(TextRole.Name, name);
        view.SetText(TextRole.CombatPower, unit.CombatPower.Value);
        view.SetText(TextRole.MainDescription, texts.Format(RELIC_SUMMON_OFFER_MAIN_DESCRIPTION, name));
    }

    protected override void OnStarted()
    {
        view.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => OnGoToShop()).UntilDestroyed(this);
        view.GetButton(ButtonRole.Close).OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
    }

    private void OnGoToShop()
    {
        // Determined once before the popup hides, so both branches below act on the same answer.
        var isMenuOpen = ui.UiController.GetCreatedLayout<IMenuLayout>() != null;
        // With no menu to receive a message, the shop path is stored as data for entering it
        // later, with offers turned off. If no path is found, the click just closes the popup.
        if (!isMenuOpen && ui.UiPathFactory.GetPath($"shop/{ProductType.Summon}") is { Count: > 0 } path)
            ui.Services.Get<ITransferableDataContainer>().PushData(new MetaPipelineEnterData(path, CanShowOffers: false));
        Hide().Forget();
        // An open menu is told directly. Hide is not awaited, so the message goes out without
        // waiting for the popup to finish closing.
        if (isMenuOpen) Host.Current.Broker.Publish(ShopData.ForProduct(ProductType.Summon));
    }
}
