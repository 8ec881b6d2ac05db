namespace Skirmish.Framework.Audio;

/// <summary>Aliases of the groups "sounds" and "music" that work with any audio table.</summary>
public enum DefaultAudioGroup { Sound, Background }
