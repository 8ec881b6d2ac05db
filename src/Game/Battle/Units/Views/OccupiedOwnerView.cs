/*
 * Looks up the owner's entry in the settings asset and copies its power colours to the sprites and
 * its material to the meshes.
 */
using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Applies the owner's colours to a building.</summary>
public sealed class OccupiedOwnerView : Component
{
    public BuildingViewsData viewsData = Host.Current.Assets.Get<BuildingViewsData>("Settings/BuildingViewsData.asset");
    /// <summary>
    /// These may stay empty, but the meshes must be assigned before Render.
    /// </summary>
    public Graphic[] backgroundSprites = [], foregroundSprites = [];
    public Model[] meshes = null!;

    public void Render(Owner owner)
    {
        var view = viewsData.Data[owner];
        foreach (var sprite in backgroundSprites) sprite.Color = view.PowerBackgroundColor;
        foreach (var sprite in foregroundSprites) sprite.Color = view.PowerForegroundColor;
        foreach (var mesh in meshes) mesh.Tint = view.Material;
    }
}
