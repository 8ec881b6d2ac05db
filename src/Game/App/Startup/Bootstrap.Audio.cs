/*
 * Starts the audio at launch: the manager first, then the defaults for sounds and music, and the
 * background music last, so that it is created after the music setting is applied.
 */
using Skirmish.Framework.Audio;
using Skirmish.Publisher;
using Skirmish.Publisher.Configs;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>A failure is logged; the game then runs without music.</summary>
    private async Task InitAudio()
    {
        try
        {
            await GlobalAudioManager.Initialize();
            var config = TarnWrapper.ConfigManager.GetConfig();
            ApplyDefaultAtFirstLaunch("sounds", config.settings_sound_default_value);
            ApplyDefaultAtFirstLaunch("music", config.settings_music_default_value);
            gameDisposables.Add(await new BackgroundMusicFactory().Create());
        }
        catch (Exception error) { Host.Current.Log.Exception(error, "Audio initialization failed"); }
    }

    private static void ApplyDefaultAtFirstLaunch(string group, int defaultValue)
    {
        // A stored preference wins over the config. Without one, only 1 turns the group on: 0 and
        // 2 both pass false.
        if (!Host.Current.Preferences.Has(group)) GlobalAudioManager.ChangeAudioGroupPlayState(group, defaultValue == 1);
    }
}
