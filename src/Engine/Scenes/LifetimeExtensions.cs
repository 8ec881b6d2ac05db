using System.Diagnostics.CodeAnalysis;
using System.Reactive.Disposables;

namespace Skirmish.Engine.Scenes;

public static class LifetimeExtensions
{
    /// <summary>
    /// False for null and for destroyed components. After <c>Destroy</c> it stays true until the end of the frame.
    /// </summary>
    public static bool IsAlive([NotNullWhen(true)] this Component? component) =>
        component is { LifeCycle: not Component.LifeCycleState.Destroyed };

    public static bool IsAlive([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDestroyed: false };

    public static T UntilDisabled<T>(this T subscription, Component component) where T : IDisposable
    {
        component.DisposeOnDisable(subscription);
        return subscription;
    }

    public static T UntilDestroyed<T>(this T subscription, Component component) where T : IDisposable
    {
        component.DisposeOnDestroy(subscription);
        return subscription;
    }

    /// <summary>Completes the subject when the component is destroyed, so that a wait for its next value ends.</summary>
    public static void CompleteOnDestroy<T>(this IObserver<T> subject, Component component) =>
        component.DisposeOnDestroy(Disposable.Create(subject, static subject => subject.OnCompleted()));
}
