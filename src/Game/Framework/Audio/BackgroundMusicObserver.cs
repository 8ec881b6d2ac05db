using System.Reactive.Disposables;
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

/// Layers of music that play together for the whole run. What happens in the game decides which of them are heard.
[JsonObject(MemberSerialization.OptIn)]
public sealed class BackgroundMusicObserver : IDisposable
{
    private const float TRANSITION_TIME = 1;

    [JsonProperty] private readonly MusicWrapper menu = new(), bossGameplay = new();
    [JsonProperty] private readonly MusicWrapper minGameplay = new(), normalGameplay = new(), maxGameplay = new();
    [JsonProperty] private readonly SoundSnapshot nothingSnapshot = [];
    private CompositeDisposable compositeDisposable = [];
    private SoundSnapshot? currentSnapshot;

    public IDisposable Initialize()
    {
        Dispose();
        PlayNothing();
        foreach (var layer in new[] { menu, minGameplay, normalGameplay, maxGameplay, bossGameplay }) StartLayer(layer.Key);
        var broker = Host.Current.Broker;
        return compositeDisposable =
        [
            broker.Receive<GameStateData>().Subscribe(RefreshGameMusicState),
            broker.Receive<OpenMainMenuEvent>().Subscribe(_ => TransitionSnapshot(menu.Snapshot)),
            broker.Receive<StopMusicEventData>().Subscribe(_ => PlayNothing()),
            broker.Receive<BossCreatedData>().Subscribe(_ => TransitionSnapshot(bossGameplay.Snapshot)),
        ];
    }

    /// The layers go on as they are.
    public void Dispose() => compositeDisposable.Dispose();

    // The less of the map the player holds, the wilder the music. A boss has its own until the battle is over.
    private void RefreshGameMusicState(GameStateData data)
    {
        if (currentSnapshot == bossGameplay.Snapshot) return;
        var layer = data.Progress.GetValueOrDefault(PlayersSettings.Current.PlayerId) switch
        {
            < 0.3f => maxGameplay,
            > 0.7f => minGameplay,
            _ => normalGameplay,
        };
        TransitionSnapshot(layer.Snapshot);
    }

    // Without an entry in the audio table, a layer would play once in the "sounds" group, which snapshots do not mute.
    private static void StartLayer(AudioKey key)
    {
        if (GlobalAudioManager.HasEntry(key)) key.Play();
        else Host.Current.Log.Error($"The music layer \"{key.Key}\" has no entry in AudioData and is not played.");
    }

    private void PlayNothing() => TransitionSnapshot(nothingSnapshot, 0);

    private void TransitionSnapshot(SoundSnapshot snapshot, float time = TRANSITION_TIME)
    {
        currentSnapshot = snapshot;
        Host.Current.Sounds.Blend(snapshot, time);
    }

    /// A layer, and what is heard when it is its turn.
    private sealed record MusicWrapper
    {
        public AudioKey Key { get; init; }
        public SoundSnapshot Snapshot { get; init; } = [];
    }
}

/// Asks for silence.
public readonly record struct StopMusicEventData;
