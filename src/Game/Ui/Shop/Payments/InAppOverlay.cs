namespace Skirmish.Ui.Shop.Payments;

public sealed class InAppOverlay : Component, IInAppOverlay
{
    public const string TemplateKey = "Payments/InAppOverlay";

    // A timeout, so that an unresponsive store cannot block the game.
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
