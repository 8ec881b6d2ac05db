/*
 * Stores how often an offer was bought, as one of the offer's saved parameters.
 */
using Skirmish.Framework.Parameters;

namespace Skirmish.Offers.Shops;

public interface IShopOfferParameter<out T>
{
    T Value { get; }
}

public sealed class PurchasedCountShopOfferParameter(int purchasedCount) : IShopOfferParameter<int>, IParameterJson
{
    public string Key => "purchased_count_parameter";
    public int Value { get; set; } = purchasedCount;

    /// <summary>
    /// Null means that no count is saved, which BaseOfferProcessor reads as zero purchases.
    /// </summary>
    public static PurchasedCountShopOfferParameter? Find(IEnumerable<IParameter> parameters) =>
        parameters.OfType<PurchasedCountShopOfferParameter>().FirstOrDefault();
}
