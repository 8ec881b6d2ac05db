/*
 * Runs the purchase behind a price button and reports how it ended. Execute turns down a call
 * while an earlier purchase is running, then checks the column and either emits a failure with a
 * reason or starts Purchase, which emits the result of the column's own purchase. The return value
 * says only whether a purchase was started, so callers must subscribe to the result stream to
 * learn the outcome.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;

namespace Skirmish.Ui.Events.Passes.LastChance;

/// <summary>Buys a last-chance column. Refusals and purchase results both arrive on the result stream.</summary>
public sealed class BattlePassColumnBuyCommand(string placement, IBattlePassRewardColumn column)
    : IReactiveCommand<IPrice>, IObservable<IOfferResult>
{
    public const int AlreadyBoughtReason = 0, PreviousNotBoughtReason = 1;

    private readonly Subject<IOfferResult> boughtResult = new();
    /// <summary>
    /// Starts out completed so that the first Execute gets past the check for a running purchase.
    /// </summary>
    private Task purchase = Task.CompletedTask;

    public IReadOnlyReactiveProperty<bool> CanExecute { get; } = new ReactiveProperty<bool>(!column.IsBought());

    /// <summary>Never emits.</summary>
    public IDisposable Subscribe(IObserver<IPrice> observer) => Disposable.Empty;

    public IDisposable Subscribe(IObserver<IOfferResult> observer) => boughtResult.Subscribe(observer);

    public bool Execute(IPrice price)
    {
        // A second press during a purchase is dropped without a result.
        if (!purchase.IsCompleted) return false;
        // Tested before CanBuy, so the second reason stands for a column that is not bought yet.
        if (column.IsBought()) return Refuse("Battle pass column already bought.", AlreadyBoughtReason);
        if (!column.CanBuy()) return Refuse("Cannot buy this column.", PreviousNotBoughtReason);
        (purchase = Purchase()).Forget();
        return true;

        bool Refuse(string message, int reason)
        {
            var offer = new CommonOffer(column.Id, price, [.. column.GetMergedRewards(column.MaxLevel)]);
            boughtResult.OnNext(new OfferResultFail(offer, placement, message, reason));
            return false;
        }
    }

    private async Task Purchase() => boughtResult.OnNext(await column.Purchase(placement));
}
