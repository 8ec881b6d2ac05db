using System.Collections.Concurrent;
using System.Reflection;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Engine.Device;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Game.Tests.Framework;
using Skirmish.GameServer;
using Skirmish.Publisher;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

/// <summary>
/// A computer with a profile of its own. The accounts and the cloud save run on its own thread as in the game, without anything
/// to play. Every <see cref="Play"/> adds a number to the progress.
/// </summary>
internal sealed class Computer : IDisposable, ICloudSaveScreens, IAccountScreens, IPlatformAccount
{
    // Only a game that hangs reaches it, because many thousand frames run before the server answers.
    private const int MaxFrames = 100_000_000;

    private readonly BlockingCollection<Action> work = [];
    private readonly FakeTimeProvider clock = new(DateTimeOffset.UtcNow);
    private readonly SecureStore secrets = new(null, new Log());
    private readonly Random random;
    private readonly LocalGameServer server;
    private readonly string folder;
    private readonly bool usesEmail;
    private readonly Thread thread;
    private ChunkStorageData[] chunks = [];
    private StorageService storage = null!;
    private RemoteServices remoteServices = null!;
    private CloudSaveService cloudSave = null!;
    private RemoteServicesManager manager = null!;
    private Task startup = Task.CompletedTask;
    private string player = "Anna";
    private bool isSigningOut, isChoosing;

    /// <param name="server">The game server.</param>
    /// <param name="folder">Of the profile.</param>
    /// <param name="seed">Decides who signs in and which save the player chooses.</param>
    /// <param name="usesEmail">Whether players sign in with an e-mail address in place of a platform account.</param>
    public Computer(LocalGameServer server, string folder, int seed, bool usesEmail)
    {
        this.server = server;
        this.folder = folder;
        this.usesEmail = usesEmail;
        random = new Random(seed);
        thread = new Thread(() =>
        {
            foreach (var action in work.GetConsumingEnumerable()) action();
        });
        thread.Start();
    }

    public bool IsOpen { get; private set; }

    /// <summary>
    /// Whether the player leaves and returns at random moments, also without changing the window. In the meantime, time changes the
    /// progress.
    /// </summary>
    public bool IsLeftOpen { get; init; }

    /// <summary>What the player has decided to delete when asked to choose a save.</summary>
    public HashSet<int> Deleted { get; } = [];

    /// <summary>The progress in the game, or after its end on the disk.</summary>
    public int[] Progress { get; private set; } = [];

    public bool IsSignedIn => manager.IsPlatformAuthenticated;

    /// <summary>Whether the game uses the account of this computer.</summary>
    public bool IsSignedOut => remoteServices.CurrentAuthProvider == remoteServices.AuthProviderDevice;

    public List<string> Log { get; } = [];

    public bool IsMenuIdle => !manager.IsLoggingIn && !manager.IsLoggingOut && !isChoosing;
    bool ICloudSaveScreens.IsAnyOpen => startup.IsCompleted;
    bool ICloudSaveScreens.IsInBattle => false;
    bool ICloudSaveScreens.IsClosableOpen => false;
    bool IPlatformAccount.IsSupported => !usesEmail;
    bool IPlatformAccount.IsLogEnabled { get; set; }
    bool IPlatformAccount.IsSignedIn => true;
    string IPlatformAccount.PlayerId => player;
    string IPlatformAccount.PlayerName => player;

    public void Open() => Run(() =>
    {
        _ = new Host(Program.Options with { UserFolder = folder, Start = Start });
        IsOpen = true;
        VisitMenu();
    });

    public void Close() => Run(() =>
    {
        Host.Current.Dispose();
        IsOpen = false;
    });

    /// <summary>Opens the game and closes it after the log-in, while the progress is synchronized.</summary>
    public void CloseDuringStart() => Run(() =>
    {
        _ = new Host(Program.Options with { UserFolder = folder, Start = Start });
        Await(() => Frames.Until(() => remoteServices.IsLoggedIn || startup.IsCompleted));
        Host.Current.Dispose();
    });

