using System.Reactive.Disposables;
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Levels;
using Skirmish.Engine.Audio;

namespace Skirmish.Framework.Audio;

/// <summary>Loops all music layers in sync for the whole run and cross-fades between them in response to game events.</summary>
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
            broker.Receive<OpenMainMenuEvent>().Subscribe(_ => PlayMenu()),
            broker.Receive<CompleteLevelData>().Subscribe(_ => PlayNothing()),
            broker.Receive<StopMusicEventData>().Subscribe(_ => PlayNothing()),
            broker.Receive<BossCreatedData>().Subscribe(_ => PlayBoss()),
        ];
    }

    /// <summary>Unsubscribes from game events; the music keeps playing.</summary>
    public void Dispose() => compositeDisposable.Dispose();

    // The smaller the player's share of the map, the more intense the music. Boss music stays until the battle ends.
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

    private void PlayMenu() => TransitionSnapshot(menu.Snapshot);
    private void PlayBoss() => TransitionSnapshot(bossGameplay.Snapshot);
    private void PlayNothing() => TransitionSnapshot(nothingSnapshot, 0);

    private void TransitionSnapshot(SoundSnapshot snapshot, float time = TRANSITION_TIME)
    {
        currentSnapshot = snapshot;
        Host.Current.Sounds.Blend(snapshot, time);
    }

    /// <summary>A layer's audio key and the group gains that apply while the layer is selected.</summary>
    private sealed record MusicWrapper
    {
        public AudioKey Key { get; init; }
        public SoundSnapshot Snapshot { get; init; } = [];
    }
}

/// <summary>Broker message that mutes all music layers.</summary>
public readonly record struct StopMusicEventData;
