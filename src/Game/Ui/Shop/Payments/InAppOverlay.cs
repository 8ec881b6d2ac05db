using Skirmish.Economy.Prices;

namespace Skirmish.Ui.Shop.Payments;

public sealed class InAppOverlay : Component, IInAppOverlay
{
    public const string TemplateKey = "Payments/InAppOverlay";

    // A store that never answers must not block the game for ever.
    private const double MaxSeconds = 60;

    private double hideTime;

    public void Show()
    {
        hideTime = RealTime.Now + MaxSeconds;
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    protected override void OnUpdate()
    {
        if (RealTime.Now >= hideTime) Hide();
    }
}