    public void Play(int number) => Run(() =>
    {
        Host host;
        // The game can restart with newer progress of the other computer. The player then clicks again.
        do
        {
            host = Host.Current;
            host.IsFocused.Value = true;
            Await(() => startup);
            host.Pointers.Press(0, default);
            host.Pointers.Release(0);
            host.Step();
        }
        while (Host.Current != host);
        foreach (var chunk in chunks)
            chunk.Save(new JObject { ["numbers"] = new JArray(Read(chunk).Append(number)) });
        Host.Current.Step(5);
    });

    public void Upload() => Run(() => Await(() => Task.WhenAny(cloudSave.Save(), RealTime.Delay(60))));

    /// <summary>The menu is open, so the player can be asked.</summary>
    public void Wait() => Run(() =>
    {
        for (var i = 0; i < 20; i++)
        {
            Host.Current.Step(60);
            Thread.Sleep(1);
        }
    });

    public void SignInOrOut() => Run(() =>
    {
        Await(StartAccountChange);
        Host.Current.Step(2);
        VisitMenu();
    });

    /// <summary>
    /// Closes the game during a change of the account, when the condition holds. Returns false if the change was faster.
    /// </summary>
    public bool CloseDuringSignInOrOut(Func<bool> isDue)
    {
        var wasDue = false;
        Run(() =>
        {
            var change = StartAccountChange();
            // The game restarts after the change, so a task of this run might not complete.
            while (!(wasDue = isDue()) && !change.IsCompleted) Host.Current.Step();
            Host.Current.Dispose();
            IsOpen = isChoosing = false;
        });
        return wasDue;
    }

    public void DeleteAccount() => Run(() => Await(() => remoteServices.WithSession(async session =>
    {
        await remoteServices.Client!.DeleteAccountAsync(session);
        return true;
    })));

    public Task ShowLoading(Func<Task> load) => load();

    public async Task<IParameter> ChooseProgress(CloudSaveUserChoiceScreenData data)
    {
        var (local, cloud) = (Read(data.DataLocal[0]), Read(data.DataCloud[0]));
        IParameter choice = random.Next(2) == 0
            ? new CloudSyncSelectedParameter() : new LocalSyncSelectedParameter(data.CloudVersion);
        Log.Add($"{string.Join(' ', local)} | {string.Join(' ', cloud)} -> {choice}");
        Deleted.UnionWith(choice is CloudSyncSelectedParameter ? local.Except(cloud) : cloud.Except(local));
        isChoosing = true;
        try { await storage.ActivateSync(new ForceSyncActivationParameter(), choice); }
        catch (Exception error) { Log.Add($"The choice was not applied: {error.Message}"); }
        isChoosing = false;
        return choice;
    }

    public Task ShowAppUpdate(CloudSaveAppUpdateScreenData data) => throw new InvalidOperationException("No update is needed.");

    public Task<bool> ShowAccount() =>
        isSigningOut ? manager.LogoutManual() : manager.NeedsPassword ? SignInByEmail() : manager.LoginManual();

    public Task<bool> ShowLoggedOut() => manager.LoginManual();
    public Task<bool> ConfirmNewLogin() => throw new NotSupportedException();
    public Task ShowDebugAuth() => throw new NotSupportedException();

    public Task<IRemoteServicesConnection> ShowDebugConnection(
        IRemoteServicesConnection proposed, IReadOnlyList<IRemoteServicesConnection> available) =>
        throw new NotSupportedException();

    Task<PlatformSignInStatus> IPlatformAccount.SignIn(bool isSilent) => Task.FromResult(PlatformSignInStatus.Success);
    Task<string> IPlatformAccount.RequestServerCode() => Task.FromResult($"dev:{player}");

    public void Dispose()
    {
        if (IsOpen) Close();
        work.CompleteAdding();
        thread.Join();
    }

