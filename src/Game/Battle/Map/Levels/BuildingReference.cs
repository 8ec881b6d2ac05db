using Newtonsoft.Json;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Levels;

/// Names a building by its hex's Q and R.
[JsonObject(MemberSerialization.OptIn)]
public sealed class BuildingReference(IntVector position)
{
    [JsonProperty("p")] public IntVector Position { get; private set; } = position;
}
