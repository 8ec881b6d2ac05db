/*
 * Starts the whole game on a temporary user folder and checks the order of startup, its error
 * cards and how saved progress is read, restored and kept. A test first prepares files or locks in
 * the folder, then calls Open, then lets frames run until the battle scene is loaded or an error
 * card appears. Profile reads the progress from the host that is current at that moment. Two tests
 * start a separate process instead; one of them runs Main below as its child.
 */
using System.Diagnostics;
using Skirmish.App;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.App;

public sealed class StartupTests : IDisposable
{
    /// <summary>
    /// A JSON string in single quotes that itself holds JSON, so it is parsed twice. The 7 coins
    /// are the value by which the tests recognise that this save was loaded.
    /// </summary>
    private const string ChunkWithCoins = """'{"data":{"profile":{"coins":7}}}'""";

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly List<LogEntry> log = [];

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>
    /// Replaces the Start step with one that hooks up the log before it calls the usual one, so
    /// entries written during startup are captured too.
    /// </summary>
    private Host Open()
    {
        var host = new Host(Program.Options with
        {
            UserFolder = folder.FullName,
            Start = host =>
            {
                host.Log.PrintToConsole = false;
                host.Log.Written += log.Add;
                Program.Options.Start!(host);
            },
        });
        return host;
    }

    /// <summary>
    /// Inserts the value as it is, so the caller supplies the quotes and can also write values that
    /// are not strings.
    /// </summary>
    private string WriteSave(string name, string userData)
    {
        var file = Path.Combine(folder.FullName, name);
        File.WriteAllText(file, $$"""{"tarn.storage.user_data": {{userData}} }""");
        return file;
    }

    /// <summary>
    /// The limit of 600 frames turns a startup that hangs into a failed test.
    /// </summary>
    private static void RunUntilBattleLoads() =>
        Host.Current.Run(() => Frames.Until(() => Host.Current.Scenes.FindScene("Core") != null), maxFrames: 600);

    /// <summary>
    /// Resolved again on each access, so after a restart it reads from the new host. It needs a
    /// host whose ScopeRoot exists.
    /// </summary>
    private static IRepositoryService Profile =>
        Host.Current.Scenes.Find<ScopeRoot>()!.Resolver.Resolve<IRepositoryService>().Inner("user_data").Inner("profile").Build();

    [Fact]
    public void Startup_steps_run_in_order()
    {
        using var host = Open();
        RunUntilBattleLoads();
        const string tag = "Before.Initializable: ";
        // Compares the full list, so a step that is added, missing or moved fails the test, as
        // does a start without its completion.
        Assert.Equal(
            [
                "Start DataMigrationInitializable", "Complete DataMigrationInitializable",
                "Start StorageInitializer", "Complete StorageInitializer",
                "Start DateTimeInitializer", "Complete DateTimeInitializer",
                "Start TarnWrapperInitializer", "Complete TarnWrapperInitializer",
                "Start NavigationInitializable", "Complete NavigationInitializable",
                "Start DebugUserInitializable", "Complete DebugUserInitializable",
                "Set CloudSave configs CloudSaveInitializable",
                "Initialize RemoteServicesInitializable", "Complete RemoteServicesInitializable",
                "Register Notifications RemoteServicesInitializable",
            ],
            log.Where(line => line.Text.StartsWith(tag)).Select(line => line.Text[tag.Length..]));
        // Any entry above or beside the plain log level, such as a warning, fails a normal
        // startup.
        Assert.DoesNotContain(log, line => line.Level != LogLevel.Log);
    }

    [Fact]
    public void Cloud_save_uses_a_configuration_that_arrives_after_its_services_are_created()
    {
        using var host = Open();
        var services = host.Scenes.Find<ScopeRoot>()!.Resolver;
        // The container already exists at this point but no frame has been run by the test. The
        // services must therefore read the delay later and not keep a value from their creation.
        TarnWrapper.ConfigManager.GetConfig().cloud_save = """{"saveToCloudDelay":7}""";
        RunUntilBattleLoads();
        Assert.Equal(7, services.Resolve<ICloudSaveConfig>().SaveToCloudDelay);
    }

    [Fact]
    public void Failure_in_the_last_startup_step_offers_try_again()
    {
        using var host = Open();
        // A blank path makes the step for the quality settings fail, which must end in an error
        // card and not in a stopped game.
        TarnWrapper.ConfigManager.GetConfig().quality_settings = """{"commonUrpQualitySettingsPath":" "}""";
        host.Run(() => Frames.Until(() => host.Scenes.Find<StartupErrors>() != null), maxFrames: 60);
        var errorCard = host.Scenes.Find<StartupErrors>()!;
        Assert.Contains("Invalid render pipeline path", errorCard.reasonText.Text);
        errorCard.tryAgainButton.Click();
        host.Step();
        RunUntilBattleLoads();
    }

