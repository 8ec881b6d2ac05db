using Newtonsoft.Json;

namespace Skirmish.Framework.Collections;

/// A text chosen from the constants of the class `T`.
public sealed class LocalizationPlacement<T>(string value)
{
    [JsonProperty("value")]
    public string GetValue { get; private set; } = value;

    public void SetValue(string value) => GetValue = value;

    public override string ToString() => GetValue;
}
