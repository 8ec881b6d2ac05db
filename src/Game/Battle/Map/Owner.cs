using Newtonsoft.Json;

namespace Skirmish.Battle.Map;

/// A side of the battle by its id. The default has none, and is nobody's side.
[JsonObject(MemberSerialization.OptIn)]
public readonly record struct Owner
{
    private readonly string? id;

    public Owner(string? id) => this.id = string.IsNullOrEmpty(id) ? null : id;

    [JsonProperty("id")] public string Id => id ?? "";

    public override string ToString() => Id;
}
