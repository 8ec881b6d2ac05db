/*
 * Holds doomed objects and components until Bury, which takes them in the order they were marked.
 */
namespace Skirmish.Engine.Scenes;

/// <summary>Objects and components to destroy at the end of the frame, in request order.</summary>
internal sealed class Graveyard
{
    private readonly Queue<object> pending = new();

    /// <summary>
    /// The flag is set before the parent hears of the change, so it can already tell the doomed
    /// child apart.
    /// </summary>
    public void Mark(SceneObject sceneObject)
    {
        if (sceneObject.IsDoomed || sceneObject.IsDestroyed) return;
        sceneObject.IsDoomed = true;
        sceneObject.Parent?.Transform.ChildrenChanged();
        pending.Enqueue(sceneObject);
    }

    public void Mark(Component component)
    {
        if (!pending.Contains(component)) pending.Enqueue(component);
    }

    /// <summary>
    /// Whatever is marked during the loop is buried in it too.
    /// </summary>
    public void Bury()
    {
        while (pending.TryDequeue(out var next))
        {
            if (next is SceneObject sceneObject) sceneObject.DestroyNow();
            else if (next is Component { HasObject: true } component) component.Object.Remove(component);
            else ((Component)next).BeDestroyed();
        }
    }
}
