/*
 * Checks how the host's web client reports the ways a request can end, against a real listener on
 * the loopback address. Serve starts the listener and answers one caller in the background with
 * raw bytes, so a test can send broken replies too. The tests then drive the request with host.Run
 * and look at the result.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests;

public sealed class WebTests : IDisposable
{
    /// <summary>
    /// A constant, because attribute arguments such as those of InlineData must be constants.
    /// </summary>
    private const string? Silence = null;

    private readonly Host host = new();
    /// <summary>
    /// Port 0 lets the system choose a free port.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
    }

    /// Gives the next caller these very words and hangs up, or says nothing at all.
    private string Serve(string? answer)
    {
        // Must come before LocalEndpoint is read, which holds the chosen port only once the
        // listener has started.
        server.Start();
        Task.Run(async () =>
        {
            using var caller = await server.AcceptTcpClientAsync();
            // Waits for the start of the request, so that the answer does not come before the
            // question.
            await caller.GetStream().ReadAtLeastAsync(new byte[4096], 20);
            // Keeps the connection open without a word until the host's token is cancelled. The
            // cancelled delay throws, so the null answer does not reach the write.
            if (answer == Silence) await Task.Delay(Timeout.Infinite, host.Token);
            await caller.GetStream().WriteAsync(Encoding.ASCII.GetBytes(answer!));
        });
        return $"http://{server.LocalEndpoint}/";
    }

    /// <summary>
    /// In the third case five bytes are announced but three arrive. The half text is dropped, and
    /// status and text are empty as if nobody had answered.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhallo", WebResult.Ok, 200, "hallo")]
    [InlineData("HTTP/1.1 403 Forbidden\r\nContent-Length: 4\r\n\r\nnein", WebResult.Refused, 403, "nein")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhal", WebResult.NoConnection, 0, "")]
    [InlineData("HTTP/1.", WebResult.NoConnection, 0, "")]
    [InlineData(Silence, WebResult.TimedOut, 0, "")]
    public void The_ends_of_a_request_are_told_apart(string? answer, WebResult result, int status, string text)
    {
        var thread = Environment.CurrentManagedThreadId;
        var reply = host.Run(async () =>
        {
            // Only the silent case should run into its timeout. The others get 30, so that a slow
            // machine does not turn them into timeouts.
            var reply = await host.Web.Get(Serve(answer), timeout: answer == Silence ? 0.2 : 30);
            // The code after the await must continue on the thread that called host.Run.
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            return reply;
        });
        Assert.Equal((result, status, text, result == WebResult.Ok), (reply.Result, reply.Status, reply.Text, reply.Problem.Length == 0));
    }

    [Fact]
    public void A_closed_door_is_no_connection()
    {
        // Serves only to get an address whose port was just open. After Stop nobody listens there.
        var address = Serve("");
        server.Stop();
        Assert.Equal(WebResult.NoConnection, host.Run(() => host.Web.Get(address, timeout: 30)).Result);
    }

    [Fact]
    public void A_request_can_be_cancelled()
    {
        using var cancellation = new CancellationTokenSource();
        var request = host.Web.Get(Serve(Silence), timeout: 30, cancellation.Token);
        cancellation.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() => host.Run(() => request));
    }
}
