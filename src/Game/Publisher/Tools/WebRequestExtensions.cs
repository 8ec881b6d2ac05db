using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Tools;

/// Downloads for tools that have nothing to do meanwhile: these calls block.
public static class WebRequestExtensions
{
    private const double MostSeconds = 60;

    public static bool TryDownloadData(string url, int attempts, out string data, out string errorMessage)
    {
        data = errorMessage = "";
        for (var i = 0; i < attempts; i++)
            if (TryDownloadData(url, out data, out errorMessage)) return true;
        return false;
    }

    public static bool TryDownloadData(string url, out string data, out string errorMessage)
    {
        data = errorMessage = "";
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(MostSeconds));
        try
        {
            using var response = Host.Current.Web.Client.GetAsync(url, limit.Token).WaitSync();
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

    /// Where the publisher keeps the game's configuration. The number at the end keeps old answers away.
    public static string GetConfigUrl(string appKey, int sdkVersion)
    {
        var version = Halvor.runtimeInfo.version;
        var embedded = version.Split('.').Length == 3 ? "&embedded=1" : "";
        return $"{GameSettings.Current.ConfigUrl}config/{appKey}?version={version}&halvor={sdkVersion}{embedded}"
            + $"&_={Random.Shared.Next(100_000_000, 900_000_000)}";
    }
}
