namespace Skirmish.Publisher.Providers;

/// <summary>Shows the rating prompts of a platform.</summary>
public interface IRateUsProvider
{
    bool ShowRateUs(int minStars);
    bool ShowCustomRateUs(int rate);
    void ShowRateUsAgain();
}
