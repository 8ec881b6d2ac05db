/*
 * Forwards each return of the connection to the tutorial starter, provided that the main menu is
 * shown at that moment. A return during another screen is dropped and not made up for later. It is
 * the counterpart of ConnectionLostInitializer, which cancels the same tutorials on a loss.
 */
using System.Reactive.Disposables;
using Skirmish.Backend.Services;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Startup;
using Signal = System.Reactive.Unit;

namespace Skirmish.App.Connection;

/// <summary>Starts the tutorials that need the internet when it returns in the main menu.</summary>
public sealed class ConnectionRestoredInitializer(
    IInternetReachabilityService reachability, IConditionsService conditions, ConnectionHandlerParameters parameters,
    StartConcreteMetaTutorialsObserver startTutorials) : IInitializable, IDisposable
{
    /// <summary>
    /// Assigning a new subscription disposes the previous one, so a repeated Initialize leaves just
    /// one active.
    /// </summary>
    private readonly SerialDisposable subscription = new();

    private IObservable<Signal> ConnectionRestoredObservable => reachability.GetChanges().Where(isReachable => isReachable)
        .Select(_ => Signal.Default);

    /// <summary>
    /// The condition is checked when the signal arrives, not when the subscription is made.
    /// </summary>
    public void Initialize() => subscription.Disposable = ConnectionRestoredObservable
        .Where(_ => conditions.Check(parameters.IsCurrentLayoutSoft)).Subscribe(startTutorials);

    public void Dispose() => subscription.Dispose();
}
