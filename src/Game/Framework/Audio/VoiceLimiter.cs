using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

/// <summary>Limits how many voices of one key play at once, so that a large fight does not turn into noise.</summary>
internal sealed class VoiceLimiter
{
    /// <summary>In seconds. Copies of a clip that start closer together only make it louder.</summary>
    private const double MinInterval = 0.06;

    private readonly Dictionary<string, List<Voice>> voices = [];

    public bool HasRoom(string key, int maxVoices)
    {
        if (!voices.TryGetValue(key, out var playing)) return true;
        playing.RemoveAll(static voice => !voice.IsPlaying);
        return playing.Count == 0 || playing.Count < maxVoices && playing[^1].Position >= MinInterval;
    }

    public void Add(string key, Voice voice)
    {
        if (!voices.TryGetValue(key, out var playing)) voices[key] = playing = [];
        playing.Add(voice);
    }
}
