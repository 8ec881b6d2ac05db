namespace Skirmish.Framework.Haptics;

/// <summary>Keeps <see cref="HapticFeedback.IsEnabled"/> in sync with the player's vibration setting.</summary>
public sealed class HapticsObserver(IReadOnlyReactiveProperty<bool> hapticState) : IDisposable
{
    private readonly IDisposable disposable = hapticState.Subscribe(isOn => HapticFeedback.IsEnabled = isOn);

    public void Dispose() => disposable.Dispose();
}
