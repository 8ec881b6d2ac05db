namespace Skirmish.Engine.Audio;

/// <summary>Attaches a voice to an object. The voice can play only while the component is active.</summary>
public sealed class SoundSource : Component
{
    public SoundSource() => Voice = new Voice { Source = this };

    public Voice Voice { get; }

    public bool PlaysWhenEnabled { get; set; }

    protected override void OnEnabled()
    {
        if (PlaysWhenEnabled) Voice.Play();
    }

    protected override void OnDisabled() => Voice.Stop();
}
