using Newtonsoft.Json.Linq;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Storage;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Playtest.Players;

/// <summary>Signs in by pointer, and checks the cloud save.</summary>
public sealed class AccountPlayer(GameSession game)
{
    // Only a game that hangs reaches it. The test runner ends a test after three minutes without naming the screen.
    private const double MaxRealMinutes = 2;

    /// <summary>From the menu back to it.</summary>
    public void SignIn()
    {
        PressSignIn();
        Answer<AccountMessageScreen>();
    }

    public void PressSignIn()
    {
        OpenAccount();
        Press<AuthenticateScreen>(screen => screen.buttonLogin);
    }

    public void OpenAccount()
    {
        game.Press(game.Find<TopPanelBehaviour>()!.SettingsButton);
        game.Press(game.Find<SettingsLayout>()!.authorizationButton);
    }

    public void Answer<T>() where T : ConfirmationScreenAbstract => Press<T>(screen => screen.yesButton);

    public void Press<T>(Func<T, Button> getButton) where T : Component
    {
        WaitFor(() => game.Find<T>() is { } screen && game.IsReachable(getButton(screen)));
        game.Press(getButton(game.Find<T>()!));
    }

    public void WaitForUpload()
    {
        // An upload that began before the last change does not contain it. The next one begins within a second.
        for (var i = 0; i < 2; i++)
        {
            game.Wait(2);
            WaitFor(() => game.Get<IStorageService>() is { IsSyncActive: true, SyncState: StorageSyncState.Success });
        }
    }

    /// <summary>Throws unless the cloud save soon equals the progress on this computer.</summary>
    public void CheckCloudSave()
    {
        WaitForUpload();
        var differences = "";
        for (var attempt = 0; attempt < 5; attempt++)
        {
            // The running game may change its progress at any time.
            game.Host.Run(() => game.Get<IStorageService>().Save());
            differences = game.Host.Run(FindDifferences);
            if (differences.Length == 0) return;
        }
        throw new DeadEndException($"The cloud save differs from the progress on this computer in {differences}.");
    }

    /// <summary>Waits in real time, because headless frames run faster than the server answers.</summary>
    /// <remarks>A wait of the host would end with a restart of the game.</remarks>
    public void WaitFor(Func<bool> condition)
    {
        var isMet = SpinWait.SpinUntil(() =>
        {
            game.Wait(0.1);
            return condition();
        }, TimeSpan.FromMinutes(MaxRealMinutes));
        if (isMet) return;
        var screen = game.Get<INavigation>().CurrentScreen ?? (object?)game.Get<UiController>().GetTopLayout();
        throw new DeadEndException($"{screen?.GetType().Name} does not lead on. {string.Join('\n', game.Errors)}");
    }

    private async Task<string> FindDifferences()
    {
        ChunkStorageData[] CreateChunks() => [.. game.Get<ChunkStorageData[]>().Select(chunk => new ChunkStorageData(chunk.Key))];
        var (local, cloud) = (CreateChunks(), CreateChunks());
        await game.Get<LocalStorageProvider>().Load(local);
        await game.Get<RemoteServicesStorageProvider>().Load(cloud);
        return string.Join(", ", local.Zip(cloud).Where(pair => !JToken.DeepEquals(pair.First.Data, pair.Second.Data))
            .Select(pair => pair.First.Key));
    }
}
