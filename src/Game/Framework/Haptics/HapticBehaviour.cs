namespace Skirmish.Framework.Haptics;

/// <summary>Plays a haptic preset when enabled.</summary>
public sealed class HapticBehaviour : Component
{
    public bool playOnEnable = true;
    public HapticPreset type;

    protected override void OnEnabled()
    {
        if (playOnEnable) HapticFeedback.Play(type);
    }
}
