using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Views;
using Skirmish.Engine.Input;
using Skirmish.Ui.AutoBattle.Squads;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>
/// Carries a unit of the player from its card or its place to a place. Dropped on the cards, it is taken off the field.
/// </summary>
/// <param name="cards">The area of the cards.</param>
/// <param name="picture">Shows the unit over the cards, which cover the field.</param>
public sealed class UnitDrag(
    AutoBattlerManager manager, SelectUnitCommand squad, IUnitsViewServiceFacade units, Control cards, Image picture)
    : IDisposable
{
    private const int PlayerGroup = 0;

    /// <summary>In world units.</summary>
    private const float PlaceRadius = 2, BodyHeight = 0.8f, LiftHeight = 0.6f;

    private string? id;

    /// <summary>Null while the unit has been dragged off its card and has not reached the field yet.</summary>
    private VehicleView? view;

    private SpawnPointBehaviour[] Points => manager.SpawnPoints[PlayerGroup].Points;

    public void Begin(string unitId)
    {
        Dispose();
        id = unitId;
        if (squad.GetUnit(unitId) is { } placed) view = placed.GetView();
        picture.Sprite = units.GetUnit(unitId)!.Icon;
    }

    public void Move(Vector2 pixels)
    {
        if (id == null) return;
        var isOverCards = cards.Transform.ContainsScreenPoint(pixels);
        picture.Object.SetActive(isOverCards);
        var page = (RectTransform)picture.Transform.Parent!;
        if (isOverCards) picture.Transform.LocalPosition = new Vector3(page.FromScreen(pixels), 0);
        else view ??= manager.EcsManager.unitsContainer!.Load(units.GetUnit(id)!.UnitData.Value, PlayerGroup);
        if (view != null)
        {
            view.Object.SetActive(!isOverCards);
            // The pointer holds the middle of the vehicle.
            view.DragPosition = manager.Camera.ScreenPointToRay(pixels).GetPointAtHeight(BodyHeight + LiftHeight)
                - new Vector3(0, BodyHeight, 0);
        }
        MarkTarget(isOverCards ? null : FindPoint(pixels));
    }

    /// <summary>Drops the unit where the finger was released.</summary>
    public void End(Finger finger)
    {
        if (id is not { } dropped) return;
        Dispose();
        if (finger.IsCancelled) return;
        var (from, to) = (squad.GetPointAtUnit(squad.GetUnit(dropped)), FindPoint(finger.Position));
        if (cards.Transform.ContainsScreenPoint(finger.Position))
        {
            if (from != null) squad.Execute(dropped);
        }
        else if (to == null || to == from) return;
        else if (from != null) squad.Swap(from, to);
        else
        {
            if (squad.GetUnitAtPoint(to) is { } replaced) squad.Execute(replaced.Id);
            squad.ForceExecute(dropped, Array.IndexOf(Points, to));
        }
    }

    /// <summary>Returns the player's spawn point under a pixel, or null.</summary>
    public SpawnPointBehaviour? FindPoint(Vector2 pixels)
    {
        // A click on a vehicle is behind its place on the ground.
        var point = manager.Camera.ScreenPointToRay(pixels).GetPointAtHeight(BodyHeight) with { Y = 0 };
        var nearest = Points.MinBy(DistanceTo)!;
        return DistanceTo(nearest) < PlaceRadius ? nearest : null;

        float DistanceTo(SpawnPointBehaviour candidate) => Vector3.Distance(candidate.Transform.Position, point);
    }

    /// <summary>Puts the unit back where it was.</summary>
    public void Dispose()
    {
        if (id == null) return;
        id = null;
        picture.Object.SetActive(false);
        MarkTarget(null);
        if (view == null) return;
        view.DragPosition = null;
        view.Object.SetActive(true);
        if (view.Unit == null) view.Object.Destroy();
        view = null;
    }

    private void MarkTarget(SpawnPointBehaviour? target)
    {
        foreach (var point in Points) point.IsDropTarget = point == target;
    }
}
