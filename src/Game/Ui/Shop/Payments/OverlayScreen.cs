using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>Covers the game while a rewarded ad is prepared. Escape does not close it.</summary>
public sealed class OverlayScreen : ScreenAbstract, IOverlayScreen
{
    public Control spinner = null!;

    private float elapsed;

    public OverlayScreenData? Data { get; private set; }

    public void SetData(OverlayScreenData data) => Data = data;

    public override void OnShow()
    {
        base.OnShow();
        Data ??= OverlayScreenData.Default;
        spinner.Object.SetActive(Data.ShowSpinner);
        elapsed = 0;
        AdvanceFade();
    }

    public override bool BackHandler() => false;

    protected override void OnUpdate() => AdvanceFade();

    private void AdvanceFade()
    {
        elapsed += RealTime.Delta;
        CanvasGroup!.Alpha = Data is { AnimationDuration: > 0 and var duration } ? Math.Min(elapsed / duration, 1) : 1;
    }
}
