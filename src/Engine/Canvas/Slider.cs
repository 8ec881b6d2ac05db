using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// <summary>A horizontal slider.</summary>
public sealed class Slider : ValueControl<float>, IDragged
{
    public Slider() : base(0) => Sinks = false;

    public float Least
    {
        get;
        set
        {
            field = value;
            Value = Value;
        }
    }

    public float Most
    {
        get;
        set
        {
            field = value;
            Value = Value;
        }
    } = 1;

    /// <summary>Rounds the value to an integer.</summary>
    public bool IsWhole { get; set; }

    /// <summary>Stretched from the left edge to the value.</summary>
    public Control? Fill { get; set; }

    /// <summary>Anchored at the value.</summary>
    public Control? Handle { get; set; }

    /// <summary>The value mapped to the range 0 to 1.</summary>
    public float Part => Most > Least ? (Value - Least) / (Most - Least) : 0;

    public override void Pressed(Finger finger)
    {
        base.Pressed(finger);
        SetValueFromPointer(finger);
    }

    // Vertical drags are left to an enclosing scroll view.
    bool IDragged.TakesDrag(Finger finger) =>
        Math.Abs(finger.Position.X - finger.Start.X) >= Math.Abs(finger.Position.Y - finger.Start.Y);

    void IDragged.Dragged(Finger finger) => SetValueFromPointer(finger);

    protected override float Allowed(float value) =>
        Math.Clamp(IsWhole ? MathF.Round(value) : value, Least, Math.Max(Least, Most));

    protected override void Show()
    {
        if (Fill != null) Fill.Transform.AnchorMax = Fill.Transform.AnchorMax with { X = Part };
        if (Handle == null) return;
        Handle.Transform.AnchorMin = Handle.Transform.AnchorMin with { X = Part };
        Handle.Transform.AnchorMax = Handle.Transform.AnchorMax with { X = Part };
    }

    private void SetValueFromPointer(Finger finger)
    {
        if (!IsUsable) return;
        var rect = Transform.Rect;
        Value = Least + (Transform.FromScreen(finger.Position).X - rect.Left) / Math.Max(rect.Width, 1) * (Most - Least);
    }
}
