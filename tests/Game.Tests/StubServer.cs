using System.Net;
using System.Net.Sockets;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests;

/// <summary>Maps the 1-based request number to a status and body. A null result leaves the request unanswered.</summary>
internal sealed class StubServer : IDisposable
{
    private readonly HttpListener listener = new();
    private readonly Func<int, (int Status, string Text)?> respond;

    public StubServer(Func<int, (int Status, string Text)?> respond)
    {
        this.respond = respond;
        Address = $"http://localhost:{FreePort()}/runtime/";
        listener.Prefixes.Add(Address);
        listener.Start();
        Task.Run(Serve);
    }

    public string Address { get; }
    public int Requests { get; private set; }

    /// <summary>
    /// Lets the current host request its configuration here. Headless frames run faster than the server answers, so each of them
    /// waits until the configuration has arrived.
    /// </summary>
    public void ServeConfiguration()
    {
        GameSettings.Current = GameSettings.Current with { ConfigUrl = Address };
        Frames.Every.TakeWhile(_ => !TarnWrapper.IsInitialized).Subscribe(_ => Thread.Sleep(10));
    }

    public void Dispose() => listener.Abort();

    private async Task Serve()
    {
        while (true)
        {
            var context = await listener.GetContextAsync();
            if (respond(++Requests) is not { } response) continue;
            context.Response.StatusCode = response.Status;
            context.Response.Close(System.Text.Encoding.UTF8.GetBytes(response.Text), willBlock: true);
        }
    }

    private static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
