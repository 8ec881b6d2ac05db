/*
 * Gives each test its own development server and lets it start the game's remote services against
 * that server as often as it likes. The constructor opens the server, Start connects new services
 * to it and LogIn runs a log-in on the host's frames until it ends. Restarts share Secrets and
 * Reachability, so a second Start finds what the first one stored. Derived classes shape the
 * server's replies by overriding Intercept.
 */
using Microsoft.AspNetCore.Http;
using Newtonsoft.Json;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Engine.Device;
using Skirmish.GameServer;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

/// <summary>Base class of tests that log in to a development server of their own.</summary>
public abstract class AccountTest : GameTest, IDisposable
{
    private readonly SynchronizationContext hostContext;

    private protected AccountTest()
    {
        // Has to be read before the first use of Host, because that getter installs this value as
        // the current context.
        hostContext = SynchronizationContext.Current!;
        Host.Log.PrintToConsole = false;
        Server = new LocalGameServer(new ServerOptions { Intercept = Intercept });
    }

    /// <summary>
    /// Restores the host's context, which the test runner replaces before each test: it would wait forever for a request that ends
    /// after the last frame.
    /// </summary>
    private protected new Host Host
    {
        get
        {
            SynchronizationContext.SetSynchronizationContext(hostContext);
            return base.Host;
        }
    }

    private protected LocalGameServer Server { get; }
    private protected StubReachability Reachability { get; } = new();
    private protected SecureStore Secrets { get; set; } = new(null, new Log());

    void IDisposable.Dispose()
    {
        Server.Dispose();
        base.Dispose();
    }

    /// <summary>The game after a start. Everything that it stores is kept.</summary>
    private protected RemoteServices Start(string platformUser = "", string? address = null, IHttpAdapter? adapter = null)
    {
        // The storage wraps the shared Secrets, so a test that replaces Secrets before the call
        // starts as a different installation.
        var remoteServices = new CrvRemoteServices(
            new RemoteServicesStorage(Secrets), new StubGame(), Reachability,
            new SimulatedPlatformAccount(platformUser));
        var connection = NakamaConnectionParams.Of(new Uri(address ?? Server.Address)) with
        {
            ServerKey = Server.Key,
            GlobalRetryCount = 1,
        };
        // Automatic log-in and account detection are off, so a test decides itself when LogIn runs
        // and can prepare the server first.
        remoteServices.Initialize(
            connection, new RemoteServicesAuthParams(AllowPlatformAuth: true, AutoLoginOnStart: false, AutoDetectAccount: false),
            adapter);
        return remoteServices;
    }

    private protected IRemoteServicesLoginResult LogIn(
        RemoteServices remoteServices, bool createAccount = true, bool forceNativeLogin = false,
        bool breakOnAccountChange = false) =>
        Host.Run(() => remoteServices.Login(createAccount, forceNativeLogin, breakOnAccountChange));

    /// <summary>
    /// Runs around the server's requests. An override may delay, replace or repeat the reply, and
    /// has to call answer if the server is to handle the request.
    /// </summary>
    private protected virtual Task Intercept(HttpContext context, Func<Task> answer) => answer();

    internal sealed class StubGame(Func<bool>? hasUserProgress = null) : IRemoteServicesProvider
    {
        public string AppKey => "duskfall";
        public JsonSerializerSettings SettingsSerializing => new();
        public JsonSerializerSettings SettingsDeserializing => new();
        public string GetUserLangTag() => "en";
        public int GetUserLevel() => 1;
        public int GetUserPlayingTime() => 0;
        /// <summary>
        /// Without a delegate the player counts as new, with no progress.
        /// </summary>
        public bool HasUserProgress() => hasUserProgress?.Invoke() ?? false;
        public bool IsDebugUser() => true;
        public IStorageData[] GetRequiredStorages() => [new ChunkStorageData("user_data")];
    }
}
