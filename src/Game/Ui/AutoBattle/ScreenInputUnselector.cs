/*
 * Turns pointer input on the field into changes of the squad. A press remembers the unit under the
 * finger, a drag passes it on to UnitDrag, and a release without a drag takes the unit off through
 * the select command; a right click takes it off at once. The subscriptions live from EnableInput,
 * which the constructor calls, to DisableInput, and the fields pressed and isDragging carry the
 * state between the finger's events.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reactive.Disposables;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Views;
using Skirmish.Engine.Input;
using Skirmish.Ui.AutoBattle.Squads;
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
        this.manager = manager;
        this.selectCommand = selectCommand;
        this.drag = drag;
        EnableInput();
    }

    private static Pointers Pointers => Host.Current.Pointers;

    public void EnableInput()
    {
        // Ends the earlier subscriptions and any drag first, so that a repeated call does not
        // handle each click twice.
        DisableInput();
        // The entries are disposed in this order, so the hover of each frame has stopped before
        // the last entry clears the marks and the cursor.
        compositeDisposable =
        [
            Pointers.Down.Where(finger => !finger.IsOverUi && Pointers.Fingers.Count == 1).Subscribe(Press),
            Pointers.Moved.Where(finger => finger == pressed?.Finger && finger.IsDrag).Subscribe(Move),
            Pointers.Up.Where(finger => finger == pressed?.Finger).Subscribe(Release),
            Pointers.RightClicked.Subscribe(pixels => UnselectUnitOnSpawnPoint(drag.FindPoint(pixels))),
            Frames.Every.Subscribe(_ => ShowHover(Pointers.IsOverWorld ? drag.FindPoint(Pointers.MousePosition) : null)),
            Disposable.Create(() => ShowHover(null)),
        ];
    }

    public void DisableInput()
    {
        compositeDisposable.Dispose();
        // The release will no longer be heard, so a drag in progress is broken off here and End is
        // not called for it.
        if (isDragging) drag.Dispose();
        pressed = null;
        isDragging = false;
    }

    /// <summary>In pixels; zero for a unit that is not on the field.</summary>
    public Vector2 GetUnitScreenPosition(string unitId) =>
        selectCommand.GetPointAtUnit(selectCommand.GetUnit(unitId)) is { } point
            ? manager.Camera.WorldToScreen(point.Transform.Position).AsVector2() : Vector2.Zero;

    /// <summary>Finds the player's spawn point under a pixel.</summary>
    public bool TryGetSpawnPoint(Vector2 screenPosition, [NotNullWhen(true)] out SpawnPointBehaviour? point) =>
        (point = drag.FindPoint(screenPosition)) != null;

    /// <summary>Takes the unit on the point off the field, if there is one.</summary>
    public void UnselectUnitOnSpawnPoint(SpawnPointBehaviour? point)
    {
        // Execute toggles a unit, so it is called only for one that stands on the point. Null and
        // a free point do nothing.
        if (selectCommand.GetUnitAtPoint(point) is { } unit) selectCommand.Execute(unit.Id);
    }

    public void Dispose() => DisableInput();

    private void Press(Finger finger)
    {
        // Without a unit here, pressed stays null, and the filters drop the later moves and the
        // release of this finger.
        if (selectCommand.GetUnitAtPoint(drag.FindPoint(finger.Position)) is { } unit) pressed = (finger, unit.Id);
    }

    private void Move(Finger finger)
    {
        if (!isDragging) drag.Begin(pressed!.Value.Id);
        isDragging = true;
        drag.Move(finger.Position);
    }

    private void Release(Finger finger)
    {
        // The unit may have left the field while the finger was down, for example by a right
        // click. Execute would then place it again, hence the check.
        if (isDragging) drag.End(finger);
        else if (!finger.IsCancelled && selectCommand.IsSelected(pressed!.Value.Id)) selectCommand.Execute(pressed.Value.Id);
        pressed = null;
        isDragging = false;
    }

    private void ShowHover(SpawnPointBehaviour? hovered)
    {
        // A null point finds no unit, so the same code clears the marks and brings the arrow back.
        var unit = selectCommand.GetUnitAtPoint(hovered);
        foreach (var point in manager.SpawnPoints[0].Points) point.IsHovered = unit != null && point == hovered;
        foreach (var placed in manager.EcsManager.Units) placed.GetView().IsHovered = placed == unit;
        Pointers.WorldCursor = unit != null ? CursorShape.Hand : CursorShape.Arrow;
    }
}
