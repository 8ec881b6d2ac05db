using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Also colours the marker at the end of the path.</summary>
public sealed class UnitOwnerRendererWithPoint : UnitOwnerRenderer
{
    public WorldImage point = null!;

    public override void Render(Owner owner)
    {
        base.Render(owner);
        point.Color = viewData.Data[owner].PathColor;
    }
}
