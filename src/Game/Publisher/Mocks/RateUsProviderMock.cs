using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher.Mocks;

/// <summary>Shows no prompt, but remembers that one was requested.</summary>
public sealed class RateUsProviderMock : IRateUsProvider
{
    private const string RequestedKey = "ShowRateUsDevBuild";

    /// <summary>Whether a prompt was ever requested on this device.</summary>
    public static bool IsRequested => Host.Current.Preferences.GetInteger(RequestedKey) == 1;

    public bool ShowRateUs(int minStars) => Request();
    public bool ShowCustomRateUs(int rate) => Request();
    public void ShowRateUsAgain() { }

    private static bool Request()
    {
        Host.Current.Preferences.SetInteger(RequestedKey, 1);
        return false;
    }
}
