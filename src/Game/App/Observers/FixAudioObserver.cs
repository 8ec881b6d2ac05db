using System.Reactive.Disposables;
using Skirmish.Data.Purchase;
using Skirmish.Engine.Audio;
using Skirmish.Framework.Audio;
using Skirmish.Publisher.Ads;

namespace Skirmish.App.Observers;

/// <summary>Resumes the audio where a rewarded ad interrupted it, and reapplies the audio switches when focus changes.</summary>
public sealed class FixAudioObserver : IDisposable
{
    private readonly CompositeDisposable compositeDisposable = [];
    private List<AudioCache> cache = [];

    public FixAudioObserver(IAdsManager adsManager)
    {
        Host.Current.Broker.Receive<FixAudioRewardedVideoData>().Where(data => data.IsBeforeShow)
            .Subscribe(_ => CacheAudio()).AddTo(compositeDisposable);
        Observable.FromEvent<bool>(
                handler => adsManager.OnRewardedStateClose += handler, handler => adsManager.OnRewardedStateClose -= handler,
                System.Reactive.Concurrency.ImmediateScheduler.Instance)
            .Subscribe(_ => ResetAudio()).AddTo(compositeDisposable);
        Host.Current.IsFocused.Skip(1).Subscribe(_ => GlobalAudioManager.ApplyGroupStates()).AddTo(compositeDisposable);
    }

    public void Dispose() => compositeDisposable.Dispose();

    private void CacheAudio() =>
        cache = [.. Host.Current.Sounds.PlayingVoices.Select(voice => new AudioCache(voice, voice.Position))];

    // A sound effect that has ended during the ad is not played again.
    private void ResetAudio()
    {
        foreach (var (audio, time) in cache.Where(entry => entry.Audio.IsPlaying)) audio.Play(time);
        cache.Clear();
    }

    private readonly record struct AudioCache(Voice Audio, double Time);
}
