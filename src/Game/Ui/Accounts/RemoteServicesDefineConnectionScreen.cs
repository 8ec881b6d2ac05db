using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

public sealed record RemoteServicesDefineConnectionScreenData(
    RemoteServicesConnection CurrentConnection, IReadOnlyList<RemoteServicesConnection> AvailableConnections);

/// <summary>Lets a developer choose the game server.</summary>
public sealed class RemoteServicesDefineConnectionScreen : AnswerScreen, IScreenData<RemoteServicesDefineConnectionScreenData>
{
    public Dropdown connectionsDropdown = null!;
    public Label addressText = null!;

    private IReadOnlyList<RemoteServicesConnection> connections = [];

    public RemoteServicesConnection CurrentConnection => connections[connectionsDropdown.Value];

    public void SetData(RemoteServicesDefineConnectionScreenData data)
    {
        connections = data.AvailableConnections;
        connectionsDropdown.Options = [.. connections.Select(connection => connection.Id)];
        connectionsDropdown.Value = connections.ToList().IndexOf(data.CurrentConnection);
        ShowAddress();
    }

    public override bool BackHandler() => false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        connectionsDropdown.Changed.Subscribe(_ => ShowAddress()).UntilDisabled(this);
    }

    private void ShowAddress() => addressText.Text = $"{CurrentConnection.ConnectionParams}";
}
