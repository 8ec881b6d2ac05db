namespace Skirmish.Framework.Container;

/// <summary>Instantiates screens from templates and injects their services.</summary>
public interface ILayoutFactory
{
    T CreateScreen<T>(T screen, SceneObject? parent) where T : Component;
}
