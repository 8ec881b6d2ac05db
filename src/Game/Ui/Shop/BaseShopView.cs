/*
 * Gives the tabs of the shop their common behaviour: matching a view to a shop, the info button,
 * and showing and hiding. Render wires the info button and hands the shop, cast to T, to the
 * subclass. Show and Hide then switch the tab, and the optional dictionary given to Show reaches
 * the subclass through OnShow, where TryGetShowData can read it with a type check.
 */
using Skirmish.Offers.Shops;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Shop;

public sealed record ShopViewData(IShop Shop, CommonUiData CommonUiData) : BaseViewData(CommonUiData), IAssetPathProperty
{
    public string Path => Shop.ShopViewConfig.ViewPath;
}

public sealed record ShopViews(IReadOnlyList<BaseShopView> Views) : BaseViewsAsset<BaseShopView>(Views);

/// <summary>The content of one tab of the shop screen.</summary>
public abstract class BaseShopView : BaseView<ShopViewData>
{
    public ScrollView scrollRect = null!;
    public StatefulComponent view = null!;

    /// <summary>
    /// Returns false and the default value for a null dictionary, a missing key, a null entry or an
    /// entry of another type. Asking for an int where a string is stored gives false and 0.
    /// </summary>
    public static bool TryGetShowData<T>(Dictionary<string, object>? showData, string key, out T? value)
    {
        var entry = showData?.GetValueOrDefault(key);
        value = entry is T typed ? typed : default;
        return entry is T;
    }

    public void Show(Dictionary<string, object>? showData)
    {
        // The object is activated first, so OnShow already works on an active tab.
        SetActive(true);
        OnShow(showData);
    }

    public void Hide()
    {
        // Returns to the top and stops any scrolling, so the next Show starts there unless OnShow
        // scrolls elsewhere.
        ScrollTo(1);
        SetActive(false);
    }

    public void SetActive(bool isActive) => Object.SetActive(isActive);

    protected abstract void OnShow(Dictionary<string, object>? showData);

    /// <param name="position">From 0 at the bottom to 1 at the top.</param>
    protected void ScrollTo(float position) =>
        (scrollRect.NormalizedPosition, scrollRect.Velocity) = (new Vector2(0, position), Vector2.Zero);
}

/// <summary>Shows shops of exactly the class <typeparamref name="T"/>, with a button that explains the shop.</summary>
public abstract class BaseShopView<T> : BaseShopView where T : IShop
{
    public TextAlign infoTextAlignmentOptions = TextAlign.Center;

    /// <summary>
    /// The exact match guarantees the cast to T in Render.
    /// </summary>
    public override bool IsApply(ShopViewData data) => data.Shop.GetType() == typeof(T);

    public override void Render(ShopViewData data)
    {
        base.Render(data);
        var info = view.GetButton(ButtonRole.Info).Button;
        // The description is looked up at each click, not when the tab is rendered.
        info.OnClick.Subscribe(_ => TextPopup.Show(info.Transform,
                data.CommonUiData.LocalizationManager.GetLocalizedString(data.Shop.ShopViewConfig.DescriptionLocalizationKey),
                isPreferredUp: false, infoTextAlignmentOptions))
            .UntilDestroyed(this);
        Render((T)data.Shop, data.CommonUiData);
    }

    protected abstract void Render(T shop, CommonUiData commonUiData);
}
