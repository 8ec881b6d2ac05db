namespace Skirmish.Publisher;

/// <summary>Store rating prompts.</summary>
public interface IRateUsManager
{
    /// <summary>Shows the platform's rating prompt. Returns false if it was not shown.</summary>
    bool ShowRateUs(int minStars);

    /// <summary>Submits the star rating from the game's own rating popup.</summary>
    bool ShowCustomRateUs(int rate);

    void ShowRateUsAgain();

    /// <summary>Opens the game's store page.</summary>
    void OpenAndroidMarket();
}
