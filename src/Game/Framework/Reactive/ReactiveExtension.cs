using System.Reactive;
using System.Reactive.Disposables;

namespace Skirmish.Framework.Reactive;

public static class ReactiveExtension
{
    /// Ends the subscription when the component is disabled next, if nobody ended it before.
    public static IDisposable AddToDisable(this IDisposable disposable, Component component) =>
        disposable.UntilDisabled(component);

    /// One handler for the clicks of many buttons.
    public static IDisposable SubscribeClicks(this IEnumerable<Button> buttons, Action<Unit> handler) =>
        new CompositeDisposable(buttons.Select(button => button.Clicked.Subscribe(handler)));
}
