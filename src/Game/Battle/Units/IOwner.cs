using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units;

/// <summary>An object that belongs to one side of the battle.</summary>
public interface IOwner : IDisposable
{
    Owner Owner { get; }
}
