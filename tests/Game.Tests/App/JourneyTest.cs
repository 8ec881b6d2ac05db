using Skirmish.Data.Users;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Battle;

namespace Skirmish.Game.Tests.App;

/// <summary>
/// Base class of tests that run the whole game headless, with the real container and a save in a temporary folder. Prepare the
/// content or the save, call <see cref="Start"/>, play, and <see cref="Restart"/> to check what was kept.
/// </summary>
public abstract class JourneyTest : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private string contentFolder = Program.Options.ContentFolder!;
    private Host? host;

    /// <summary>The running host. The game replaces it when it restarts itself.</summary>
    private protected Host Host => host == null
        ? throw new InvalidOperationException("The game has not been started.") : Host.Current;

    /// <summary>Everything logged since the last start.</summary>
    private protected List<LogEntry> Log { get; } = [];

    private protected IEnumerable<string> Errors =>
        Log.Where(entry => entry.Level is not (LogLevel.Log or LogLevel.Warning)).Select(entry => entry.Text);

    /// <summary>The text of the error card, or null if the game has started.</summary>
    private protected string? StartupError => Host.Scenes.Find<StartupErrors>()?.reasonText.Text;

    private protected string UserFolder => folder.FullName;
    private protected IUserService UserService => Get<IUserService>();
    private protected User Me => UserService.Me();

    public void Dispose()
    {
        Quit();
        folder.Delete(recursive: true);
    }

    private protected T Get<T>() where T : notnull => Host.Scenes.Find<ScopeRoot>()!.Resolver.Resolve<T>();

    /// <summary>Runs the startup and fails the test if it ends with the error card.</summary>
    /// <param name="prepare">Runs on the new host before the game starts, for example to write preferences.</param>
    private protected void Start(Action<Host>? prepare = null)
    {
        TryStart(prepare);
        Assert.True(StartupError == null, string.Join('\n', Log.Where(entry => entry.Level != LogLevel.Log)));
    }

    /// <summary>Runs until the startup has finished or failed.</summary>
    private protected void TryStart(Action<Host>? prepare = null)
    {
        Quit();
        Log.Clear();
        host = new Host(Program.Options with
        {
            ContentFolder = contentFolder,
            UserFolder = UserFolder,
            Start = newHost =>
            {
                newHost.Log.PrintToConsole = false;
                newHost.Log.Written += Log.Add;
                GameSettings.Current = GameSettings.Current with { Level = "showcase" };
                prepare?.Invoke(newHost);
                Program.Options.Start!(newHost);
            },
        });
        TarnWrapper.LocalizationManager.OverrideSystemLanguage(SystemLanguage.English);
        WaitForStart();
    }

    private protected void Restart() => Start();

    /// <summary>Restarts the game in the same process, as it does itself after it has loaded a cloud save.</summary>
    private protected void RestartInProcess()
    {
        Host.Restart();
        Host.Step();
        WaitForStart();
    }

    private protected void Quit()
    {
        host?.Dispose();
        host = null;
    }

    private protected void RunUntil(Func<bool> condition, int maxFrames = 1200) =>
        Host.Run(() => Frames.Until(condition), maxFrames);

    /// <summary>Replaces a file in this test's copy of the content folder. Takes effect at the next start.</summary>
    /// <param name="text">Null deletes the file.</param>
    private protected void SetContent(string file, string? text)
    {
        var copy = Path.Combine(folder.FullName, "content");
        if (contentFolder != copy)
            foreach (var source in Directory.GetFiles(contentFolder, "*", SearchOption.AllDirectories))
                File.Copy(source, WithFolder(Path.Combine(copy, Path.GetRelativePath(contentFolder, source))));
        contentFolder = copy;
        if (text == null) File.Delete(Path.Combine(copy, file));
        else File.WriteAllText(WithFolder(Path.Combine(copy, file)), text);
    }

    private protected void SetSection(string section, string json) => SetContent($"config/{section}.json", json);

    private void WaitForStart() => RunUntil(() => Host.Scenes.Find<CoreLayout>() != null || StartupError != null);

    private static string WithFolder(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        return file;
    }
}
