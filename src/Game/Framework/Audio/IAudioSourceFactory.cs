using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

/// <summary>Provides the voices of play requests.</summary>
public interface IAudioSourceFactory : IDisposable
{
    Voice Create(AudioWrapper wrapper, GlobalAudioBuilder builder);
}
