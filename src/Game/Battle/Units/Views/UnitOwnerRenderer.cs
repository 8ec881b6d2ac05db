using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// Paints a unit in its owner's colours: whatever it has of number, meshes, and the line and point that show its way.
public sealed class UnitOwnerRenderer : Component
{
    public UnitViewsData viewData = Host.Current.Assets.Get<UnitViewsData>("Settings/UnitViewsData.asset");
    public Graphic? backgroundPowerSprite, foregroundPowerSprite;
    public Model[] meshes = null!;
    public WorldLine? pathLine;
    public WorldImage? point;

    public void Render(Owner owner)
    {
        var view = viewData.Data[owner];
        backgroundPowerSprite?.Color = view.PowerBackgroundColor;
        foregroundPowerSprite?.Color = view.PowerForegroundColor;
        foreach (var mesh in meshes) mesh.Tint = view.Material;
        pathLine?.Colors = view.PathColor;
        point?.Color = view.PathColor;
    }
}
