using Skirmish.Economy.Purchasing;

namespace Skirmish.Ui.Offers;

/// <summary>A screen that emits purchase requests. <see cref="OfferBuyController"/> runs them and reports the outcome.</summary>
public interface IOfferLayout : IObservable<BaseBuyingOfferData>
{
    /// <summary>Called after the rewards screen has closed.</summary>
    void Bought(BoughtData data);

    void RefreshAfterPurchaseFail();
}
