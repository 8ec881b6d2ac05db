/*
 * Checks how the reachability service probes a server and reports the outcome, using real local
 * sockets. Host.Run drives the frames until the asynchronous work is done, and a FixedClock
 * decides when the next probe is due. Two tests repeat a failing check to show that its log entry
 * is written once; the others cover a silent server and the timing of probes.
 */
using System.Net;
using System.Net.Sockets;
using Skirmish.App.Steps;
using Skirmish.Backend.Services;
using Skirmish.GameServer;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class ReachabilityTests : GameTest
{
    private readonly FixedClock clock = new(new DateTime(2025, 6, 1));

    [Fact]
    public void Server_without_https_is_logged_once_without_a_tag()
    {
        Host.Log.PrintToConsole = false;
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        using var server = new LocalGameServer(new ServerOptions());
        // The local server's address is plain http, so asking for https on the same port makes the
        // secure connection fail.
        var config = new InternetReachabilityConfig { CheckUrl = server.Address.Replace("http:", "https:"), CheckTimeout = 0 };
        using var service = new InternetReachabilityService(clock, config);
        // Both checks must fail, while Assert.Single below allows only the first to write an
        // entry.
        for (var check = 0; check < 2; check++) Assert.False(Host.Run(service.CheckInternetReachability));
        Assert.StartsWith(
            $"The game server cannot be used. {config.CheckUrl} has no trusted certificate", Assert.Single(EventLog));
    }

    [Fact]
    public void Address_that_does_not_answer_is_logged_once()
    {
        Host.Log.PrintToConsole = false;
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        using var closedPort = new TcpListener(IPAddress.Loopback, 0);
        closedPort.Start();
        // Port 0 lets the system pick a free port, so the address has to be read while the
        // listener runs. After Stop nothing listens there.
        var config = new InternetReachabilityConfig { CheckUrl = $"http://{closedPort.LocalEndpoint}/", CheckTimeout = 0 };
        closedPort.Stop();
        using var service = new InternetReachabilityService(clock, config);
        for (var check = 0; check < 2; check++) Assert.False(Host.Run(service.CheckInternetReachability));
        Assert.StartsWith($"{config.CheckUrl} does not answer: ", Assert.Single(EventLog));
    }

    [Fact]
    public void Start_of_the_game_goes_on_before_a_slow_server_answers()
    {
        // Accepts connections, but never answers.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        // The system completes connections for a listening socket by itself, so no accept call is
        // needed for the client to connect and then wait.
        server.Start();
        var address = $"http://{server.LocalEndpoint}/";
        GameSettings.Current = new GameSettings { Server = new GameServerSettings(new Uri(address), "") };
        var config = new InternetReachabilityConfig { CheckUrl = address, CheckTimeout = 0 };
        using var service = new InternetReachabilityService(clock, config);
        // The frame limit makes the test fail if the start step waits for an answer that never
        // comes.
        Host.Run(() => new InternetReachabilityInitializer(service).Initialize(), maxFrames: 70);
    }

    [Fact]
    public void Probes_are_shared_and_repeat_sooner_while_offline()
    {
        Host.Log.PrintToConsole = false;
        // Requests are numbered from 1: the first fails, the second succeeds and the third fails
        // again.
        using var server = new StubServer(request => (request == 2 ? 200 : 500, ""));
        var config = new InternetReachabilityConfig { CheckUrl = server.Address, CheckTimeout = 0 };
        using var service = new InternetReachabilityService(clock, config);
        service.InternetReachabilityChanged += isReachable =>
        {
            EventLog.Add($"{isReachable} after {server.Requests}");
            // The entry is added before the throw, so EventLog still shows each change.
            throw new InvalidOperationException("A failing listener must not block later probes.");
        };

        // Two checks started together must share one probe, hence a single request.
        Host.Run(() => Task.WhenAll(service.Initialize(), service.CheckInternetReachability()));
        Assert.Equal((1, false), (server.Requests, service.IsInternetReachable));

        // While offline, 5 seconds are enough for the next probe.
        clock.SetOffset(TimeSpan.FromSeconds(5));
        Host.Run(() => Frames.Until(() => service.IsInternetReachable));

        // This is 59 seconds after the last offset. The frames, then the loss and return of focus,
        // lead to the third request, whose failure the test waits for.
        clock.SetOffset(TimeSpan.FromSeconds(64));
        Host.Step(120);
        Host.IsFocused.Value = false;
        Host.IsFocused.Value = true;
        Host.Run(() => Frames.Until(() => !service.IsInternetReachable));
        // The first failed probe has no entry, because it did not change the state.
        Assert.Equal(["True after 2", "False after 3"], EventLog);
    }
}
