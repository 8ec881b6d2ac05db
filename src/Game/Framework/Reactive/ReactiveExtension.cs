/*
 * Ties subscriptions to a component's lifetime or bundles those of many buttons into one.
 */
using System.Reactive;
using System.Reactive.Disposables;

namespace Skirmish.Framework.Reactive;

public static class ReactiveExtension
{
    /// <summary>Disposes the subscription the next time the component is disabled.</summary>
    public static IDisposable AddToDisable(this IDisposable disposable, Component component) =>
        disposable.UntilDisabled(component);

    /// <summary>
    /// Enumerates the buttons once, here; disposing the result detaches the handler from all of
    /// them.
    /// </summary>
    public static IDisposable SubscribeClicks(this IEnumerable<Button> buttons, Action<Unit> handler) =>
        new CompositeDisposable(buttons.Select(button => button.OnClick.Subscribe(handler)));
}
