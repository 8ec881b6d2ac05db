using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Bridge;

public static class Util
{
    /// <summary>Gives the request the client's server, retries and session refresh.</summary>
    public static void SetNakamaCommonParameters<T>(
        HttpRequestBase<T> request, GameServerClient? client, NakamaSession? session, RetryConfiguration? retryConfiguration,
        CancellationToken cancellationToken) where T : HttpResponseBase, new()
    {
        request.SetServerInfo(client?.Scheme, client?.Host, client?.Port ?? 0, client?.ServerKey);
        request.HttpAdapter = client?.Adapter;
        if (retryConfiguration != null)
        {
            var history = new RetryHistory(session?.AuthToken ?? "null", retryConfiguration, cancellationToken);
            request.SetRetrySettings(new NakamaRetrySettings(history));
        }
        request.SetSessionRefreshProvider(new NakamaSessionRefreshProvider(client));
        request.SetCancellationToken(cancellationToken);
    }

    /// <summary>Sends a request with the client's parameters.</summary>
    /// <param name="client">Knows the server.</param>
    /// <param name="session">Null for a call that no player is logged in for.</param>
    /// <param name="request">Contains the converted session.</param>
    /// <param name="retryConfiguration">Null for a request that must not be repeated.</param>
    /// <param name="canceller">Cancels the request.</param>
    /// <exception cref="NakamaApiException">The server refused the request.</exception>
    public static Task<T> Send<T>(
        this GameServerClient client, NakamaSession? session, HttpRequestBase<T> request, RetryConfiguration? retryConfiguration,
        CancellationToken canceller) where T : HttpResponseBase, new()
    {
        SetNakamaCommonParameters(request, client, session, retryConfiguration, canceller);
        return CorvaneServices.Instance.ExecuteRequestAsync(request, canceller);
    }
}
