using Newtonsoft.Json;
using Skirmish.Battle.Ai.Actions;

namespace Skirmish.Battle.Ai;

/// <summary>The action graphs of one difficulty. All opponents of a battle share the action objects.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AiSettings
{
    /// <summary>Runs once.</summary>
    [JsonProperty("startAction"), JsonConverter(typeof(AiActionConverter))] public BaseAiAction? StartAction { get; init; }

    /// <summary>Starts every cycle.</summary>
    [JsonProperty("action"), JsonConverter(typeof(AiActionConverter))] public BaseAiAction? Action { get; init; }

    /// <summary>The asset's file name without its extension.</summary>
    public string Name { get; private set; } = "";

    public static async Task<AiSettings> Load(string key)
    {
        var settings = (await Host.Current.Assets.Load<AiSettings>(key)).Value;
        settings.Name = Path.GetFileNameWithoutExtension(key);
        return settings;
    }

    public override string ToString() => Name;
}
