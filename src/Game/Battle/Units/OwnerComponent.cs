/*
 * Each Initialize stores the owner, recolours the unit and then notifies observers, so they
 * already see the new owner when they are called.
 */
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Units;

/// <summary>Stores a unit's owner and applies the owner's colours.</summary>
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

    /// <summary>
    /// Releases nothing, so existing observers also receive the owner set by the next Initialize.
    /// </summary>
    public void Dispose()
    {
    }
}
