namespace Skirmish.Engine.Audio;

/// A gain for each group that it names, on top of the group's own volume: which layers of the music are heard.
public sealed class SoundSnapshot : Dictionary<string, float>;
