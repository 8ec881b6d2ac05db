using Newtonsoft.Json;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Levels;

/// <summary>Refers to a building by the Q and R of its hex.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BuildingReference(IntVector position)
{
    [JsonProperty("p")] public IntVector Position { get; private set; } = position;

    public Hex Hex => new(Position.X, Position.Y);
}
