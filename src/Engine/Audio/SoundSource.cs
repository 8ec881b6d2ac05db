namespace Skirmish.Engine.Audio;

/// Lets an object sound for as long as it is active.
public sealed class SoundSource : Component
{
    public SoundSource() => Voice = new Voice { Source = this };

    public Voice Voice { get; }

    /// Begins by itself at every activation.
    public bool PlaysWhenEnabled { get; set; }

    protected override void Enabled()
    {
        if (PlaysWhenEnabled) Voice.Play();
    }

    protected override void Disabled() => Voice.Stop();
}
