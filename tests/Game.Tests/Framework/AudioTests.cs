/*
 * Checks which sound requests get a voice, how voices are reused, how groups are switched and how
 * background music follows the battle. The constructor initializes the audio manager inside the
 * host, and tests then replace its settings or use the keys that the game already has. Time passes
 * only when a test steps the host by frames, so voices end and music layers fade between the
 * assertions.
 */
using Skirmish.App;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Levels;
using Skirmish.Framework.Audio;

namespace Skirmish.Game.Tests.Framework;

public sealed class AudioTests : GameTest
{
    public AudioTests() => Host.Run(GlobalAudioManager.Initialize);

    [Fact]
    public void Key_with_a_voice_limit_drops_simultaneous_and_surplus_requests()
    {
        GlobalAudioManager.SetSettings(new AudioData { Audio = { ["win"] = new AudioWrapper { MaxVoices = 2 } } });
        // The numbers are frames to wait before each request, not points in time. The second
        // request comes one frame after the first and is dropped as simultaneous, the third takes
        // the second voice, the fourth finds both in use, and after 600 more frames they are free
        // again.
        Assert.Equal([true, false, true, false, true], ((int[])[0, 1, 10, 10, 600]).Select(frames =>
        {
            Host.Step(frames);
            return new AudioKey("win").Play().IsPlay;
        }));
    }

    [Fact]
    public void Total_voice_limit_spares_keys_with_priority_and_keys_without_a_limit()
    {
        var limited = new AudioWrapper { MaxVoices = 2 };
        GlobalAudioManager.SetSettings(new AudioData
        {
            MaxTotalVoices = 2,
            Audio = { ["shot"] = limited, ["hit"] = limited, ["rocket"] = limited,
                ["win"] = limited with { AudioClips = [new AudioClips { Settings = new() { Priority = 64 } }] } },
        });
        string[] keys = ["shot", "hit", "rocket", "win", "ui_tap"];
        // The first two keys fill the total of two. "rocket" is refused although it has no voice
        // of its own yet, while "win" passes through its priority and "ui_tap" because these
        // settings give it no limit.
        Assert.Equal([true, true, false, true, true], keys.Select(key => new AudioKey(key).Play().IsPlay));
        Host.Step(600);
        Assert.True(new AudioKey("rocket").Play().IsPlay);
    }

    [Fact]
    public void Key_overlaps_or_reuses_its_voice_depending_on_CanPlayMultiple()
    {
        GlobalAudioManager.SetSettings(new AudioData
        {
            Audio =
            {
                ["once"] = new AudioWrapper
                {
                    CanPlayMultiple = false,
                    AudioClips =
                    [
                        new AudioClips { AudioClip = "win" },
                        new AudioClips { AudioClip = "lose", Settings = new() { Pitch = 2 } },
                    ],
                },
            },
        });
        var first = new AudioKey("once").Play();
        // The second clip plays on the source of the first and brings its own pitch, so reuse has
        // to apply the new settings and not keep the old ones.
        var second = new GlobalAudioBuilder("once").PlayWithIndex(1);
        Assert.Same(first.CurrentAudioSource, second.CurrentAudioSource);
        Assert.Equal(2, second.CurrentAudioSource!.Pitch);

        // Two separate requests for this key overlap, while calling Play again on the same one
        // reuses its source.
        var (tap, other) = (new AudioKey("ui_tap").Play(), new AudioKey("ui_tap").Play());
        var source = tap.CurrentAudioSource;
        Assert.Same(source, tap.Play().CurrentAudioSource);
        tap.Pause();
        Host.Step(120);
        // After 120 frames both are silent for different reasons: one is paused and the other has
        // ended. Resuming the first proves that the pause kept its voice.
        Assert.Equal((false, false), (tap.IsPlay, other.IsPlay));
        Assert.True(tap.UnPause().IsPlay);
        Assert.Null(tap.Stop().CurrentAudioSource);

        Assert.Null(new AudioKey("").Play().CurrentAudioSource);
        Assert.Contains("Invalid key nothing", Assert.Throws<InvalidDataException>(() => new AudioKey("nothing").Play()).Message);
    }

