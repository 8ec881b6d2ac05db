/*
 * Reads and writes the host's preferences on each access. Haptics count as on until 0 is stored;
 * rent data starts as an empty JSON object.
 */
namespace Skirmish.Data.Repositories;

public static class PrefsStorage
{
    public static bool HasHaptic
    {
        get => Host.Current.Preferences.GetInteger("haptic", 1) != 0;
        set => Host.Current.Preferences.SetInteger("haptic", value ? 1 : 0);
    }

    public static string UnitRentShowData
    {
        get => Host.Current.Preferences.GetString("unitRentShowData", "{}");
        set => Host.Current.Preferences.SetString("unitRentShowData", value);
    }
}
