using Skirmish.Framework.SceneObjects;

namespace Skirmish.Framework.Tools;

/// <summary>A developer overlay that draws with <see cref="Gui.Current"/> every frame.</summary>
public interface IGuiDrawer
{
    void Render();
}

/// <summary>Runs the immediate-mode pass once a frame, also without a window. Survives scene loads.</summary>
public sealed class GuiRendererBehaviour : Component
{
    private readonly List<IGuiDrawer> drawers = [];
    private Gui? gui;

    public void AddRenderer(IGuiDrawer drawer) => drawers.Add(drawer);

    protected override void OnCreated() => Object.KeepAcrossSceneLoads();

    protected override void OnLateUpdate() => (gui ??= new Gui(Object)).RunPass(drawers);
}