    private Task StartAccountChange()
    {
        isSigningOut = manager.IsPlatformAuthenticated;
        if (!isSigningOut) player = random.Next(2) == 0 ? "Anna" : "Ben";
        return manager.Authenticate();
    }

    private async Task<bool> SignInByEmail(EmailRegistration registration = EmailRegistration.None)
    {
        var result = await manager.LoginEmail(new EmailCredentials($"{player}@example.com", "a long password", registration));
        return result switch
        {
            EmailLoginResult.CanLink => await SignInByEmail(EmailRegistration.Link),
            EmailLoginResult.CanCreate => await SignInByEmail(EmailRegistration.NewAccount),
            _ => result == EmailLoginResult.Success,
        };
    }

    private static void Await(Func<Task> work) => Host.Current.Run(work, MaxFrames);

    private static int[] Read(IStorageData chunk) =>
        [.. ((ChunkStorageData)chunk).Data["numbers"]?.Values<int>() ?? []];

    private void Run(Action action)
    {
        var completion = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        work.Add(() =>
        {
            try
            {
                action();
                // The player cannot go on before the choice is applied.
                if (IsOpen) Await(() => Frames.Until(() => !isChoosing));
                Progress = Read(chunks[0]);
                Assert.Equal(Progress, Read(chunks[1]));
                completion.SetResult();
            }
            catch (Exception error) { completion.SetException(error); }
        });
        completion.Task.GetAwaiter().GetResult();
    }

    // The game does so after every battle.
    private void VisitMenu()
    {
        Await(() => startup);
        Await(() => cloudSave.Activate());
        // The cloud save can have replaced the progress.
        Host.Current.Step(2);
        Await(() => startup);
    }

    private void Start(Host host)
    {
        host.Log.PrintToConsole = false;
        SteadyClock.ComputerClock.Value = clock;
        chunks = [new("user_data"), new("in_app_data")];
        storage = new StorageService(chunks);
        var logins = new RemoteServicesStorage(secrets);
        remoteServices = new CrvRemoteServices(
            logins, new AccountTest.StubGame(() => Read(chunks[0]).Length > 0), new StubReachability(), this);
        var config = new CloudSaveConfig
        {
            SaveToCloudDelay = 10,
            SaveToCloudRetryDelay = 5,
            AwaitTimeStart = 1e6,
            AwaitTimeRepeat = 1e6,
        };
        cloudSave = new CloudSaveService(this, storage, config, new ConditionsService(), remoteServices, remoteServices.Provider);
        manager = new RemoteServicesManager(
            RemoteServicesConfig.Read(new GameServerSettings(new Uri(server.Address), server.Key)), logins, remoteServices,
            storage, cloudSave, config, DispatchProxy.Create<IAnalyticsService, NoAnalytics>(), this);
        _ = new RemoteServicesController(cloudSave, manager, remoteServices);
        foreach (var service in new IDisposable[] { storage, remoteServices, cloudSave, manager })
            host.Closing += service.Dispose;
        startup = StartUp();
        if (IsLeftOpen) Frames.Every.Where(_ => random.Next(300) == 0).Subscribe(_ => LeaveOrReturn(host));
        host.Quitting += SaveTime;
    }

    private void LeaveOrReturn(Host host)
    {
        var changesWindow = random.Next(2) == 0;
        if (!changesWindow) clock.Advance(seconds: 100);
        if (!changesWindow || !host.IsFocused.Value) SaveTime();
        if (changesWindow) host.IsFocused.Value = !host.IsFocused.Value;
        else host.Pointers.Move(0, new Vector2(random.Next(100)));
    }

    private void SaveTime()
    {
        if (startup.IsCompleted) chunks[0].Save(new JObject(chunks[0].Data) { ["time"] = DateTime.UtcNow });
    }

    private async Task StartUp()
    {
        await manager.Initialize(
            new RemoteServicesAuthParams(AllowPlatformAuth: true, AutoLoginOnStart: false, AutoDetectAccount: false));
        await manager.Startup();
    }

    internal class NoAnalytics : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => null;
    }
}
