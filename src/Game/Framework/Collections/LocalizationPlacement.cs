using Newtonsoft.Json;

namespace Skirmish.Framework.Collections;

/// <summary>A string whose value is one of the constants of <typeparamref name="T"/>.</summary>
public sealed class LocalizationPlacement<T>(string value)
{
    [JsonProperty("value")]
    public string GetValue { get; private set; } = value;

    public void SetValue(string value) => GetValue = value;

    public override string ToString() => GetValue;
}
