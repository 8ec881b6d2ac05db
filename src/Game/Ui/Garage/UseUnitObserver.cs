/*
 * Turns each notification of the user property into a yes or no for one unit id and passes it on
 * through a subject until Dispose cuts the link.
 */
using System.Reactive.Subjects;
using Skirmish.Data.Users;

namespace Skirmish.Ui.Garage;

/// <summary>Tells, after every change of the player's record, whether a unit can join the squad.</summary>
public sealed class UseUnitObserver : IObservable<bool>, IDisposable
{
    private readonly IReadOnlyReactiveProperty<User> userProperty;
    private readonly string unitId;
    private readonly Subject<bool> useUpdate = new();
    private readonly IDisposable disposable;

    public UseUnitObserver(IReadOnlyReactiveProperty<User> userProperty, string unitId)
    {
        this.userProperty = userProperty;
        this.unitId = unitId;
        disposable = userProperty.Subscribe(_ => useUpdate.OnNext(CanUse()));
    }

    public bool CanUse() =>
        !userProperty.Value.SelectedUserUnits.Contains(unitId) && userProperty.Value.UserUnits.ContainsKey(unitId);

    /// <summary>
    /// A Subject does not replay, so a new observer hears nothing until the next change; CanUse
    /// gives it the current state.
    /// </summary>
    public IDisposable Subscribe(IObserver<bool> observer) => useUpdate.Subscribe(observer);

    public void Dispose() => disposable.Dispose();
}
