using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Units;

/// Says whose a unit is, and shows it.
public sealed class OwnerComponent : Component, IInitializedOwner
{
    public UnitOwnerRenderer viewRenderer = null!;

    private readonly Subject<Owner> ownerChanged = new();

    public Owner Owner { get; private set; }

    public void Initialize(Owner owner)
    {
        Owner = owner;
        viewRenderer.Render(owner);
        ownerChanged.OnNext(owner);
    }

    public IDisposable Subscribe(IObserver<Owner> observer) => ownerChanged.Subscribe(observer);

    public void Dispose()
    {
    }
}
