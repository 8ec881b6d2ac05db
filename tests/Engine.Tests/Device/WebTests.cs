/*
 * Checks the results that the host's web client gives for good, failed, broken and missing
 * replies. Serve opens a one-shot TCP server on the loopback address, and the test sends a request
 * to the address it returns. The request needs frames to finish, so host.Run steps the host until
 * it has a result. The raw reply text decides what the client sees, down to headers that lie about
 * the length.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Device;

public sealed class WebTests : IDisposable
{
    /// <summary>
    /// A named null, so that comparing a response with it asks whether the server should stay
    /// silent.
    /// </summary>
    private const string? NoResponse = null;

    private readonly Host host = new();
    /// <summary>
    /// Port 0 lets the system choose a free port, which can be read from LocalEndpoint only after
    /// Start.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
    }

    /// <summary>Sends the raw response to the next client and disconnects; with null it never responds.</summary>
    private string Serve(string? response)
    {
        server.Start();
        // Runs on a worker and is not awaited: the caller needs the address before any client can
        // connect. An exception in here, such as from a stopped listener, does not reach the test.
        Task.Run(async () =>
        {
            using var client = await server.AcceptTcpClientAsync();
            // Waits for the start of the request, so that the reply does not come before the
            // question.
            await client.GetStream().ReadAtLeastAsync(new byte[4096], 20);
            // With null this ends only by the cancellation of host.Token, which throws, so the
            // write below never sees null.
            if (response == NoResponse) await Task.Delay(Timeout.Infinite, host.Token);
            await client.GetStream().WriteAsync(Encoding.Latin1.GetBytes(response!));
        });
        return $"http://{server.LocalEndpoint}/";
    }

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhallo", WebResult.Ok, 200, "hallo")]
    [InlineData("HTTP/1.1 403 Forbidden\r\nContent-Length: 4\r\n\r\nnein", WebResult.HttpError, 403, "nein")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\n\u00EF\u00BB\u00BF{}", WebResult.Ok, 200, "{}")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: 5\r\n\r\nhallo", WebResult.NoConnection, 0, "")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhal", WebResult.NoConnection, 0, "")]
    [InlineData("HTTP/1.", WebResult.NoConnection, 0, "")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 900000000\r\n\r\n", WebResult.NoConnection, 0, "")]
    [InlineData(NoResponse, WebResult.TimedOut, 0, "")]
    public void Success_error_status_disconnect_and_timeout_give_distinct_results(
        string? response, WebResult result, int status, string text)
    {
        var thread = Environment.CurrentManagedThreadId;
        var reply = host.Run(async () =>
        {
            var reply = await host.Web.Get(Serve(response), timeout: response == NoResponse ? 0.2 : 30);
            // The await must come back to the thread that runs the host, although the network work
            // may end elsewhere.
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            return reply;
        });
        // The error text must be empty for Ok and only for Ok; a 403 has its status, its body and
        // an error text.
        Assert.Equal((result, status, text, result == WebResult.Ok),
            (reply.Result, reply.Status, reply.Text, reply.Error.Length == 0));
    }

    [Theory]
    [InlineData("secret\r\n\r\n")]
    [InlineData("HTTP/1.1 200 OK\r\nsecret\r\n\r\n")]
    public void Error_does_not_quote_an_invalid_reply(string response) =>
        Assert.DoesNotContain("secret", host.Run(() => host.Web.Get(Serve(response), timeout: 30)).Error);

    [Fact]
    public void Endless_reply_without_a_length_ends()
    {
        // A chunk starts with its size in hexadecimal: 10000 is 65536 bytes. 160 of them make 10
        // MiB, and the reply is correctly closed by a chunk of size 0, yet the expected result is
        // NoConnection.
        var chunk = $"10000\r\n{new string('x', 0x10000)}\r\n";
        var reply = string.Concat(Enumerable.Repeat(chunk, 160).Prepend("HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n"));
        // Only the request limits the time, because a busy machine needs long to send all this.
        host.Run(async () => Assert.Equal(
            WebResult.NoConnection, (await host.Web.Get(Serve($"{reply}0\r\n\r\n"), timeout: 300)).Result), int.MaxValue);
    }

    [Fact]
    public void Secrets_are_not_sent_to_the_target_of_a_redirect()
    {
        // Listens but never accepts, so a client that connected would remain pending and be
        // noticed at the end.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        var address = Serve(
            $"HTTP/1.1 307 Temporary Redirect\r\nLocation: http://{other.LocalEndpoint}/\r\nContent-Length: 0\r\n\r\n");
        // A 307 asks for the same method and body again, so following it would hand the content to
        // the other server.
        var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent("secret") };
        Assert.Equal(307, host.Run(() => host.Web.Send(request, timeout: 30, followsRedirects: false)).Status);
        Assert.False(other.Pending());
    }

    [Fact]
    public void Server_without_https_is_not_secure()
    {
        // The server answers the TLS handshake with plain HTTP, so the handshake cannot succeed.
        var address = Serve("HTTP/1.1 400 Bad Request\r\n\r\n").Replace("http:", "https:");
        Assert.Equal(WebResult.NotSecure, host.Run(() => host.Web.Get(address, timeout: 30)).Result);
    }

    [Fact]
    public void Closed_port_gives_no_connection()
    {
        // Serve is called just for an address that was free a moment ago; after Stop nobody
        // listens there.
        var address = Serve("");
        server.Stop();
        Assert.Equal(WebResult.NoConnection, host.Run(() => host.Web.Get(address, timeout: 30)).Result);
    }

    [Fact]
    public void Request_cancelled_after_a_lost_connection_throws_the_cancellation()
    {
        var address = Serve("");
        server.Stop();
        using var cancellation = new CancellationTokenSource();
        // Starts outside host.Run, so no frame passes until the cancellation below has been made.
        var request = host.Web.Get(address, timeout: 30, cancellation.Token);
        // The connection fails meanwhile, but the result waits for a frame.
        Thread.Sleep(500);
        cancellation.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() => host.Run(() => request));
    }

    [Fact]
    public void Cancelled_request_throws()
    {
        using var cancellation = new CancellationTokenSource();
        var request = host.Web.Get(Serve(NoResponse), timeout: 30, cancellation.Token);
        cancellation.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() => host.Run(() => request));
    }
}
