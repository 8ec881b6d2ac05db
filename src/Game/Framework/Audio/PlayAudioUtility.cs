/*
 * Keeps four requests per sound and plays a randomly picked one at each trigger. Since a request
 * is stopped before it is reused, its previous playback never overlaps the new one.
 */
namespace Skirmish.Framework.Audio;

/// <summary>Plays two frequently triggered sounds, each limited to four simultaneous voices.</summary>
public sealed class PlayAudioUtility : Component
{
    public AudioKey backAudioKey, frontAudioKey;

    private GlobalAudioBuilder[] backAudioBuilders = [], frontAudioBuilders = [];

    public void PlayBack() => Play(backAudioBuilders);
    public void PlayFront() => Play(frontAudioBuilders);

    protected override void OnCreated() =>
        (backAudioBuilders, frontAudioBuilders) = (CreateBuilders(backAudioKey), CreateBuilders(frontAudioKey));

    private static GlobalAudioBuilder[] CreateBuilders(AudioKey key) => [new(key), new(key), new(key), new(key)];

    /// <summary>
    /// Without Stop, Play would ignore a request whose clip is still playing, and the trigger would
    /// be silent.
    /// </summary>
    private static void Play(GlobalAudioBuilder[] builders) => Host.Current.Random.Pick(builders).Stop().Play();
}
