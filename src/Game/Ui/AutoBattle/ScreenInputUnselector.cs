using System.Diagnostics.CodeAnalysis;
using System.Reactive.Disposables;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Squads;
using Skirmish.Engine.Input;
using Skirmish.Ui.AutoBattle.Units;

namespace Skirmish.Ui.AutoBattle;

/// <summary>Lets the player drag the own units on the field, and take them back with a click of either button.</summary>
public sealed class ScreenInputUnselector : IDisposable
{
    private readonly AutoBattlerManager manager;
    private readonly SelectUnitCommand selectCommand;
    private readonly UnitDrag drag;
    private CompositeDisposable compositeDisposable = [];

    /// <summary>The finger on a unit, and the unit's id.</summary>
    private (Finger Finger, string Id)? pressed;

    private bool isDragging;

    public ScreenInputUnselector(AutoBattlerManager manager, SelectUnitCommand selectCommand, UnitDrag drag)
    {
        (this.manager, this.selectCommand, this.drag) = (manager, selectCommand, drag);
        EnableInput();
    }

    private static Pointers Pointers => Host.Current.Pointers;

    private IReadOnlyList<SpawnPointBehaviour> Points => manager.SpawnPoints[0].Points;

    public void EnableInput()
    {
        DisableInput();
        compositeDisposable =
        [
            Pointers.Down.Where(finger => !finger.IsOverUi && Pointers.Fingers.Count == 1).Subscribe(Press),
            Pointers.Moved.Where(finger => finger == pressed?.Finger && finger.IsDrag).Subscribe(Move),
            Pointers.Up.Where(finger => finger == pressed?.Finger).Subscribe(Release),
            Pointers.RightClicked.Subscribe(pixels => TakeBack(drag.FindPlace(pixels))),
            Frames.Every.Subscribe(_ => ShowHover(Pointers.IsOverWorld ? drag.FindPlace(Pointers.MousePosition) : -1)),
            Disposable.Create(() => ShowHover(-1)),
        ];
    }

    public void DisableInput()
    {
        compositeDisposable.Dispose();
        if (isDragging) drag.Dispose();
        (pressed, isDragging) = (null, false);
    }

    /// <summary>In pixels; zero for a unit that is not on the field.</summary>
    public Vector2 GetUnitScreenPosition(string unitId)
    {
        var place = selectCommand.GetPointAtUnit(unitId);
        return place < 0 ? Vector2.Zero : manager.Camera.WorldToScreen(Points[place].Transform.Position).AsVector2();
    }

    /// <summary>Finds the player's place under a pixel.</summary>
    public bool TryGetSpawnPoint(Vector2 screenPosition, [NotNullWhen(true)] out SpawnPointBehaviour? point)
    {
        var place = drag.FindPlace(screenPosition);
        point = place < 0 ? null : Points[place];
        return point != null;
    }

    public void UnselectUnitOnSpawnPoint(SpawnPointBehaviour point) => TakeBack(Points.ToList().IndexOf(point));

    public void Dispose() => DisableInput();

    private void Press(Finger finger)
    {
        if (selectCommand.GetUnitAtPoint(drag.FindPlace(finger.Position)) is { } unit) pressed = (finger, unit.Id);
    }

    private void Move(Finger finger)
    {
        if (!isDragging) drag.Begin(pressed!.Value.Id);
        isDragging = true;
        drag.Move(finger.Position);
    }

    private void Release(Finger finger)
    {
        if (isDragging) drag.End(finger);
        else if (!finger.IsCancelled) TakeBack(selectCommand.GetPointAtUnit(pressed!.Value.Id));
        (pressed, isDragging) = (null, false);
    }

    private void TakeBack(int place)
    {
        if (selectCommand.GetUnitAtPoint(place) is { } unit) selectCommand.Execute(unit.Id);
    }

    private void ShowHover(int place)
    {
        var unit = selectCommand.GetUnitAtPoint(place);
        foreach (var (i, point) in Points.Index()) point.IsHovered = unit != null && i == place;
        manager.views.UnitsContainer.Hover(unit);
        Pointers.WorldCursor = unit != null ? CursorShape.Hand : CursorShape.Arrow;
    }
}
