/*
 * Buys a speed-up for the idle income at the given placement. Execute checks the conditions and
 * starts Buy without waiting for it, so true means only that a purchase has begun. Buy awaits the
 * processor, emits the price and then shows the rewards.
 */
using System.Reactive.Subjects;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.IdleIncomes;

/// <summary>Buys a speed-up. Emits the price after each successful purchase.</summary>
public sealed class BuyIncomeCommand(
    IIdleIncomeProcessor idleIncome, IReadOnlyReactiveProperty<bool> canExecute, IIdleIncomeView view, string placement)
    : IReactiveCommand<IPrice>
{
    private readonly Subject<IPrice> bought = new();
    private bool isBuying;

    public IReadOnlyReactiveProperty<bool> CanExecute => canExecute;

    /// <summary>Also returns false while a purchase is running.</summary>
    public bool Execute(IPrice price)
    {
        if (!CanExecute.Value || isBuying) return false;
        Buy(price).Forget();
        return true;
    }

    public IDisposable Subscribe(IObserver<IPrice> observer) => bought.Subscribe(observer);

    private async Task Buy(IPrice price)
    {
        // Set before the await, so a second Execute is refused during the purchase; the finally
        // block clears it after a failure too.
        isBuying = true;
        try
        {
            var income = await idleIncome.BuyIncome(placement);
            bought.OnNext(price);
            view.ShowClaimRewards(income.Rewards, isFullScreen: true);
        }
        catch (IdleIncomeProcessor.BuyIdleIncomeException failure)
        {
            if (!failure.IsExplained) view.OnBuyIdleIncomeException(INTERNET_CONNECTION_PROBLEM);
        }
        finally { isBuying = false; }
    }
}
