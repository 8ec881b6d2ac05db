using Skirmish.Framework.SceneObjects;

namespace Skirmish.Framework.Tools;

/// Shows something of the developers' own, anew each frame.
public interface IGuiDrawer
{
    void Render();
}

/// Has all drawers drawn, for the whole run.
public sealed class GuiRendererBehaviour : Component
{
    private readonly List<IGuiDrawer> drawers = [];

    public void AddRenderer(IGuiDrawer drawer) => drawers.Add(drawer);

    protected override void Created() => Object.KeepAcrossSceneLoads();

    protected override void Late()
    {
        for (var i = 0; i < drawers.Count; i++) drawers[i].Render();
    }
}
