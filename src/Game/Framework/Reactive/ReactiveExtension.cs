namespace Skirmish.Framework.Reactive;

public static class ReactiveExtension
{
    /// Ends the subscription when the component is disabled next, if nobody ended it before.
    public static IDisposable AddToDisable(this IDisposable disposable, Component component) =>
        disposable.UntilDisabled(component);
}
