using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Units;

/// Is somewhere on the map.
public interface IHexEntity
{
    Transform Transform { get; }
    Hex CurrentHex { get; }
}
