namespace Skirmish.Debug.Menu;

/// <summary>Writes a stored preference to the log.</summary>
internal static class PreferencePrinter
{
    /// <summary>Returns false if there is no such preference.</summary>
    public static bool TryPrint(string key)
    {
        if (!Host.Current.Preferences.Has(key)) return false;
        Host.Current.Log.Info($"{key}: {Host.Current.Preferences.GetRaw(key)}");
        return true;
    }
}
