namespace Skirmish.Framework.Haptics;

/// Is felt whenever its object appears.
public sealed class HapticBehaviour : Component
{
    public bool playOnEnable = true;
    public HapticPreset type;

    protected override void Enabled()
    {
        if (playOnEnable) HapticFeedback.Play(type);
    }
}
