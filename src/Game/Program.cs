/*
 * Entry point of the game, and the source of host options for other ways of running it. Main
 * parses the command line and then prints help, sets the console password or plays. Play assembles
 * the options, opens the window and runs the host until it ends. The host calls Start, which
 * applies the settings changes and then runs OpenRoot to load the first scene.
 */
using System.Reflection;
using Skirmish.App;
using Skirmish.App.Startup;
using Skirmish.Debug.Console;
using Skirmish.Engine.Device;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;
using Skirmish.Templates.App;

namespace Skirmish;

public static class Program
{
    /// <summary>Host options shared by the windowed game, tests and tools.</summary>
    public static HostOptions Options => new()
    {
        Start = _ => StartupErrors.RunGuarded(OpenRoot).Forget(),
        Assemblies = [Assembly.GetExecutingAssembly()],
        ContentFolder = ContentFolder,
    };

    /// <returns>0, or 2 for an invalid command line.</returns>
    public static int Main(string[] arguments)
    {
        CultureData.UseInvariantIfMissing();
        // Attached before parsing, because usage errors and help are written to the console.
        if (arguments.Length > 0) WindowsConsole.Attach();
        // A debug build skips reading the settings file.
        var allowsDevelopers = GameSettings.IsDebugBuild || GameSettings.ReadFile(ContentFolder).IsDebugUser;
        CommandLine commandLine;
        try
        {
            // Parse and CheckAccess share the try, so a FormatException from either prints the
            // usage and returns 2.
            commandLine = CommandLine.Parse(arguments);
            commandLine.CheckAccess(allowsDevelopers);
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine($"{error.Message}\n\n{CommandLine.GetUsage(allowsDevelopers)}");
            return 2;
        }
        // Help takes precedence over setting a password, and both over playing.
        if (commandLine.IsHelp) Console.WriteLine(CommandLine.GetUsage(allowsDevelopers));
        else if (commandLine.IsSettingPassword) SetConsolePassword(GetFolder(commandLine));
        else Play(commandLine);
        return 0;
    }

    /// <summary>Starts in a level, on a temporary profile that is never saved.</summary>
    public static HostOptions PracticeOptions(string level) =>
        Options.WithSettings(settings => settings with { Level = level, HasPracticeProfile = true });

    /// <summary>Changes the installation's settings for this host only.</summary>
    public static HostOptions WithSettings(this HostOptions options, Func<GameSettings, GameSettings> change) => options with
    {
        Start = host =>
        {
            // Runs when the host starts, before the wrapped Start. With nested calls the outermost
            // change comes first: Play's server and user settings are applied before the level
            // from PracticeOptions.
            GameSettings.Current = change(GameSettings.Current);
            options.Start!(host);
        },
    };

    private static string ContentFolder => Path.Combine(AppContext.BaseDirectory, "content");

    private static string ServerKey => Environment.GetEnvironmentVariable(CommandLine.ServerKeyVariable) ?? "";

    private static void Play(CommandLine commandLine)
    {
        // Process.Start searches the current directory before PATH, so a false "secret-tool" there would receive the log-in.
        // On Windows, the game starts no process by name.
        if (!OperatingSystem.IsWindows()) Environment.CurrentDirectory = AppContext.BaseDirectory;
        var folder = GetFolder(commandLine);
        // A practice start sets neither UserFolder nor LogFile here, so a profile given with a
        // level doesn't affect them.
        var options = commandLine.Level is { } level
            ? PracticeOptions(level) : Options with { UserFolder = folder, LogFile = new LogFile(folder) };
        options = options.WithSettings(settings => settings with
        {
            IsDebugUser = settings.IsDebugUser || commandLine.IsDeveloper,
            Server = commandLine.GetServer(settings, ServerKey),
            PlatformUser = commandLine.PlatformUser,
        });
        FatalError.Guard(options.LogFile, () =>
        {
            JitProfile.Start(UserFolder.Of("Skirmish"));
            // The display and audio are added only here, so Options itself requests neither. The
            // host is disposed even if Run throws.
            using var host = new Host(options with { OpenDisplay = GameWindow.Open, EnableAudio = true });
            host.Run();
        });
    }

    private static string GetFolder(CommandLine commandLine)
    {
        var folder = UserFolder.Of("Skirmish");
        // Profile "test" gives the subfolder profiles/test, which keeps its data apart from the
        // default.
        return commandLine.Profile is { } profile ? Path.Combine(folder, "profiles", profile) : folder;
    }

    private static void SetConsolePassword(string folder)
    {
        WindowsConsole.Open();
        Console.Write("New password: ");
        // Empty input or end of input leaves the saved password as it was.
        if (Console.ReadLine() is { Length: > 0 } password) Authentication.Save(folder, password);
    }

    private static Task OpenRoot()
    {
        // Unreadable preferences stop the start before any scene loads.
        if (Host.Current.Preferences.LoadError is { } problem) throw new InvalidOperationException(problem);
        ContentCheck.LogMissingFiles();
        TarnWrapperApp.Init();
        return Host.Current.Scenes.Load(BootstrapParameters.ROOT_SCENE_NAME);
    }
}
