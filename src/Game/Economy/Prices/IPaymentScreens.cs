using Skirmish.Economy.InApp;

namespace Skirmish.Economy.Prices;

/// <summary>The screens that the ad and store payments open.</summary>
public interface IPaymentScreens
{
    /// <summary>Covers the screen with a spinner until the returned overlay is closed.</summary>
    IAdOverlay ShowAdOverlay();

    void ShowNoPurchase(InAppPurchaseFail failure);
}

/// <summary>Disposing closes the overlay, even if another screen has opened above it.</summary>
public interface IAdOverlay : IDisposable
{
    /// <summary>Completes when the screen is shown, not when the player closes it.</summary>
    Task ReplaceWithNoConnection();
}

/// <summary>Blocks input during a store purchase.</summary>
public interface IInAppOverlay
{
    void Show();

    void Hide();
}