    [Fact]
    public void Group_switch_persists_across_a_restart()
    {
        GlobalAudioManager.ChangeAudioGroupPlayState("music", false);
        Assert.Throws<InvalidDataException>(() => GlobalAudioManager.ChangeAudioGroupPlayState("noise", false));
        Host.Restart();
        Host.Step();
        // The saved switch must be readable before the manager is initialized again.
        // Initialization then applies it to the sound groups of the restarted host.
        Assert.False(GlobalAudioManager.IsAudioGroupPlay("music"));
        Host.Current.Run(GlobalAudioManager.Initialize);
        Assert.Equal((false, true),
            (GlobalAudioManager.IsAudioGroupPlay("music"), GlobalAudioManager.IsAudioGroupPlay("sounds")));
        Assert.Equal((false, true), (Host.Current.Sounds.Group("music").IsOn, Host.Current.Sounds.Group("sounds").IsOn));
    }

    [Fact]
    public void Builder_overrides_group_and_settings_without_changing_the_table()
    {
        // Only the volume is overridden. The voice does not loop although the table entry does,
        // and the entry itself still reports looping at full volume.
        var builder = new GlobalAudioBuilder("fire").SetCustomSettings(new AudioSourceSettings(0.5f, SetupValue.Volume));
        var voice = builder.SetGroup(DefaultAudioGroup.Background).Play().CurrentAudioSource!;
        Assert.Same(Host.Sounds.Group("music"), voice.Group);
        Assert.Equal((0.5f, 1f, false), (voice.Volume, voice.Pitch, voice.IsLoop));
        Assert.True(builder.GetCurrentSettings(0) is { IsLoop: true, Volume: 1 });
        // An unknown group gives a voice without a group, whereas switching an unknown group on or
        // off throws.
        Assert.Null(builder.Stop().SetGroup("noise").Play().CurrentAudioSource!.Group);

        GlobalAudioManager.ChangeAudioGroupPlayState(DefaultAudioGroup.Sound, false);
        Assert.False(Host.Sounds.Group("sounds").IsOn);
    }

    [Fact]
    public void Music_layers_follow_game_events()
    {
        // Disposed at the end of the test. The messages below have to come after Initialize, or
        // the music would not hear them.
        using var music = Host.Assets.Get<BackgroundMusicInitializer>("BackgroundMusicInitializer").Initialize();
        var layers = new[] { "menu", "light", "tense", "percussion", "boss" };
        AssertAudible("");
        Host.Broker.Publish(new OpenMainMenuEvent());
        AssertAudible("menu");
        PublishShare(0.8f, "light");
        PublishShare(0.3f, "tense");
        // A rise from 0.3 to 0.7 keeps the tense layer, so the choice depends on what was playing
        // before and not on the share alone.
        PublishShare(0.7f, "tense");
        PublishShare(0.2f, "tense percussion");
        Host.Broker.Publish(new BossCreatedData());
        // Percussion stays on with the boss even though the share is back at 0.8. After the music
        // is stopped, the same share gives the light layer, so stopping also forgets the boss.
        PublishShare(0.8f, "percussion boss");
        Host.Broker.Publish(new StopMusicEventData());
        AssertAudible("");
        PublishShare(0.8f, "light");
        Host.Broker.Publish(new CompleteLevelData(true, 0, []));
        AssertAudible("");

        void PublishShare(float share, string audibleLayers)
        {
            Host.Broker.Publish(new GameStateData(new Dictionary<string, float> { [PlayersSettings.Current.PlayerId] = share }));
            AssertAudible(audibleLayers);
        }

        void AssertAudible(string audibleLayers)
        {
            // The 61 frames let the layers fade, since a layer counts as audible while its gain is
            // above zero. Names are joined in the order of the array above, which the expected
            // text has to follow.
            Host.Step(61);
            Assert.Equal(audibleLayers, string.Join(" ", layers.Where(layer => Host.Sounds.Group($"music/{layer}").Gain > 0)));
        }
    }
}
