namespace Skirmish.Engine.Scenes;

/// What is to be destroyed when the frame ends, in the order of asking.
internal sealed class Graveyard
{
    private readonly Queue<object> doomed = new();

    public void Mark(SceneObject sceneObject)
    {
        if (sceneObject.IsDoomed || sceneObject.IsDestroyed) return;
        sceneObject.IsDoomed = true;
        sceneObject.Parent?.Transform.ChildrenChanged();
        doomed.Enqueue(sceneObject);
    }

    public void Mark(Component component)
    {
        if (!doomed.Contains(component)) doomed.Enqueue(component);
    }

    public void Bury()
    {
        while (doomed.TryDequeue(out var next))
        {
            if (next is SceneObject sceneObject) sceneObject.DestroyNow();
            else if (next is Component { HasObject: true } component) component.Object.Remove(component);
            else ((Component)next).BeDestroyed();
        }
    }
}
