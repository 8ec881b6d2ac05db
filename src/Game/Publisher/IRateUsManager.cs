namespace Skirmish.Publisher;

/// Asks players what they think of the game.
public interface IRateUsManager
{
    /// The platform's own question; false if it was not put.
    bool ShowRateUs(int minStars);

    /// Hands over the stars that the player gave in the game's own popup.
    bool ShowCustomRateUs(int rate);

    void ShowRateUsAgain();

    /// Opens the game's page in the store.
    void OpenAndroidMarket();
}