    [Fact]
    public void Second_instance_can_start_after_the_first_exits()
    {
        // Holding the lock file without sharing stands in for a first instance that is still
        // running.
        var first =
            File.Open(Path.Combine(folder.FullName, "preferences.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        using var host = Open();
        host.Step(3);
        var errorCard = host.Scenes.Find<StartupErrors>()!;
        Assert.Contains("already running", errorCard.reasonText.Text);
        // The lock must be released before the click, or the retry would meet the same error.
        first.Dispose();
        errorCard.tryAgainButton.Click();
        host.Step();
        RunUntilBattleLoads();
    }

    [Fact]
    public void Locked_save_offers_try_again_and_loses_nothing()
    {
        // No other handle can open the save while this one is held, so the game can't read it.
        using var locked =
            File.Open(WriteSave("preferences.json", ChunkWithCoins), FileMode.Open, FileAccess.Read, FileShare.None);
        using var host = Open();
        host.Step(3);
        var errorCard = host.Scenes.Find<StartupErrors>()!;
        Assert.Contains("preferences.json", errorCard.reasonText.Text);
        locked.Dispose();
        errorCard.tryAgainButton.Click();
        host.Step();
        RunUntilBattleLoads();
        // The coins from the locked file are there after the retry, so the game did not go on with
        // empty progress or overwrite the file.
        Assert.Equal(7, Profile.Load<int>("coins"));
    }

    /// <summary>
    /// Covers text that breaks off, data that is null, a list or a number, and values that are not
    /// strings at all.
    /// </summary>
    [Theory]
    [InlineData("'{\"data\":'")]
    [InlineData("'{\"data\":null}'")]
    [InlineData("'{\"data\":[1]}'")]
    [InlineData("'{\"data\":5}'")]
    [InlineData("'null'")]
    [InlineData("5")]
    [InlineData("null")]
    [InlineData("{\"data\":{}}")]
    public void Damaged_chunk_is_reported_and_restored_from_the_backup_file(string damagedValue)
    {
        WriteSave("preferences.json", damagedValue);
        WriteSave("preferences.previous.json", ChunkWithCoins);
        using (var host = Open())
        {
            RunUntilBattleLoads();
            Assert.Equal(7, Profile.Load<int>("coins"));
            Assert.Contains("restored", host.Scenes.Find<ProgressWarning>()!.messageLabel.Text);
            // The damaged value is kept under its own key. Trim removes the quotes that only
            // belong to the JSON notation: '{"data":' is stored as {"data":, while 5 stays 5.
            Assert.Equal(damagedValue.Trim('\''), host.Preferences.GetString("tarn.storage.user_data.damaged1"));
        }
        // The second start shows no warning, so the restored chunk was written back and not just
        // used in memory.
        using (var host = Open())
        {
            RunUntilBattleLoads();
            Assert.Equal(7, Profile.Load<int>("coins"));
            Assert.Null(host.Scenes.Find<ProgressWarning>());
        }
    }

    [Fact]
    public void Damaged_chunk_without_a_backup_shows_a_warning()
    {
        File.WriteAllText(Path.Combine(folder.FullName, "preferences.json"), """{"tarn.storage.user_data":"{\"data\":"}""");
        using var host = Open();
        RunUntilBattleLoads();
        var warning = host.Scenes.Find<ProgressWarning>()!;
        // The warning names the key under which the damaged text was kept.
        Assert.Contains("tarn.storage.user_data.damaged1", warning.messageLabel.Text);
        warning.closeButton.Click();
        host.Step();
        Assert.False(warning.IsAlive());
    }

    [Fact]
    public void Progress_survives_a_kill_within_a_second_of_saving()
    {
        // Runs this test assembly as a program, with the folder as the argument that Main expects.
        using (var game = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList = { "exec", typeof(StartupTests).Assembly.Location, folder.FullName },
            RedirectStandardOutput = true,
        })!)
        {
            // Skips other output until the child reports its save. It also ends when the output
            // closes, so a child that crashes doesn't block the test.
            while (game.StandardOutput.ReadLine() is { } line && line != "saved") { }
            // Stays just below one second. Kill then gives the child no chance to save on exit, so
            // the coins must already be on disk.
            Thread.Sleep(900);
            game.Kill();
            // The child must be gone before the same folder is opened again, since a running
            // instance holds it.
            game.WaitForExit();
        }
        using var host = Open();
        RunUntilBattleLoads();
        Assert.Equal(7, Profile.Load<int>("coins"));
    }

    [Fact]
    public void Game_runs_no_program_of_the_folder_that_it_is_started_from()
    {
        if (!OperatingSystem.IsLinux()) return;
        // A decoy with the name of a dialog program, in the working directory. If the game ran it,
        // it would leave a file named zenity.started.
        var program = Path.Combine(folder.FullName, "zenity");
        File.WriteAllText(program, "#!/bin/sh\ntouch \"$0.started\"\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using var game = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList = { "exec", typeof(Program).Assembly.Location, "--level", "boss_skull" },
            // Without a screen, the game shows its error in a dialog of the system.
            Environment =
            {
                ["DISPLAY"] = null,
                ["WAYLAND_DISPLAY"] = null,
                ["HOME"] = folder.FullName,
                ["XDG_DATA_HOME"] = null,
            },
            WorkingDirectory = folder.FullName,
            RedirectStandardError = true,
        })!;
        // ReadToEnd returns only when the error output is closed, so the check for the decoy's
        // file comes after the game has reported its error.
        Assert.Contains("there is no screen", game.StandardError.ReadToEnd());
        Assert.False(File.Exists($"{program}.started"));
    }

    /// <summary>Child process of the kill test: starts the game, saves coins and keeps running.</summary>
    private static void Main(string[] arguments)
    {
        using var host = new Host(Program.Options with { UserFolder = arguments[0] });
        RunUntilBattleLoads();
        Profile.Save("coins", 7);
        // Printed only after Save has returned, because the parent starts its 900 milliseconds at
        // this line.
        Console.WriteLine("saved");
        // Keeps stepping at about 60 frames a second, so that work spread over frames can go on
        // until the parent kills the process.
        while (true)
        {
            host.Step();
            Thread.Sleep(16);
        }
    }
}
