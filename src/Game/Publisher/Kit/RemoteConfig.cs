using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Publisher.Configs;

namespace Skirmish.Publisher.Kit;

/// <summary>The configuration that the publisher's service sends for this device.</summary>
public sealed record RemoteConfig(
    JToken? ads_places, JToken? ads_groups, JToken? ads_settings, RemoteRuntime? runtime, JToken? settings,
    JObject? game_settings)
{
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
            catch (Exception error) when (error is JsonException or OverflowException)
            {
                Host.Current.Log.Error($"{field.Name} in the remote configuration: {error.Message}");
            }
        }
    }
}

/// <param name="timestamp">Unix seconds.</param>
/// <param name="segment">The group of players whose configuration this player gets.</param>
public sealed record RemoteRuntime(long timestamp, int segment);
