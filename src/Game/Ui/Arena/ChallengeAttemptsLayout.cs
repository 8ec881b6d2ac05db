/*
 * Offers one more arena attempt for a price and shows how many purchases remain. Initialize reads
 * the price and the counts from the attempts facade once and renders them. The Buy button leads to
 * BuyAttempts, which asks the facade again instead of relying on the rendered numbers, and then
 * buys, or opens the shop. The layout hides itself after a purchase, so whoever opened it sees the
 * new attempt through the facade.
 */
using Skirmish.Arena.Fights;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

public sealed record ChallengeAttemptsLayoutData(IAttemptsFacade AttemptsFacade);

/// <summary>Sells one attempt.</summary>
public sealed class ChallengeAttemptsLayout : BaseLayout, IInitializableLayout<ChallengeAttemptsLayoutData>
{
    public StatefulComponent view = null!;

    private IAttemptsFacade attemptsFacade = null!;

    public override bool IsIndividual => false;

    public void Initialize(ChallengeAttemptsLayoutData data, CommonUiData commonUiData)
    {
        attemptsFacade = data.AttemptsFacade;
        var texts = commonUiData.LocalizationManager;
        var cost = attemptsFacade.GetCurrentAttemptCost().Amount;
        // The first number is the purchases still left, not those made: BuyAttempts refuses when
        // it falls below 1.
        var (left, total) = (attemptsFacade.CountPaidAttempts(), attemptsFacade.MaxCountPaidAttempts());
        view.SetText(TextRole.Header, texts.GetLocalizedString(ARENA_ATTEMPTS_HEADER));
        view.SetText(TextRole.MainDescription, texts.Format(ARENA_ATTEMPTS_DESCRIPTION, cost));
        view.SetText(TextRole.Description, texts.Format(ARENA_ATTEMPTS_AVAILABLE_PURCHASES, $"{left}/{total}"));
        view.SetText(TextRole.Cost, cost);
        // One marker per possible purchase, with the remaining ones first: 2 left of 5 shows 2/5,
        // with markers 0 and 1 active and 2 to 4 disabled.
        view.GetContainer(ContainerRole.Container).FillWithItems(Enumerable.Range(0, total), (item, index) =>
            item.SetState(index < left ? StateRole.Active : StateRole.Disabled));
    }

    protected override void OnStarted()
    {
        view.GetButtons(ButtonRole.Close).Select(close => close.Button).SubscribeClicks(_ => Hide().Forget())
            .UntilDestroyed(this);
        view.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => BuyAttempts()).UntilDestroyed(this);
    }

    private void BuyAttempts()
    {
        // The purchases may run out with the day, or by the first click of a double click.
        if (IsClosed || attemptsFacade.CountPaidAttempts() < 1) return;
        // Opens the shop and leaves this layout open, so the player can press Buy again
        // afterwards.
        if (!attemptsFacade.CanBuyAttempt())
        {
            CurrencyCounter.OpenShop(ProductType.HardCurrency);
            return;
        }
        // Read before the purchase, because the facade's current cost may be that of the next
        // attempt afterwards, while the flight has to show what was paid.
        var cost = attemptsFacade.GetCurrentAttemptCost();
        attemptsFacade.BuyAttempt();
        new[] { cost }.FlyToCounters(null);
        Hide().Forget();
    }
}
