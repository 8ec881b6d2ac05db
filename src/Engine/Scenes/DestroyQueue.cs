/*
 * Collects destroy requests and carries them out in Flush, marking objects at once so that
 * repeated requests are dropped.
 */
namespace Skirmish.Engine.Scenes;

/// <summary>Objects and components to destroy at the end of the frame, in request order.</summary>
internal sealed class DestroyQueue
{
    private readonly Queue<object> pending = new();

    public void Enqueue(SceneObject sceneObject)
    {
        if (sceneObject.IsPendingDestroy || sceneObject.IsDestroyed) return;
        sceneObject.IsPendingDestroy = true;
        sceneObject.Parent?.Transform.OnChildrenChanged();
        pending.Enqueue(sceneObject);
    }

    public void Enqueue(Component component)
    {
        if (!pending.Contains(component)) pending.Enqueue(component);
    }

    /// <summary>
    /// Runs until the queue is empty, so requests made by destroy callbacks are met in the same
    /// call. Components without an object are destroyed directly.
    /// </summary>
    public void Flush()
    {
        while (pending.TryDequeue(out var next))
        {
            if (next is SceneObject sceneObject) sceneObject.DestroyNow();
            else if (next is Component { IsAttached: true } component) component.Object.RemoveComponent(component);
            else ((Component)next).RunDestroy();
        }
    }
}
