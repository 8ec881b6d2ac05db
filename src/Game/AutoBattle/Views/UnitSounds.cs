using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views;

/// <summary>What a unit does when it makes a sound.</summary>
public enum AudioPlace { Attack, Movement, Death }

public sealed record AudioComponent(AudioPlace Place, AudioKey Key);

public sealed class AudioContainerComponent : Component
{
    public AudioComponent[] values = [];
}

/// <summary>The sound of a shot that hits the unit.</summary>
public sealed class HitAudioComponent : Component
{
    public AudioKey value;
}
