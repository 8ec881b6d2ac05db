using Skirmish.Backend.Services;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Prepares the publisher's services, which carry the calls of the game-server client, before the log-in uses them.</summary>
public sealed class CrvRemoteServices(
    RemoteServicesStorage storage, IRemoteServicesProvider provider, IInternetReachabilityService reachability,
    IPlatformAccount platform) : RemoteServices(storage, provider, reachability, platform)
{
    public const string CrvTag = "RemoteServices.Crv";

    public override void Initialize(NakamaConnectionParams connection, RemoteServicesAuthParams newAuthParams)
    {
        CorvaneServices.Instance.Initialize(new CorvaneServicesConfig
        {
            AppKey = Provider.AppKey,
            GetLevel = Provider.GetUserLevel,
            GetPlayingTime = Provider.GetUserPlayingTime,
            Logger = new CrvRemoteServicesLogger(CrvTag),
        });
        base.Initialize(connection, newAuthParams);
    }
}
