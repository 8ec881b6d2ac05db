using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units;

/// <summary>The root component of a squad on the map.</summary>
public sealed class Unit : Component
{
    public IPassable Passable { get; set; } = new EmptyPassable();
    public Owner Owner => GetComponent<IOwner>()?.Owner ?? default;
    public Hex CurrentHex => Transform.Position.ToHex();
}
