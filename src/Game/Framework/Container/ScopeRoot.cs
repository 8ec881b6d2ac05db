using Skirmish.Framework.SceneObjects;

namespace Skirmish.Framework.Container;

/// The scope of the whole game; it outlives the scene that it stands in.
public sealed class ScopeRoot : ContainerScope
{
    protected override void Created()
    {
        base.Created();
        Object.KeepAcrossSceneLoads();
        // Services are disposed before the scene objects that they refer to.
        Host.Current.Closing += Object.DestroyNow;
    }
}
