namespace Skirmish.Economy.Presentation;

/// <summary>Price texts of store products, by catalogue id.</summary>
public interface IPurchaseMetadataProvider
{
    string GetPrice(string id);

    /// <summary>The crossed-out price of a sale.</summary>
    string GetDiscountPrice(string id);
}
