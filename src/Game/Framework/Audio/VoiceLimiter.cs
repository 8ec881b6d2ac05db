using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

/// <summary>Limits the voices that play at once, by key and in total, so that a large fight does not turn into noise.</summary>
internal sealed class VoiceLimiter
{
    /// <summary>In seconds. Copies of a clip that start closer together only make it louder.</summary>
    private const double MinInterval = 0.06;

    private readonly List<(string Key, int Priority, Voice Voice)> playing = [];

    /// <summary>A <paramref name="maxTotal"/> of 0 means no limit across keys.</summary>
    public bool HasRoom(string key, int maxVoices, int priority, int maxTotal)
    {
        playing.RemoveAll(static entry => !entry.Voice.IsPlaying);
        var (count, total) = (0, 0);
        foreach (var entry in playing)
        {
            if (entry.Key == key && (++count >= maxVoices || entry.Voice.Position < MinInterval)) return false;
            if (entry.Priority <= priority) total++;
        }
        return maxTotal <= 0 || total < maxTotal;
    }

    public void Add(string key, int priority, Voice voice) => playing.Add((key, priority, voice));
}
