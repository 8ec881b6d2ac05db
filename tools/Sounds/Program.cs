/*
 * Renders the sounds in the table, levels them and encodes them as Ogg files with the external
 * oggenc tool. Main checks for the encoder, picks entries by name, then renders, scales, writes
 * and encodes them in parallel. A table name is also the file name, so names must be unique, and
 * the prefix "music_" selects the treatment for music. The render delegates run at the same time
 * and must not share mutable state.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Skirmish.Sounds;

/// <summary>Renders all sounds into content/sounds under the current directory. Arguments select sounds by name prefix.</summary>
internal static class Program
{
    // Loudness is the target level of the loudest 100 ms, in decibels. It balances the sounds against each other.
    private static readonly (string Name, double Loudness, Func<Wave> Render)[] sounds =
    [
        ("ui_tap", -25, Effects.Tap),
        ("ui_menu_open", -24, Effects.Open),
        ("ui_menu_close", -25, Effects.Close),
        ("ui_error", -22, Effects.Error),
        ("coin", -23, Effects.Coin),
        ("coin_land", -26, Effects.CoinLand),
        ("reward", -20, Effects.Reward),
        ("chest_open", -19, Effects.Chest),
        ("upgrade", -19, Effects.Upgrade),
        ("level_up", -18, Effects.LevelUp),
        ("win", -16, Effects.Win),
        ("lose", -18, Effects.Lose),
        ("building_captured", -19, Effects.BuildingCaptured),
        ("building_lost", -19, Effects.BuildingLost),
        ("building_reinforced", -25, Effects.Reinforced),
        ("squad_sent", -22, Effects.SquadSent),
        ("bonus_collected", -21, Effects.Collected),
        ("shot", -21, Effects.Shot),
        ("rocket", -21, Effects.Rocket),
        ("hit", -22, Effects.Hit),
        ("explosion", -16, () => Effects.Explosion(0.9)),
        ("freeze", -21, Effects.Freeze),
        ("shot_rapid", -24, Effects.RapidShot),
        ("shot_light", -23, Effects.LightShot),
        ("shot_beam", -25, Effects.BeamShot),
        ("boss_shot", -15, Effects.BossShot),
        ("turret_turn", -25, Effects.TurretTurn),
        ("critical", -19, Effects.Critical),
        ("dodge", -24, Effects.Dodge),
        ("block", -22, Effects.Block),
        ("ignite", -21, Effects.Ignite),
        ("stun", -22, Effects.Stun),
        ("heal", -25, Effects.Heal),
        ("energy_wave", -19, Effects.EnergyWave),
        ("boost", -23, Effects.Boost),
        ("suppress", -26, Effects.Suppress),
        ("squad_enter", -26, Effects.SquadEnter),
        ("airstrike_tag", -22, Effects.TargetLock),
        ("fire", -28, Effects.Fire),
        ("airstrike_fly", -18, Effects.Plane),
        ("airstrike_explosion", -14, () => Effects.Explosion(1.6)),
        ("airstrike_no_target", -23, Effects.NoTarget),
        ("boss_warning", -19, Effects.Siren),
        ("unit_boss_spawn", -15, Effects.BossSpawn),
        ("unit_tank_move", -29, Effects.Tank),
        ("unit_helicopter_move", -29, Effects.Helicopter),
        ("unit_hovercraft_move", -30, Effects.Hovercraft),
        ("unit_buffer_move", -30, Effects.Walker),
        ("music_menu", -21, Music.Menu),
        ("music_light", -19, Music.Light),
        ("music_tense", -18, Music.Tense),
        ("music_boss", -17, Music.Boss),
        ("music_percussion", -20, Music.Percussion),
    ];

    private static int Main(string[] names)
    {
        // Checked first, so a missing encoder ends the run before any folder is created or time is
        // spent on rendering.
        if (!HasEncoder())
        {
            Console.Error.WriteLine("The sounds are encoded with oggenc, which is not installed.");
            return 1;
        }
        var folder = Directory.CreateDirectory(Path.Combine("content", "sounds")).FullName;
        // No arguments select everything. "shot" selects shot, shot_rapid, shot_light and
        // shot_beam, but not boss_shot. A prefix without a match selects nothing, and the run
        // still returns 0.
        var selected = sounds.Where(sound => names.Length == 0 || names.Any(sound.Name.StartsWith)).ToList();
        Parallel.ForEach(selected, sound =>
        {
            var isMusic = sound.Name.StartsWith("music_");
            // Music skips Trimmed, so the layers keep the full length of their score and stay
            // aligned when crossfaded.
            var wave = isMusic ? sound.Render() : sound.Render().Trimmed();
            // The target in decibels becomes an amplitude: -20 gives 0.1, so a measured loudness
            // of 0.25 asks for a gain of 0.4. The second term caps the peak at 0.9 to avoid
            // clipping: with a peak of 3 it allows only 0.3, and the sound ends up below its
            // target.
            var gain = Math.Min(Math.Pow(10, sound.Loudness / 20) / WaveFile.Loudness(wave), 0.9 / WaveFile.Peak(wave));
            var file = Path.Combine(folder, sound.Name);
            WaveFile.Write(wave * gain, file + ".wav");
            Encode(file, isMusic);
            // Lines appear in the order the sounds finish, not in table order. The peak is
            // computed after the gain, so a capped sound shows about -0.9 dB.
            Console.WriteLine($"{sound.Name,-22} {(double)wave.Length / Wave.SampleRate,6:F2} s"
                + $"  peak {20 * Math.Log10(WaveFile.Peak(wave) * gain),6:F1} dB"
                + $"  {new FileInfo(file + ".ogg").Length / 1024,4} KB");
        });
        return 0;
    }

    private static bool HasEncoder()
    {
        try
        {
            // Redirecting the output keeps the version text off the console.
            using var encoder = Process.Start(new ProcessStartInfo("oggenc", "--version") { RedirectStandardOutput = true })!;
            encoder.WaitForExit();
            return encoder.ExitCode == 0;
        }
        catch (Win32Exception) { return false; }
    }

    private static void Encode(string file, bool isMusic)
    {
        // The fixed serial replaces the random one oggenc would choose, so the same audio does not
        // give a different file on each run. Music gets the lower quality setting, which keeps the
        // long files smaller.
        string[] arguments =
            ["--quiet", "--serial", "1", "--quality", isMusic ? "2" : "3", file + ".wav", "--output", file + ".ogg"];
        using var encoder = Process.Start("oggenc", arguments);
        encoder.WaitForExit();
        // Runs before the exit code is checked, so the temporary WAV file is removed even when
        // encoding failed.
        File.Delete(file + ".wav");
        // Thrown inside Parallel.ForEach, this reaches Main wrapped in an AggregateException and
        // ends the program with an error.
        if (encoder.ExitCode != 0) throw new InvalidOperationException($"oggenc failed to encode {file}.");
    }
}
