/*
 * Defines the tab buttons of the shop screen, their data and which view class fits which shop.
 * IsApply tells whether a view suits the data: the default view takes data without a shop, and
 * ConcreteShopTabView takes one shop class. Render then fills in the label.
 */
using Skirmish.Data;
using Skirmish.Offers.Shops;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Shop;

/// <param name="Shop">Null for the store tab.</param>
public sealed record ShopTabViewData(IShop? Shop, CommonUiData CommonUiData) : BaseViewData(CommonUiData), IAssetPathProperty
{
    /// <summary>
    /// Needs a shop, so it must not be read for the store tab, which ShopLayout renders directly
    /// rather than loading by path.
    /// </summary>
    public string Path => Shop!.ShopViewConfig.TabViewPath;
}

public sealed record ShopTabViews(IReadOnlyList<ShopTabView> Views) : BaseViewsAsset<ShopTabView>(Views);

public abstract class ShopTabView : BaseView<ShopTabViewData>
{
    public StatefulComponent view = null!;
    public FlexibleButton flexibleButton = null!;

    public Button Button => view.GetButton(ButtonRole.Open).Button;
    public FlexibleButton FlexibleButton => flexibleButton;

    public void ToggleNotificationDot(bool isOn) => view.GetObject(ObjectRole.Notification).Object.SetActive(isOn);

    public void ToggleHighlight(bool isOn) => view.SetState(isOn ? StateRole.Active : StateRole.Disabled);
}

public sealed class DefaultShopTabView : ShopTabView
{
    public override bool IsApply(ShopTabViewData data) => data.Shop == null;

    public override void Render(ShopTabViewData data)
    {
        base.Render(data);
        view.SetText(TextRole.Description,
            data.CommonUiData.LocalizationManager.GetLocalizedString(Constants.Localization.SHOP_TAB_LABEL));
    }
}

public abstract class ConcreteShopTabView<T> : ShopTabView where T : IShop
{
    /// <summary>
    /// The class must match exactly: a shop derived from T does not fit, and null data or a null
    /// shop gives false.
    /// </summary>
    public override bool IsApply(ShopTabViewData? data) => data?.Shop?.GetType() == typeof(T);

    public override void Render(ShopTabViewData data)
    {
        base.Render(data);
        // Without a key the header keeps the text it has.
        if (data.Shop?.ShopViewConfig.TabButtonLabelLocalizationKey is { } key)
            view.SetText(TextRole.Header, data.CommonUiData.LocalizationManager.GetLocalizedString(key));
    }
}

public sealed class ActivityShopTabView : ConcreteShopTabView<ActivityShop>;
