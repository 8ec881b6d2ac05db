/*
 * Loads each asset labelled as a sound, which fails the test if one cannot be read, and checks
 * that the five music layers have exactly the same length.
 */
using Skirmish.Engine.Audio;

namespace Skirmish.Game.Tests;

public sealed class SoundContentTests
{
    [Fact]
    public void Every_sound_can_be_read_and_the_layers_of_music_are_equally_long()
    {
        using var host = new Host(Program.Options with { OpenDisplay = new HostOptions().OpenDisplay, Start = null });
        var sounds = host.Assets.Labelled("sounds").ToDictionary(key => key, key => host.Assets.Get<SoundClip>(key).Seconds);
        var layers = sounds.Where(sound => sound.Key.Contains("music_")).ToList();
        Assert.Equal(5, layers.Count);
        Assert.Single(layers.Select(layer => layer.Value).Distinct());
    }
}
