/*
 * Checks how far the game gets when content is damaged or missing. The tests write their files
 * through StartWith before the start, then read StartupError, which stays null if the game came
 * up, and Errors, which holds what was logged. Damage to an optional file must end up in Errors
 * alone, whereas a missing required member must end the start with a reason that names file and
 * member.
 */
using Skirmish.Framework.Audio;

namespace Skirmish.Game.Tests.App;

/// <summary>Starts the game on a copy of the content folder in which one file is replaced.</summary>
public sealed class DamagedContentTests : JourneyTest
{
    [Theory]
    [InlineData("config/quality_settings.json", "{\n  \"qualityConfigs\" []\n}", "config/quality_settings.json", "line 2")]
    [InlineData("config/quality_settings.json", "{\n  \"qualityConfigs\": 5\n}", "config/quality_settings.json", "line 2")]
    [InlineData("sounds/music_menu.ogg", "OggS", "sounds/music_menu.ogg", "")]
    [InlineData("pictures/Titan on a stand 600x420.webp", "RIFF", "pictures/Titan", "")]
    [InlineData("AudioData.json", "{", "AudioData", "line 1")]
    [InlineData("AudioData.json", "{}", "AudioData", "'audioMixers'")]
    [InlineData("BackgroundMusicInitializer.json", "[", "BackgroundMusicInitializer", "line 1")]
    public void Damaged_optional_file_is_logged_and_the_game_starts(string file, string text, string name, string detail)
    {
        StartWith(file, text);
        Assert.Null(StartupError);
        Assert.Contains(Errors, error => error.Contains(name) && error.Contains(detail));
        Assert.True(new AudioKey("ui_tap").Play().IsPlay);
        Assert.True(GlobalAudioManager.IsAudioGroupPlay("sounds"));
    }

    [Fact]
    public void Missing_file_is_logged_even_if_nobody_needs_it()
    {
        SetContent("texts/en/patrol.json", text: null);
        // StartWith also writes a file that the game does not know. Assert.Single shows that this
        // extra file causes no second error.
        StartWith("unknown.txt", "");
        Assert.Contains("texts/en/patrol.json", Assert.Single(Errors));
    }

    [Fact]
    public void Damaged_sound_is_silent_and_logged_once()
    {
        StartWith("sounds/ui_tap.ogg", "OggS");
        Assert.False(new AudioKey("ui_tap").Play().IsPlay);
        // The list covers the start and the attempt to play, so a second report on playing would
        // fail here.
        Assert.Contains("sounds/ui_tap.ogg", Assert.Single(Errors));
    }

    [Theory]
    [InlineData("levels/showcase", "{}", "'t'")]
    [InlineData("levels/showcase", """{"t":[]}""", "'t'")]
    [InlineData("config/biome_config", """{"biomesArray":["snow"],"propsConfigs":null}""", "'snow'")]
    [InlineData("config/biome_config", """{"biomesArray":["snow"],"propsConfigs":[{"biome":"desert"}]}""", "'snow'")]
    [InlineData("Settings/PlayersSettings", "{}", "'settings'")]
    [InlineData("Settings/PlayersSettings", """{"settings":[{"id":"player"},{}]}""",
        "'id' not found in JSON. Path 'settings[1]'")]
    public void Missing_required_member_is_shown_with_its_file(string key, string text, string member)
    {
        StartWith($"{key}.json", text);
        var reason = StartupError;
        Assert.Contains(key, reason);
        Assert.Contains(member, reason);
    }

    private void StartWith(string file, string text)
    {
        // The chosen level is the one that the tests of required members damage. This file goes
        // first, so a test could still replace it.
        SetContent("settings.json", """{"level":"showcase"}""");
        SetContent(file, text);
        TryStart();
    }
}
