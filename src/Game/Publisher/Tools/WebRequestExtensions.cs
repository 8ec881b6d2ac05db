/*
 * Downloads text synchronously and reports the outcome by return value and message.
 * TryDownloadConfig builds its URL with GetConfigUrl and calls the overload with attempts, which
 * repeats the single download until one succeeds.
 */
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Tools;

/// <summary>Blocking downloads for tools. Do not call them during gameplay.</summary>
public static class WebRequestExtensions
{
    private const double TimeoutSeconds = 60;

    public static bool TryDownloadData(string url, int attempts, out string data, out string errorMessage)
    {
        // With zero attempts the loop never runs, so the result is false with both strings empty.
        data = errorMessage = "";
        // Retries follow without a pause, and the last failure's message remains. Each attempt has
        // its own timeout, so three can block for about 3 × 60 = 180 seconds.
        for (var i = 0; i < attempts; i++)
            if (TryDownloadData(url, out data, out errorMessage)) return true;
        return false;
    }

    public static bool TryDownloadData(string url, out string data, out string errorMessage)
    {
        data = errorMessage = "";
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(TimeoutSeconds));
        try
        {
            using var response = Host.Current.Web.Client.GetAsync(url, timeout.Token).WaitSync();
            // An error status such as 404 throws here, so it ends as false with a message and its
            // body is not returned as data.
            using var reader = new StreamReader(response.EnsureSuccessStatusCode().Content.ReadAsStream());
            data = reader.ReadToEnd();
            return true;
        }
        catch (OperationCanceledException) { errorMessage = "Request timeout"; }
        catch (Exception error) when (error is HttpRequestException or InvalidOperationException or UriFormatException)
        {
            errorMessage = error.Message;
        }
        return false;
    }

    /// <summary>Blocks until the request ends. Pass the task of <see cref="HttpClient"/> itself, which needs no frame.</summary>
    public static HttpResponseMessage WaitSync(this Task<HttpResponseMessage> asyncOperation) =>
        asyncOperation.GetAwaiter().GetResult();

    public static bool TryDownloadConfig(string appKey, int sdkVersion, int attempts, out string data, out string errorMessage) =>
        TryDownloadData(GetConfigUrl(appKey, sdkVersion), attempts, out data, out errorMessage);

    /// <summary>The URL of the remote configuration. The random last parameter bypasses HTTP caches.</summary>
    public static string GetConfigUrl(string appKey, int sdkVersion)
    {
        var version = Halvor.runtimeInfo.version;
        var embedded = version.Split('.').Length == 3 ? "&embedded=1" : "";
        return $"{GameSettings.Current.ConfigUrl}config/{appKey}?version={version}&halvor={sdkVersion}{embedded}"
            + $"&_={Random.Shared.Next(100_000_000, 900_000_000)}";
    }
}
