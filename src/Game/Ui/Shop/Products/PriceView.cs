/*
 * Shows one way to pay for a product and emits that way when its button is clicked. Render stores
 * the purchase, asks worthViewData for a matching look, fills the texts and then switches the
 * parts that depend on the kind of price. ApplyLook finally sets icon, colors and sizes. Render
 * must run before a click, which sends the stored purchase.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Prices;

namespace Skirmish.Ui.Shop.Products;

/// <summary>The button of one way to buy a product.</summary>
public sealed class PriceView : Control, IObservable<(BasePurchasing Purchasing, PriceView View)>
{
    public Button button = null!;
    public Image worthImage = null!, backgroundImage = null!;
    public Label storePriceText = null!, priceText = null!;

    /// <summary>Null on buttons of products that are only sold singly.</summary>
    public Label? titleText;

    public Control notification = null!, storeParent = null!;
    public LayoutGroup otherParent = null!, vipParent = null!;
    public LayoutOverride parentLayout = null!, iconLayoutElement = null!;
    public WorthViewData worthViewData = null!;

    private BasePurchasing purchasing = null!;

    public Button Button => button;
    public PriceData? PriceData { get; private set; }

    /// <summary>The player's balance of the currency that pays; empty if there is none.</summary>
    public static string GetCurrentAmount(PurchaseData purchaseData)
    {
        var user = Db.Instance.User.Value;
        var price = purchaseData.PriceData;
        // A balance of 0 gives "0", but a unit the player lacks, a key without an entry or a price
        // outside the game currencies gives an empty text.
        int? amount = price.Type != PriceType.GameCurrency ? null : price.GameCurrencyType switch
        {
            ProductType.SoftCurrency => user.Coins,
            ProductType.HardCurrency => user.Diamonds,
            ProductType.Token => user.AllUserUnits.GetValueOrDefault(price.ProductId ?? "")?.Tokens,
            ProductType.Key when user.LootBoxKeys.TryGetValue(price.ProductId ?? "", out var keys) => keys,
            _ => null,
        };
        return amount?.ToString(CultureInfo.InvariantCulture) ?? "";
    }

    /// <summary>
    /// The purchase is read at the click, so observers get the one rendered last, even if they
    /// subscribed earlier.
    /// </summary>
    public IDisposable Subscribe(IObserver<(BasePurchasing Purchasing, PriceView View)> observer) =>
        button.OnClick.Select(_ => (purchasing, this)).Subscribe(observer);

    /// <summary>Hides the button if <see cref="worthViewData"/> has no look for the price.</summary>
    public void Render(PurchaseData purchaseData, bool hasVip)
    {
        (purchasing, PriceData) = (purchaseData.Purchasing, purchaseData.PriceData);
        var (price, type) = (purchaseData.PriceData.Price, purchaseData.PriceData.Type);
        // An undefined price type is rejected before the look is searched or any text changes.
        ArgumentOutOfRangeException.ThrowIfNotEqual(Enum.IsDefined(type), true, nameof(purchaseData));
        if (worthViewData.GetData(purchaseData) is not { } look)
        {
            Object.SetActive(false);
            return;
        }

        // The look's text receives the price as its first argument and the player's balance as its
        // second; if the result is empty, the general buy label takes its place.
        var text = TarnWrapper.LocalizationManager.Format(look.Description, price, GetCurrentAmount(purchaseData));
        priceText.Text = text == "" ? Localize(Constants.Localization.BUTTON_BUY) : text;
        storePriceText.Text = Localize(price);
        // Only prices in game currency show a title, which is formatted with the product's count.
        var hasTitle = type == PriceType.GameCurrency && look.Title != "";
        titleText?.Text = hasTitle ? TarnWrapper.LocalizationManager.Format(look.Title, purchasing.ProductWrapper.Count) : "";
        titleText?.Object.SetActive(hasTitle);

        // For a VIP an ad price shows the VIP part and needs no focus. Exactly one of the three
        // parents below is active: store for store prices, VIP for skipped ads, and the other one
        // for the rest.
        var skipsAd = type == PriceType.Ad && hasVip;
        button.RequiresFocus = type == PriceType.Store || type == PriceType.Ad && !hasVip;
        button.IsFirstInRow = type is PriceType.Ad or PriceType.Free;
        storeParent.Object.SetActive(type == PriceType.Store);
        vipParent.Object.SetActive(skipsAd);
        otherParent.Object.SetActive(type != PriceType.Store && !skipsAd);
        worthImage.Object.SetActive(type != PriceType.Free);
        notification.Object.SetActive(type is PriceType.Ad or PriceType.Free);
        ApplyLook(look);
    }

    private static string Localize(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);

    /// <summary>
    /// Values that the look leaves null keep what the button already has.
    /// </summary>
    private void ApplyLook(WorthIcon look)
    {
        if (look.Icon != null) worthImage.Sprite = look.Icon();
        // The with expression makes a changed copy, so a plate shared with other buttons keeps its
        // colors. Backgrounds of another kind stay as they are.
        if (backgroundImage.Sprite is Plate surface)
            backgroundImage.Sprite = surface with { Top = look.Background.Top, Bottom = look.Background.Bottom };
        if (look.PreferredWidth is { } width) parentLayout.Width = width;
        // Both parents get the same padding, because either may be the visible one.
        if (look.LayoutPaddings is { } padding) otherParent.Padding = vipParent.Padding = padding;
        // Leaves the method early, so a step added below runs only for looks with an icon size.
        if (look.IconPreferredSize is not { } size) return;
        // Minimum and preferred size are set alike, so that the layout does not shrink the icon
        // below it.
        iconLayoutElement.MinWidth = iconLayoutElement.Width = size.X;
        iconLayoutElement.MinHeight = iconLayoutElement.Height = size.Y;
    }
}
