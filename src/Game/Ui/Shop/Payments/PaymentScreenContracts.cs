using Skirmish.Economy.InApp;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>Covers the game while a rewarded ad is prepared.</summary>
public interface IOverlayScreen : IScreen, IScreenData<OverlayScreenData>;

public interface INoConnectionScreen : IScreen;

public interface INoPurchaseScreen : IScreen, IScreenData<InAppPurchaseFail>;

/// <summary>Blocks input during a store purchase. It is not a navigation screen.</summary>
public interface IInAppOverlay
{
    void Show();

    void Hide();
}

/// <param name="AnimationDuration">Seconds of the fade-in; 0 or less means none.</param>
public sealed record OverlayScreenData(bool ShowSpinner = false, float AnimationDuration = 0)
{
    public OverlayScreenData(float animationDuration) : this(false, animationDuration)
    {
    }

    public static OverlayScreenData Default => new(true, 0.3f);
}
