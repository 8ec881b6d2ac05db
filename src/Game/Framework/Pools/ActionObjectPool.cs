namespace Skirmish.Framework.Pools;

/// Has something done to each thing that goes out or comes back.
public sealed class ActionObjectPool<T>(
    T template, SceneObject? parent, int startPoolSize, Action<T>? onBeforeRentAction, Action<T>? onBeforeReturnAction)
    : UniversalObjectsPool<T>(template, parent, startPoolSize) where T : Component
{
    protected override void OnBeforeRent(T component) => onBeforeRentAction?.Invoke(component);
    protected override void OnBeforeReturn(T component) => onBeforeReturnAction?.Invoke(component);
}
