/*
 * Shows a store section whose visibility depends on a condition. Render sets the header and stores
 * the condition, and CheckState evaluates it again whenever it is called.
 */
using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Shop.Products;

/// <summary>A section of the store: a header over cards.</summary>
public sealed class StoreBlock : Control
{
    public Label headerText = null!;
    public Image headerImage = null!;
    public Sprite goldBackground = null!, purpleBackground = null!, sparksBackground = null!;
    public Control ContentParent = null!;

    private Func<bool>? enableFunc;

    /// <param name="enableFunc">Null shows the block always.</param>
    public void Render(string header, ProductType productType, Func<bool>? enableFunc)
    {
        headerText.Text = header;
        headerImage.Sprite = GetBackgroundSprite(productType);
        this.enableFunc = enableFunc;
        CheckState();
    }

    public void CheckState() => Object.SetActive(enableFunc?.Invoke() ?? true);

    /// <summary>
    /// Leaves enableFunc in place, so a later CheckState can show the block again.
    /// </summary>
    public void Hide() => Object.SetActive(false);

    /// <summary>
    /// Types without a background of their own get the gold one.
    /// </summary>
    public Sprite GetBackgroundSprite(ProductType productType) => productType switch
    {
        ProductType.SummonSpark => sparksBackground,
        ProductType.HardCurrency => purpleBackground,
        _ => goldBackground,
    };
}
