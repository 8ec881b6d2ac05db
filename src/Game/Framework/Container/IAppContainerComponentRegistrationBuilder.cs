namespace Skirmish.Framework.Container;

/// <summary>Configures the parent and lifetime of a registered component's scene object.</summary>
public interface IAppContainerComponentRegistrationBuilder : IAppContainerRegistrationBuilder
{
    IAppContainerComponentRegistrationBuilder UnderTransform(SceneObject? parent) => UnderTransform(() => parent);
    IAppContainerComponentRegistrationBuilder UnderTransform(Func<SceneObject?> parentFinder);
    IAppContainerComponentRegistrationBuilder KeepAcrossSceneLoads();
}
