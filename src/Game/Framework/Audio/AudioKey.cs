namespace Skirmish.Framework.Audio;

/// Names something that sounds. Without a name it is silent.
public readonly record struct AudioKey(string? Key)
{
    public static implicit operator AudioKey(string? key) => new(key);
}
