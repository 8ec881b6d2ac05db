namespace Skirmish.Battle.Map.Views;

/// <summary>The quality that the system version of a phone allows. Always high on a desktop.</summary>
public static class QualityHandler
{
    private const int MinAndroidVersion = 29;

    private static readonly HostLocal<Quality> quality = new(() => Quality.High);

    public static Quality Quality => quality.Value;

    /// <summary>Call it once, after the first scene was loaded.</summary>
    public static void Handle()
    {
        if (OperatingSystem.IsIOS() || Host.Current.Options.PhoneCalls is not { } phone) return;
        var version = phone.GetStatic("android.os.Build$VERSION", "SDK_INT");
        quality.Value = version < MinAndroidVersion ? Quality.Low : Quality.High;
    }
}
