using Skirmish.Framework.SceneObjects;

namespace Skirmish.Framework.Container;

/// <summary>
/// The game's root DI scope. Survives scene loads. Its container is built on first use, which is after the splash screen is drawn.
/// </summary>
public sealed class ScopeRoot : ContainerScope
{
    protected override void OnCreated()
    {
        Object.KeepAcrossSceneLoads();
        // Services are disposed before the scene objects that they refer to.
        Host.Current.Closing += Object.DestroyNow;
    }
}
