namespace Skirmish.Framework.Audio;

/// Two sounds that come thick and fast, of which no more than four each are heard at a time.
public sealed class PlayAudioUtility : Component
{
    public AudioKey backAudioKey, frontAudioKey;

    private GlobalAudioBuilder[] backAudioBuilders = [], frontAudioBuilders = [];

    public void PlayBack() => Play(backAudioBuilders);
    public void PlayFront() => Play(frontAudioBuilders);

    protected override void Created() => (backAudioBuilders, frontAudioBuilders) = (Four(backAudioKey), Four(frontAudioKey));

    private static GlobalAudioBuilder[] Four(AudioKey key) => [new(key), new(key), new(key), new(key)];

    private static void Play(GlobalAudioBuilder[] builders) => Host.Current.Random.Pick(builders).Stop().Play();
}
