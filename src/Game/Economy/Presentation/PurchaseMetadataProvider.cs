/*
 * Turns a product id into the price text to show, and into a higher crossed-out price. Both public
 * methods go through FindMetadata and fall back to a localized text when the store has no product
 * or only a placeholder price. The real price is the store's own string; only the crossed-out one
 * is formatted here.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
using Skirmish.Publisher.Languages;

namespace Skirmish.Economy.Presentation;

/// <param name="defaultDiscountText">The text key of the crossed-out price of a product without a store price.</param>
public sealed class PurchaseMetadataProvider(
    string defaultDiscountText, IInAppService inAppService, ILocalizationManager localizationManager,
    IReadOnlyDictionary<string, InAppData> inAppData) : IPurchaseMetadataProvider
{
    private const int DiscountFactor = 3;

    // Currencies that are printed as a number followed by the code.
    private static readonly HostLocal<string[]> restrictedCurrencies =
        new(() => Host.Current.Assets.Get<string[]>("ISOCodeFormatRestriction"));

    /// <summary>
    /// Throws for an id missing from the in-app data, whereas GetDiscountPrice falls back to its
    /// text.
    /// </summary>
    public string GetPrice(string id) => FindMetadata(inAppData[id])?.LocalizedPriceString
        ?? localizationManager.GetLocalizedString(Constants.Localization.BUTTON_BUY);

    /// <summary>
    /// A store price of 4.99 gives 4.99 * 3 = 14.97.
    /// </summary>
    public string GetDiscountPrice(string id) => inAppData.TryGetValue(id, out var entry) && FindMetadata(entry) is { } metadata
        ? FormatCurrency((float)Math.Round(metadata.LocalizedPrice * DiscountFactor, 2), metadata.IsoCurrencyCode)
        : localizationManager.GetLocalizedString(defaultDiscountText);

    private static string FormatCurrency(float amount, string isoCode)
    {
        if (restrictedCurrencies.Value.Contains(isoCode)) return $"{amount:0.00}{isoCode}";

        // RegionInfo needs a named culture. The first match wins, so a currency shared by several
        // countries takes the format of one of them.
        var culture = CultureInfo.GetCultures(CultureTypes.SpecificCultures).FirstOrDefault(culture => culture.Name != ""
            && new RegionInfo(culture.Name).ISOCurrencySymbol.Equals(isoCode, StringComparison.OrdinalIgnoreCase));
        // C0 rounds to whole units, so 14.97 is shown as 15 with the currency symbol.
        return culture != null ? amount.ToString("C0", culture) : $"{amount:0.00}";
    }

    // A price of exactly 0.01 is a store's placeholder.
    private BillingProductMetadata? FindMetadata(InAppData entry) =>
        inAppService.GetProduct(entry.PurchaseId)?.Metadata is { LocalizedPrice: not 0.01m } metadata ? metadata : null;
}
