namespace Skirmish.Framework.Container;

/// Makes screens from their templates.
public interface ILayoutFactory
{
    T CreateScreen<T>(T screen, SceneObject? parent) where T : Component;
}
