namespace Skirmish.Ui.Screens.Widgets;

/// <summary>
/// Reveals the children of <see cref="Parent"/> one after another, from alternating sides. Each child needs a
/// <see cref="ControlGroup"/> and a first child, which is the part that moves.
/// </summary>
public sealed class ElementsClip(double seconds) : Tween
{
    public required SceneObject? Parent { get; init; }

    /// <summary>How much consecutive children overlap in time, from 0 to 1.</summary>
    public float OverlayValue { get; init; }

    public Vector3 PositionOffset { get; init; }
    public Curve PositionCurve { get; init; } = new();
    public Curve ScaleCurve { get; init; } = new();

    public override double Duration => seconds;

    protected override void Apply(double progress)
    {
        if (Parent == null) return;
        var count = Parent.Children.Count;
        var overlap = OverlayValue * seconds / count;
        var length = (seconds - overlap * (count - 1)) / count;
        for (var i = 0; i < count; i++)
        {
            var start = i * length - (i > 0 ? overlap : 0);
            var reveal = progress <= 0 ? 0 : (float)Math.Clamp((progress * seconds - start) / length, 0, 1);
            var child = Parent.Children[i];
            child.GetComponent<ControlGroup>()!.Alpha = reveal;
            var moved = child.Children[0].Transform;
            moved.LocalScale = new Vector3(ScaleCurve.Evaluate(reveal));
            moved.LocalPosition =
                Vector3.Lerp(i % 2 == 0 ? -PositionOffset : PositionOffset, Vector3.One, PositionCurve.Evaluate(reveal));
        }
    }
}
