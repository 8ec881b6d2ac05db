/*
 * Offers shortcuts that create a request for a key and play its first or a random clip. All of
 * them end in PlayWithIndex, so replaying a request whose chosen clip is still playing does
 * nothing.
 */
namespace Skirmish.Framework.Audio;

public static class GlobalAudioBuilderExtensions
{
    public static GlobalAudioBuilder Play(this AudioKey key) => new GlobalAudioBuilder(key).Play();
    public static GlobalAudioBuilder Play(this GlobalAudioBuilder builder) => builder.PlayWithIndex(0);

    public static GlobalAudioBuilder PlayRandom(this AudioKey key)
    {
        var builder = new GlobalAudioBuilder(key);
        // The count is the exclusive upper bound: three clips give an index from 0 to 2.
        return builder.PlayRandom(0, builder.GetClipCount());
    }

    /// <summary>Plays a random clip with an index in [from, to).</summary>
    public static GlobalAudioBuilder PlayRandom(this GlobalAudioBuilder builder, int from, int to) =>
        builder.PlayWithIndex(Host.Current.Random.Range(from, to));
}
