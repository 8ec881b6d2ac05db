using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// A number that the player drags along its rectangle.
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

    /// Only whole numbers.
    public bool IsWhole { get; set; }

    /// Reaches from the left edge to the value.
    public Control? Fill { get; set; }

    /// Stands at the value.
    public Control? Handle { get; set; }

    /// The value's place between the least and the most, 0 to 1.
    public float Part => Most > Least ? (Value - Least) / (Most - Least) : 0;

    public override void Pressed(Finger finger)
    {
        base.Pressed(finger);
        Follow(finger);
    }

    // Whoever moves up or down wants to scroll the page around it.
    bool IDragged.TakesDrag(Finger finger) =>
        Math.Abs(finger.Position.X - finger.Start.X) >= Math.Abs(finger.Position.Y - finger.Start.Y);

    void IDragged.Dragged(Finger finger) => Follow(finger);

    protected override float Allowed(float value) => Math.Clamp(IsWhole ? MathF.Round(value) : value, Least, Math.Max(Least, Most));

    protected override void Show()
    {
        if (Fill != null) Fill.Transform.AnchorMax = Fill.Transform.AnchorMax with { X = Part };
        if (Handle == null) return;
        Handle.Transform.AnchorMin = Handle.Transform.AnchorMin with { X = Part };
        Handle.Transform.AnchorMax = Handle.Transform.AnchorMax with { X = Part };
    }

    private void Follow(Finger finger)
    {
        if (!IsUsable) return;
        var rect = Transform.Rect;
        Value = Least + (Transform.FromScreen(finger.Position).X - rect.Left) / Math.Max(rect.Width, 1) * (Most - Least);
    }
}
