namespace Skirmish.Engine.Audio;

/// <summary>
/// Linear gains by group name, multiplied with each group's own volume. Used to select the audible music layers.
/// </summary>
public sealed class SoundSnapshot : Dictionary<string, float>;
