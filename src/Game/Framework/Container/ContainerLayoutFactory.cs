/*
 * Creates screens through the container's resolver, using the given screen as the template.
 */
namespace Skirmish.Framework.Container;

public sealed class ContainerLayoutFactory(IAppResolver resolver) : ILayoutFactory
{
    public T CreateScreen<T>(T screen, SceneObject? parent) where T : Component => resolver.Instantiate(screen, parent);
}
