/*
 * Looks up the owner's colour set and copies it to whichever views the unit has. The label
 * graphics and the path line are optional, but the mesh array must be assigned, even if empty.
 */
using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Applies the owner's colours to a unit's power label, meshes and path line.</summary>
public class UnitOwnerRenderer : Component
{
    public UnitViewsData viewData = Host.Current.Assets.Get<UnitViewsData>("Settings/UnitViewsData.asset");
    public Graphic? backgroundPowerSprite, foregroundPowerSprite;
    public Model[] meshes = null!;
    public WorldLine? pathLine;

    public virtual void Render(Owner owner)
    {
        // An owner without an entry makes this lookup throw before any colour has changed.
        var view = viewData.Data[owner];
        backgroundPowerSprite?.Color = view.PowerBackgroundColor;
        foregroundPowerSprite?.Color = view.PowerForegroundColor;
        foreach (var mesh in meshes) mesh.Tint = view.Material;
        pathLine?.Colors = view.PathGradient;
    }
}
