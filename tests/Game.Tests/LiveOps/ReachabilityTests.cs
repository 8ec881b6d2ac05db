using Skirmish.Backend.Services;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class ReachabilityTests : GameTest
{
    private readonly FixedClock clock = new(new DateTime(2025, 6, 1));

    [Fact]
    public void Probes_are_shared_and_repeat_sooner_while_offline()
    {
        Host.Log.PrintToConsole = false;
        using var server = new StubServer(request => (request == 2 ? 200 : 500, ""));
        var config = new InternetReachabilityConfig { CheckUrl = server.Address, CheckTimeout = 0 };
        using var service = new InternetReachabilityService(clock, config);
        service.InternetReachabilityChanged += isReachable =>
        {
            EventLog.Add($"{isReachable} after {server.Requests}");
            throw new InvalidOperationException("A failing listener must not block later probes.");
        };

        Host.Run(() => Task.WhenAll(service.Initialize(), service.CheckInternetReachability()));
        Assert.Equal((1, false), (server.Requests, service.IsInternetReachable));

        clock.SetOffset(TimeSpan.FromSeconds(5));
        Host.Run(() => Frames.Until(() => service.IsInternetReachable));

        clock.SetOffset(TimeSpan.FromSeconds(64));
        Host.Step(120);
        Host.IsFocused.Value = false;
        Host.IsFocused.Value = true;
        Host.Run(() => Frames.Until(() => !service.IsInternetReachable));
        Assert.Equal(["True after 2", "False after 3"], EventLog);
    }
}
