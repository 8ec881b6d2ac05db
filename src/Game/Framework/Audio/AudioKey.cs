namespace Skirmish.Framework.Audio;

/// <summary>A key of the audio table. A blank key plays nothing.</summary>
public readonly record struct AudioKey(string? Key)
{
    public static implicit operator AudioKey(string? key) => new(key);
}
