namespace Skirmish.Framework.Audio;

public static class GlobalAudioBuilderExtensions
{
    public static GlobalAudioBuilder Play(this AudioKey key) => new GlobalAudioBuilder(key).Play();
    public static GlobalAudioBuilder Play(this GlobalAudioBuilder builder) => builder.PlayWithIndex(0);

    /// Any one of the key's clips.
    public static GlobalAudioBuilder PlayRandom(this AudioKey key)
    {
        var builder = new GlobalAudioBuilder(key);
        return builder.PlayRandom(0, builder.GetClipCount());
    }

    /// One of the clips from the first number up to, but without, the second.
    public static GlobalAudioBuilder PlayRandom(this GlobalAudioBuilder builder, int from, int to) =>
        builder.PlayWithIndex(Host.Current.Random.Range(from, to));
}
