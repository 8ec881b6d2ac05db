/*
 * Checks which steps RemoteServicesManager.Initialize takes, and in which order, for a normal
 * user, a debug user and a debug user whose key store is locked. The test class itself plays the
 * account screens, and a proxy plays the cloud save. Both write to the same EventLog, so the
 * joined text shows their steps in sequence.
 */
using System.Reflection;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Engine.Device;
using Skirmish.Publisher;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

public sealed class DebugConnectionTests : AccountTest, IAccountScreens
{
    [Theory]
    [InlineData(false, false, "Initialize")]
    [InlineData(true, false, "choose a connection, try the log-ins, Initialize")]
    [InlineData(true, true, "choose a connection, Initialize")]
    public void Only_a_debug_user_chooses_the_connection_and_always_gets_a_cloud_save(
        bool isDebugUser, bool isKeyStoreLocked, string expected)
    {
        GameSettings.Current = GameSettings.Current with { IsDebugUser = isDebugUser };
        var folder = Directory.CreateTempSubdirectory().FullName;
        // Written before the store is created on this folder. In this case the log-ins must not be
        // offered, though the connection still is.
        if (isKeyStoreLocked) File.WriteAllText(Path.Combine(folder, "secrets"), "system");
        var storage = new RemoteServicesStorage(new SecureStore(folder, new Log()));
        var remoteServices = new CrvRemoteServices(
            storage, new StubGame(), Reachability, new SimulatedPlatformAccount(""));
        // The proxy is a CallLog as well as the service, so its list can be replaced by EventLog.
        // The analytics proxy below keeps its own list, and its calls stay out of the comparison.
        var cloudSave = DispatchProxy.Create<ICloudSaveService, CallLog>();
        ((CallLog)(object)cloudSave).Calls = EventLog;
        using var manager = new RemoteServicesManager(
            RemoteServicesConfig.Read(new GameServerSettings(new Uri(Server.Address), Server.Key)), storage, remoteServices,
            new StorageService([]), cloudSave, new CloudSaveConfig(), DispatchProxy.Create<IAnalyticsService, CallLog>(), this);

        Host.Run(() => manager.Initialize(
            new RemoteServicesAuthParams(AllowPlatformAuth: true, AutoLoginOnStart: false, AutoDetectAccount: false)));
        Directory.Delete(folder, recursive: true);
        Assert.Equal(expected, string.Join(", ", EventLog));
    }

    Task<IRemoteServicesConnection> IAccountScreens.ShowDebugConnection(
        IRemoteServicesConnection proposed, IReadOnlyList<IRemoteServicesConnection> available)
    {
        EventLog.Add("choose a connection");
        // Accepts the proposal, so the manager goes on with the connection it suggested.
        return Task.FromResult(proposed);
    }

    Task IAccountScreens.ShowDebugAuth()
    {
        EventLog.Add("try the log-ins");
        return Task.CompletedTask;
    }

    /// <summary>
    /// Initialize must not open the remaining screens; doing so throws.
    /// </summary>
    Task<bool> IAccountScreens.ShowAccount() => throw new NotSupportedException();
    Task<bool> IAccountScreens.ShowLoggedOut() => throw new NotSupportedException();
    Task<bool> IAccountScreens.ConfirmNewLogin() => throw new NotSupportedException();

    private class CallLog : DispatchProxy
    {
        public List<string> Calls { get; set; } = [];

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            Calls.Add(targetMethod!.Name);
            // A plain Task must be a completed one, because awaiting null throws. The comparison
            // is exact, so a method returning a Task with a result gets null.
            return targetMethod.ReturnType == typeof(Task) ? Task.CompletedTask : null;
        }
    }
}
