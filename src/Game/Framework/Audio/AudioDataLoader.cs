/*
 * Loads the audio table without handling errors; GlobalAudioManager catches an AssetException and
 * falls back to default groups.
 */
namespace Skirmish.Framework.Audio;

public static class AudioDataLoader
{
    public static async Task<AudioData> LoadAsync() => (await Host.Current.Assets.Load<AudioData>("AudioData")).Value;
}
