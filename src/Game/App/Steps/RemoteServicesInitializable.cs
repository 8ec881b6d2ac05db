using Skirmish.Backend.Accounts;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Steps;

/// <summary>
/// Logs in to the game server, if there is one, and starts the cloud save. The game starts without them if they fail.
/// </summary>
public sealed class RemoteServicesInitializable(
    IRemoteServicesManager manager, IConfigDataService configService, IInternetReachabilityService reachability,
    InternetReachabilityConfig reachabilityConfig) : StartupStep("Initialize")
{
    protected override async Task Run()
    {
        if (GameSettings.Current.Server == null) return;
        try
        {
            var authentication = configService.GetOrDefault<AuthenticationConfig>(AUTHENTICATION) ?? new();
            await manager.Initialize(authentication.GetRemoteServicesAuthParams());
            await UpdateReachability();
            DevLog.Log(Tag, $"Startup {nameof(RemoteServicesInitializable)}");
            await manager.Startup();
        }
        catch (Exception error) { DevLog.LogException(error); }
    }

    // A developer may have chosen another server.
    private async Task UpdateReachability()
    {
        var probeUrl = manager.CurrentConnection!.ConnectionParams.ProbeUrl;
        if (reachabilityConfig.CheckUrl == probeUrl) return;
        reachabilityConfig.CheckUrl = probeUrl;
        await reachability.CheckInternetReachability();
    }
}
