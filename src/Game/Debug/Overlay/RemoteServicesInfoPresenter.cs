using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Storage;
using static Skirmish.Debug.Overlay.DebugInfoLevel;

namespace Skirmish.Debug.Overlay;

/// <summary>The game server and the state of the cloud save.</summary>
public sealed class RemoteServicesInfoPresenter(
    IRemoteServicesManager remoteServices, IRemoteServicesSocket socket, IStorageService storage) : IDebugInfoPresenter
{
    public string Id => "server";

    public IReadOnlyList<DebugInfo> Read()
    {
        var connection = remoteServices.CurrentConnection?.Id ?? "None";
        var state = socket.State == RemoteServicesSocketState.None ? "" : $", {socket.State}".ToLowerInvariant();
        var (cloudSave, level) = storage.IsSyncActive ? (", saving", Good)
            : storage.IsSyncActivating ? (", connecting", Warning)
            : ("", Normal);
        return [new("Server", connection + state + cloudSave, level)];
    }
}
