/*
 * Turns the try-pattern into one nullable result: null once the target is gone.
 */
namespace Skirmish.Framework.Collections;

public static class WeakReferenceExtension
{
    public static T? Get<T>(this WeakReference<T> reference) where T : class =>
        reference.TryGetTarget(out var target) ? target : null;
}
