namespace Skirmish.Framework.Haptics;

/// Follows the player's choice.
public sealed class HapticsObserver(IReadOnlyReactiveProperty<bool> hapticState) : IDisposable
{
    private readonly IDisposable disposable = hapticState.Subscribe(isOn => HapticFeedback.IsEnabled = isOn);

    public void Dispose() => disposable.Dispose();
}
