/*
 * Builds one line of text from the current connection, the socket and the storage service. The
 * base class asks for it again in every frame, so nothing is cached here.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Values;
using Skirmish.Storage;

namespace Skirmish.Debug.Overlay;

/// <summary>The game server and the state of the cloud save.</summary>
public sealed class RemoteServicesInfoPresenter(
    IRemoteServicesManager remoteServicesManager, IRemoteServicesSocket socket, IStorageService storageService)
    : UpdatedInfoPresenter
{
    public override string Id => "server";

    protected override string GetText()
    {
        var connection = remoteServicesManager.CurrentConnection?.Id ?? "None";
        // Only the appended state is put in lower case; the connection's id keeps its spelling.
        if (socket.State != RemoteServicesSocketState.None) connection += $", {socket.State}".ToLowerInvariant();
        // Active sync takes precedence over activating, and with neither the text stays
        // uncoloured.
        return "Server: " + (storageService.IsSyncActive ? $"{connection}, saving".Colored(DebugColors.Good)
            : storageService.IsSyncActivating ? $"{connection}, connecting".Colored(DebugColors.Warning) : connection);
    }
}
