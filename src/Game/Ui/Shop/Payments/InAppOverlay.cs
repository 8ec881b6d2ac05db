using Skirmish.Economy.Prices;

namespace Skirmish.Ui.Shop.Payments;

public sealed class InAppOverlay : Component, IInAppOverlay
{
    public const string TemplateKey = "Payments/InAppOverlay";

    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);
}
