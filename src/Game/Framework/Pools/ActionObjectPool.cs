/*
 * Replaces the hooks of UniversalObjectsPool with optional callbacks. The base constructor rents
 * and returns the starting instances, so both callbacks already run for those during construction.
 */
namespace Skirmish.Framework.Pools;

/// <summary>A pool that invokes callbacks on rent and return.</summary>
public sealed class ActionObjectPool<T>(
    T template, SceneObject? parent, int startPoolSize, Action<T>? onBeforeRentAction, Action<T>? onBeforeReturnAction)
    : UniversalObjectsPool<T>(template, parent, startPoolSize) where T : Component
{
    /// <summary>
    /// The base method is not called, so values given to SetTransform are not applied to the
    /// instance.
    /// </summary>
    protected override void OnBeforeRent(T component) => onBeforeRentAction?.Invoke(component);
    protected override void OnBeforeReturn(T component) => onBeforeReturnAction?.Invoke(component);
}
