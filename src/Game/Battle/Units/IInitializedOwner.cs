using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units;

/// Can be given to somebody, and tells every time that it was.
public interface IInitializedOwner : IOwner, IObservable<Owner>
{
    void Initialize(Owner owner);
}
