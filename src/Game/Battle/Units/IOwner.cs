using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units;

/// Says whose side a thing is on.
public interface IOwner : IDisposable
{
    Owner Owner { get; }
}
