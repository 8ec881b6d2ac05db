using System.Reactive.Subjects;

namespace Skirmish.Framework.Haptics;

/// <summary>Requests vibration. Desktops have none; a platform that supports it subscribes to <see cref="Played"/>.</summary>
public static class HapticFeedback
{
    private static readonly HostLocal<Subject<HapticPreset>> played = new(() => new Subject<HapticPreset>());
    private static readonly HostLocal<bool> isEnabled = new(() => true);

    public static IObservable<HapticPreset> Played => played.Value;

    public static bool IsSupported => played.Value.HasObservers;

    public static bool IsEnabled
    {
        get => isEnabled.Value;
        set => isEnabled.Value = value;
    }

    public static void Play(HapticPreset preset)
    {
        if (IsEnabled && preset != HapticPreset.None) played.Value.OnNext(preset);
    }
}
