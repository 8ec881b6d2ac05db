/*
 * Turns presses, horizontal drags and the left and right arrow keys into a number between two
 * limits. Input handlers only compute a candidate and assign it to Value; Coerce rounds and clamps
 * it, and UpdateVisuals positions the fill and handle through their anchors.
 */
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>A horizontal slider.</summary>
public sealed class Slider : ValueControl<float>, IDragHandler
{
    private const float StepsPerRange = 20;

    public Slider() : base(0) => HasPressAnimation = false;

    public float MinValue
    {
        get;
        set
        {
            field = value;
            // Passes the current value through Coerce again, so that it fits the new limit.
            Value = Value;
        }
    }

    public float MaxValue
    {
        get;
        set
        {
            field = value;
            Value = Value;
        }
    } = 1;

    /// <summary>Rounds the value to an integer.</summary>
    public bool IsInteger { get; set; }

    /// <summary>Stretched from the left edge to the value.</summary>
    public Control? Fill { get; set; }

    /// <summary>Anchored at the value.</summary>
    public Control? Handle { get; set; }

    /// <summary>The value mapped to the range 0 to 1.</summary>
    public float NormalizedValue => MaxValue > MinValue ? (Value - MinValue) / (MaxValue - MinValue) : 0;

    public override void OnPress(Finger finger)
    {
        base.OnPress(finger);
        SetValueFromPointer(finger);
    }

    // Vertical drags are left to an enclosing scroll view.
    bool IDragHandler.AcceptsDrag(Finger finger) =>
        Math.Abs(finger.Position.X - finger.StartPosition.X) >= Math.Abs(finger.Position.Y - finger.StartPosition.Y);

    void IDragHandler.OnDrag(Finger finger) => SetValueFromPointer(finger);

    protected internal override bool HandleArrowKey(Vector2 direction)
    {
        if (direction.X == 0) return false;
        if (IsUsable) Value += direction.X * (IsInteger ? 1 : (MaxValue - MinValue) / StepsPerRange);
        // Consumed even at a limit or while unusable, so a horizontal arrow key does not move the
        // focus away.
        return true;
    }

    /// <summary>
    /// The upper bound is at least MinValue, because Math.Clamp throws if min exceeds max: with
    /// MinValue set to 5 while MaxValue is still 1, the result is 5.
    /// </summary>
    protected override float Coerce(float value) =>
        Math.Clamp(IsInteger ? MathF.Round(value) : value, MinValue, Math.Max(MinValue, MaxValue));

    protected override void UpdateVisuals()
    {
        if (Fill != null) Fill.Transform.AnchorMax = Fill.Transform.AnchorMax with { X = NormalizedValue };
        if (Handle == null) return;
        // Moving both anchors together keeps the handle's width.
        Handle.Transform.AnchorMin = Handle.Transform.AnchorMin with { X = NormalizedValue };
        Handle.Transform.AnchorMax = Handle.Transform.AnchorMax with { X = NormalizedValue };
    }

    private void SetValueFromPointer(Finger finger)
    {
        if (!IsUsable) return;
        var rect = Transform.Rect;
        // Falls outside 0 to 1 when a drag leaves the rectangle; Coerce then limits the value.
        var fraction = (Transform.FromScreen(finger.Position).X - rect.Left) / Math.Max(rect.Width, 1);
        Value = MinValue + fraction * (MaxValue - MinValue);
    }
}
