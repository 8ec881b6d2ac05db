namespace Skirmish.Framework.Container;

/// Says where a new component's object goes.
public interface IAppContainerComponentRegistrationBuilder : IAppContainerRegistrationBuilder
{
    IAppContainerComponentRegistrationBuilder UnderTransform(SceneObject? parent) => UnderTransform(() => parent);
    IAppContainerComponentRegistrationBuilder UnderTransform(Func<SceneObject?> parentFinder);
    IAppContainerComponentRegistrationBuilder KeepAcrossSceneLoads();
}
