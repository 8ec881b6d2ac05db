using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Tools;

namespace Skirmish.Publisher.Kit;

/// <summary>The response of the configuration service.</summary>
public sealed record RemoteConfig(RemoteRuntime? runtime, JObject? game_settings)
{
    private const int SdkVersion = 1;
    private const double TimeoutSeconds = 5;

    /// <summary>Returns null if no service is configured, or if it fails.</summary>
    internal static async Task<RemoteConfig?> Download()
    {
        if (GameSettings.Current.ConfigUrl.Length == 0) return null;
        var url = WebRequestExtensions.GetConfigUrl(GameSettings.Current.AppKey, SdkVersion);
        try
        {
            var reply = await Host.Current.Web.Get($"{url}&device_id={Host.Current.DeviceInfo.Id}", TimeoutSeconds);
            if (reply.IsOk) return JObject.Parse(reply.Text).ToObject<RemoteConfig>();
            Host.Current.Log.Warning($"The remote configuration is not available: {reply.Error}");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or UriFormatException)
        {
            Host.Current.Log.Error($"The remote configuration cannot be read: {error.Message}");
        }
        return null;
    }

    /// <summary>Overrides the values that the service sent. An invalid one is logged and keeps its earlier value.</summary>
    internal void ApplyTo(TarnWrapperGameConfig config)
    {
        foreach (var field in typeof(TarnWrapperGameConfig).GetFields())
        {
            if (game_settings?[field.Name] is not { Type: not JTokenType.Null } setting) continue;
            try
            {
                var value = setting.ToObject(field.FieldType, JsonSerializer.CreateDefault());
                if (value is string section) JToken.Parse(section);
                field.SetValue(config, value);
            }
            catch (JsonException error)
            {
                Host.Current.Log.Error($"{field.Name} in the remote configuration: {error.Message}");
            }
        }
    }
}

/// <param name="segment">The group of players whose configuration this player gets.</param>
public sealed record RemoteRuntime(int segment);
