using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units;

/// <summary>An owner that can be assigned. Emits the owner on every assignment.</summary>
public interface IInitializedOwner : IOwner, IObservable<Owner>
{
    void Initialize(Owner owner);
}
