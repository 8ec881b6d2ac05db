/*
 * Watches for two situations: the connection drops while a screen that needs it is shown, or such
 * a screen opens while there is no connection. Both yield the type of the screen and end in
 * LeaveLayout, which cancels the tutorials and shows the message. In the main menu a loss only
 * cancels the tutorials listed in the parameters. Nothing is watched until Initialize runs, and
 * Dispose ends it.
 */
using System.Reactive.Disposables;
using Skirmish.Backend.Services;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Startup;
using Skirmish.Ui.Screens;
using Signal = System.Reactive.Unit;

namespace Skirmish.App.Connection;

/// <summary>Leads the player out of the screens that need the internet when it is lost.</summary>
public sealed class ConnectionLostInitializer(
    IInternetReachabilityService reachability, IConditionsService conditions, UiController uiController,
    CancelTutorialsObserver cancelTutorials, ConnectionLostReloadPipelineObserver reloadPipeline,
    CancelConcreteMetaTutorialsObserver cancelOnlineTutorials, ConnectionHandlerParameters parameters)
    : IInitializable, IDisposable
{
    /// <summary>
    /// Holds both subscriptions made by Initialize, so that they end together.
    /// </summary>
    private readonly CompositeDisposable subscriptions = [];

    /// <summary>
    /// Each read builds a new query over the reachability changes. Only a change to unreachable
    /// passes, and its value is dropped.
    /// </summary>
    private IObservable<Signal> ConnectionLostObservable => reachability.GetChanges().Where(isReachable => !isReachable)
        .Select(_ => Signal.Default);

    public void Initialize()
    {
        // Clear ends earlier subscriptions but leaves the collection usable, so a repeated
        // Initialize does not react twice.
        subscriptions.Clear();
        // The top layout is read only after the condition has found one of the online screens,
        // which is what the null-forgiving operator relies on.
        ConnectionLostObservable.Where(_ => conditions.Check(parameters.IsCurrentLayout))
            .Select(_ => uiController.GetTopLayout()!.GetType()).Merge(GetCurrentLayoutChangeObservable())
            .Subscribe(LeaveLayout).AddTo(subscriptions);
        // The main menu does not need the internet itself, so the player stays there and gets no
        // message.
        ConnectionLostObservable.Where(_ => conditions.Check(parameters.IsCurrentLayoutSoft))
            .Subscribe(cancelOnlineTutorials).AddTo(subscriptions);
    }

    public void Dispose() => subscriptions.Dispose();

    /// <summary>The screens that open without the internet that they need.</summary>
    private IObservable<Type> GetCurrentLayoutChangeObservable()
    {
        // The declared type selects the stream of BaseLayout from the controller.
        IObservable<BaseLayout> opened = uiController;
        return opened.Where(_ =>
                conditions.Check(parameters.IsCurrentLayout) && !conditions.Check(parameters.HasInternetConnection))
            .Select(layout => layout.GetType());
    }

    /// <summary>
    /// Tutorials are cancelled before the message is requested, so that none is still running when
    /// it appears.
    /// </summary>
    private void LeaveLayout(Type layoutType)
    {
        cancelTutorials.OnNext(Signal.Default);
        reloadPipeline.OnNext(new ConnectionLostReloadPipelineObserver.Data(layoutType));
    }
}
