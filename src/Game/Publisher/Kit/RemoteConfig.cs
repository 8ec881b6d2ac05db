using System.Reflection;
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
            if (IsSent(field) && TryRead(field, out var value)) field.SetValue(config, value);
    }

    /// <summary>
    /// Takes invalid values from the last configuration, because those in the content can be older. An answer without
    /// <c>game_settings</c>, such as the error message of another server, changes none of them.
    /// </summary>
    internal RemoteConfig Complete(RemoteConfig? last)
    {
        if (game_settings == null) return this with { game_settings = last?.game_settings };
        foreach (var field in typeof(TarnWrapperGameConfig).GetFields())
            if (IsSent(field) && !TryRead(field, out _)) game_settings[field.Name] = last?.game_settings?[field.Name];
        return this;
    }

    private bool IsSent(FieldInfo field) => game_settings?[field.Name] is { Type: not JTokenType.Null };

    private bool TryRead(FieldInfo field, out object? value)
    {
        value = null;
        try
        {
            value = game_settings![field.Name]!.ToObject(field.FieldType, JsonSerializer.CreateDefault());
            if (value is string section) JToken.Parse(section);
            return true;
        }
        catch (Exception error) when (error is JsonException or OverflowException)
        {
            Host.Current.Log.Error($"{field.Name} in the remote configuration: {error.Message}");
            return false;
        }
    }
}

/// <param name="timestamp">Unix seconds.</param>
/// <param name="segment">The group of players whose configuration this player gets.</param>
public sealed record RemoteRuntime(long timestamp, int segment);
