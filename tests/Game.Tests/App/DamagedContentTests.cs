using Skirmish.Framework.Audio;
using Skirmish.Framework.Startup;

namespace Skirmish.Game.Tests.App;

/// <summary>Starts the game on a copy of the content folder in which one file is replaced.</summary>
public sealed class DamagedContentTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly List<string> errors = [];

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("config/quality_settings.json", "{\n  \"qualityConfigs\" []\n}", "config/quality_settings.json", "line 2")]
    [InlineData("config/quality_settings.json", "{\n  \"qualityConfigs\": 5\n}", "config/quality_settings.json", "line 2")]
    [InlineData("sounds/music_menu.ogg", "OggS", "sounds/music_menu.ogg", "")]
    [InlineData("AudioData.json", "{", "AudioData", "line 1")]
    [InlineData("AudioData.json", "{}", "AudioData", "'audioMixers'")]
    [InlineData("BackgroundMusicInitializer.json", "[", "BackgroundMusicInitializer", "line 1")]
    public void Damaged_optional_file_is_logged_and_the_game_starts(string file, string text, string name, string detail)
    {
        using var host = Start(file, text);
        Assert.Null(host.Scenes.Find<StartupErrors>());
        Assert.Contains(errors, error => error.Contains(name) && error.Contains(detail));
        Assert.True(new AudioKey("ui_tap").Play().IsPlay);
        Assert.True(GlobalAudioManager.IsAudioGroupPlay("sounds"));
    }

    [Fact]
    public void Damaged_sound_is_silent_and_logged_once()
    {
        using var host = Start("sounds/ui_tap.ogg", "OggS");
        Assert.False(new AudioKey("ui_tap").Play().IsPlay);
        Assert.Contains("sounds/ui_tap.ogg", Assert.Single(errors));
    }

    [Theory]
    [InlineData("levels/showcase", "{}", "'t'")]
    [InlineData("levels/showcase", """{"t":[]}""", "'t'")]
    [InlineData("config/biome_config", "{}", "'biomesArray'")]
    [InlineData("config/biome_config", """{"biomesArray":["snow"],"propsConfigs":null}""", "'propsConfigs'")]
    [InlineData("config/biome_config", """{"biomesArray":["snow"],"propsConfigs":[{"biome":"desert"}]}""", "'snow'")]
    [InlineData("Settings/PlayersSettings", "{}", "'settings'")]
    [InlineData("Settings/PlayersSettings", """{"settings":[{"id":"player"},{}]}""",
        "'id' not found in JSON. Path 'settings[1]'")]
    public void Missing_required_member_is_shown_with_its_file(string key, string text, string member)
    {
        using var host = Start($"{key}.json", text);
        var reason = host.Scenes.Find<StartupErrors>()!.reasonText.Text;
        Assert.Contains(key, reason);
        Assert.Contains(member, reason);
    }

    /// <summary>Runs until the start has finished or failed.</summary>
    private Host Start(string file, string text)
    {
        var content = Program.Options.ContentFolder!;
        foreach (var source in Directory.GetFiles(content, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder.FullName, Path.GetRelativePath(content, source));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(source, copy);
        }
        File.WriteAllText(Path.Combine(folder.FullName, "settings.json"), """{"level":"showcase"}""");
        File.WriteAllText(Path.Combine(folder.FullName, file), text);

        var isStarted = false;
        var host = new Host(Program.Options with
        {
            ContentFolder = folder.FullName,
            UserFolder = folder.FullName,
            Start = host =>
            {
                host.Log.PrintToConsole = false;
                host.Log.Written += entry =>
                {
                    if (entry.Level != LogLevel.Info) errors.Add(entry.Text);
                };
                host.Broker.Receive<Data.OpenMainMenuEvent>().Subscribe(_ => isStarted = true);
                Program.Options.Start!(host);
            },
        });
        host.Run(() => Frames.Until(() => isStarted || host.Scenes.Find<StartupErrors>() != null), maxFrames: 1200);
        return host;
    }
}
