using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;
using Skirmish.Storage;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Steps;

/// <summary>
/// Logs in to the game server, if there is one, and starts the cloud save. The game starts without them if they fail.
/// </summary>
public sealed class RemoteServicesInitializable(
    IRemoteServicesManager manager, IConfigDataService configService, IInternetReachabilityService reachability,
    InternetReachabilityConfig reachabilityConfig, LocalStorageProvider localStorage, IStorageProvider cloudStorage,
    StartupCompletion startup)
    : StartupStep("Initialize")
{
    protected override async Task Run()
    {
        if (GameSettings.Current.Server == null) return;
        try
        {
            var authentication = configService.GetOrDefault<AuthenticationConfig>(AUTHENTICATION) ?? new();
            await manager.Initialize(authentication.GetRemoteServicesAuthParams(),
                new LocalStorageProviderParameter(localStorage), new CloudProviderStorageParameter(cloudStorage),
                new AwaitReadingParameter(() => startup.Task));
            await UpdateReachability();
            DevLog.Log(Tag, $"Startup {nameof(RemoteServicesInitializable)}");
            // While the server has not answered, the log-in goes on during the game.
            await manager.Startup(reachability.IsInternetReachable ? [] : [new AwaitMaxTimeParameter(0)]);
        }
        catch (Exception error) { DevLog.LogException(error); }
    }

    // A developer may have chosen another server.
    private async Task UpdateReachability()
    {
        var probeUrl = manager.CurrentConnection!.ConnectionParams.GetProbeUrl();
        if (reachabilityConfig.CheckUrl == probeUrl) return;
        reachabilityConfig.CheckUrl = probeUrl;
        await reachability.CheckInternetReachability();
    }
}
