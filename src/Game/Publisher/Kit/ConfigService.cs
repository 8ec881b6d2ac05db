/*
 * Talks to the configuration service through the host's web client, with requests built from the
 * settings, the SDK's state and the device id. Downloads pass through Get, which parses the reply
 * as JSON, while a version change posts a form and drops the reply's text. A failed request or an
 * unreadable reply is logged and becomes null, so callers need a fallback. HvManager checks
 * IsConfigured before its first download.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Publisher.Tools;

namespace Skirmish.Publisher.Kit;

/// <summary>The client of the publisher's configuration service. Failures are logged, not thrown.</summary>
internal static class ConfigService
{
    private const double TimeoutSeconds = 5;

    public static bool IsConfigured => BaseUrl.Length > 0;

    /// <summary>
    /// Empty until Initialize has stored the game's HalvorConfig, so requests only make sense after
    /// that.
    /// </summary>
    private static string AppKey => HvManager.Instance.Config.appKey;
    private static string BaseUrl => GameSettings.Current.ConfigUrl;
    private static string DeviceId => Host.Current.DeviceInfo.Id;

    public static Task<RemoteConfig?> DownloadConfig() =>
        Get<RemoteConfig>($"{WebRequestExtensions.GetConfigUrl(AppKey, HvManager.Version)}&device_id={DeviceId}");

    /// <summary>The versions that <see cref="ChangeConfigVersion"/> accepts.</summary>
    public static async Task<HalvorVersionDTO[]> DownloadVersionList()
    {
        var info = Halvor.runtimeInfo;
        var url = $"{BaseUrl}debug/configs/{AppKey}?version={info.version}&halvor={HvManager.Version}&device_id={DeviceId}"
            + $"&idfa={info.idfa}&language={info.language}";
        // A failed request and a reply without versions both give an empty array, so DebugService
        // can store the result unchecked.
        return (await Get<HalvorVersionsDTO>(url))?.versions ?? [];
    }

    /// <summary>Makes the service return this version to this device from now on.</summary>
    public static Task ChangeConfigVersion(string version) => Send(ChangeVersionRequest(AppKey, version));

    /// <summary>
    /// Sends the same device_id as DownloadConfig, which is how the choice can apply to this
    /// device's later downloads.
    /// </summary>
    internal static HttpRequestMessage ChangeVersionRequest(string appKey, string version) =>
        new(HttpMethod.Post, $"{BaseUrl}debug/bind-config/{appKey}")
        {
            Content = new FormUrlEncodedContent(new Dictionary<string, string>
            {
                ["device_id"] = DeviceId,
                ["idfa"] = Halvor.runtimeInfo.idfa,
                ["version"] = version,
                ["halvor"] = $"{HvManager.Version}",
            }),
        };

    private static async Task<T?> Get<T>(string url) where T : class
    {
        // Building the request belongs inside the try, because a malformed URL throws
        // UriFormatException there.
        try
        {
            var json = await Send(new HttpRequestMessage(HttpMethod.Get, url));
            // A reply that is valid JSON but no object, such as [1], makes JObject.Parse throw a
            // JsonException, so it also ends as null.
            return json == null ? null : JObject.Parse(json).ToObject<T>();
        }
        catch (Exception error) when (error is JsonException or OverflowException or InvalidOperationException
            or UriFormatException or NotSupportedException)
        {
            Host.Current.Log.Error($"The configuration service sent no {typeof(T).Name}: {error.Message}");
            return null;
        }
    }

    private static async Task<string?> Send(HttpRequestMessage request)
    {
        var reply = await Host.Current.Web.Send(request, TimeoutSeconds);
        if (reply.IsOk) return reply.Text;
        Host.Current.Log.Warning($"The configuration service failed: {reply.Error}");
        return null;
    }
}
