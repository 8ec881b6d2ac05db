using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Units;

/// <summary>An object with a position on the hex map.</summary>
public interface IHexEntity
{
    Transform Transform { get; }
    Hex CurrentHex { get; }
}
