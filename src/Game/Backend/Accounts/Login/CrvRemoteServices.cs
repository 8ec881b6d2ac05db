/*
 * Configures the publisher's services with the game's key, player figures and logger, then lets
 * the base class initialize the connection and log-in.
 */
using Skirmish.Backend.Services;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Prepares the publisher's services, which carry the calls of the game-server client, before the log-in uses them.</summary>
public sealed class CrvRemoteServices(
    IRemoteServicesStorage storage, IRemoteServicesProvider provider, IInternetReachabilityService internetReachabilityService,
    IPlatformAccount platformAccount) : RemoteServices(storage, provider, internetReachabilityService, platformAccount)
{
    public const string CrvTag = "RemoteServices.Crv";

    public override void Initialize(
        IRemoteServicesConnectionParams connectionParams, IRemoteServicesAuthParams authParams, IHttpAdapter? adapter = null)
    {
        // The instance is shared by the whole process, so another call configures the same
        // services again.
        CorvaneServices.Instance.Initialize(new CorvaneServicesConfig
        {
            AppKey = Provider.AppKey,
            GetLevel = Provider.GetUserLevel,
            GetPlayingTime = Provider.GetUserPlayingTime,
            Logger = new CrvRemoteServicesLogger(CrvTag),
        });
        // Stays last, so that the base class starts with these services already configured.
        base.Initialize(connectionParams, authParams, adapter);
    }
}
