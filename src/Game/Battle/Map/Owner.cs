using Newtonsoft.Json;

namespace Skirmish.Battle.Map;

/// <summary>Identifies a side in a battle. <c>default</c> means no owner, which differs from the neutral owner.</summary>
[JsonObject(MemberSerialization.OptIn)]
public readonly record struct Owner
{
    private readonly string? id;

    public Owner(string? id) => this.id = string.IsNullOrEmpty(id) ? null : id;

    [JsonProperty("id")] public string Id => id ?? "";

    public override string ToString() => Id;
}
