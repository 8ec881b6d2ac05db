using Skirmish.Data.Rewards;

namespace Skirmish.Data;

/// <summary>Published when the developer overlay opens or closes.</summary>
public readonly record struct DebugRenderedData(bool IsOpen);

/// <summary>The progress shown by the loading screen, from 0 to 1.</summary>
public readonly record struct LoadingProgressData(float Progress);

/// <summary>Opens a tab of the shop. <paramref name="Data"/> holds optional arguments for that tab.</summary>
public sealed record ShopData(string ShopId, Dictionary<string, object>? Data)
{
    /// <summary>
    /// The destinations in <c>UiPathFactory</c> that Escape opens one after another. Without any, it leads to the main menu.
    /// </summary>
    public string[] ReturnPath { get; init; } = [];

    public const string DEFAULT_SHOP_ID = "default_shop", PRODUCT_TYPE_DATA_KEY = "product_type_data_key";

    /// <summary>The main shop, scrolled to the section of this product.</summary>
    public static ShopData ForProduct(ProductType type) => new(DEFAULT_SHOP_ID, new() { [PRODUCT_TYPE_DATA_KEY] = type });

    /// <summary>Compares the arguments by value, so that a double click requests the same screen twice.</summary>
    public bool Equals(ShopData? other) => other != null && ShopId == other.ShopId
        && Data?.Count == other.Data?.Count && !(Data ?? []).Except(other.Data ?? []).Any();

    public override int GetHashCode() => ShopId.GetHashCode();
}

/// <summary>Passed to the menu; decides whether it may show activity popups.</summary>
public interface IShowOfferData
{
    bool CanShowOffers { get; }
}
