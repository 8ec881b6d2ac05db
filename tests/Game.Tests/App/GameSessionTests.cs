/*
 * Reports two errors to a session whose playtest server has a given fault and checks which ones
 * the session keeps: with NoConnection the not-loaded message is left out, with None both stay in
 * order.
 */
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Playtest;

namespace Skirmish.Game.Tests.App;

public sealed class GameSessionTests
{
    [Theory]
    [InlineData(ServerFault.NoConnection, "another error")]
    [InlineData(ServerFault.None, CloudSaveService.NotLoadedMessage, "another error")]
    public void Progress_that_is_not_loaded_is_no_error_while_the_server_fails(ServerFault fault, params string[] expected)
    {
        using var server = new PlaytestServer { Fault = fault };
        using var game = new GameSession(Program.Options, server: server);
        game.Host.Preferences.ReportError(CloudSaveService.NotLoadedMessage);
        game.Host.Preferences.ReportError("another error");
        Assert.Equal(expected, game.Errors);
    }
}
