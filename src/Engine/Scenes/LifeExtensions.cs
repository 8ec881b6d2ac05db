using System.Diagnostics.CodeAnalysis;
using System.Reactive.Disposables;

namespace Skirmish.Engine.Scenes;

public static class LifeExtensions
{
    /// <summary>
    /// False for null and for destroyed components. After <c>Destroy</c> it stays true until the end of the frame.
    /// </summary>
    public static bool IsAlive([NotNullWhen(true)] this Component? component) =>
        component is { LifeStage: not Component.Stage.Destroyed };

    public static bool IsAlive([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDestroyed: false };

    public static T UntilDisabled<T>(this T subscription, Component component) where T : IDisposable
    {
        component.KeepUntilDisabled(subscription);
        return subscription;
    }

    public static T UntilDestroyed<T>(this T subscription, Component component) where T : IDisposable
    {
        component.KeepUntilDestroyed(subscription);
        return subscription;
    }

    /// <summary>Completes the subject when the component is destroyed, so that a wait for its next value ends.</summary>
    public static void CompleteOnDestroy<T>(this IObserver<T> subject, Component component) =>
        component.KeepUntilDestroyed(Disposable.Create(subject, static subject => subject.OnCompleted()));
}
