using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Animation;

/// <summary>
/// Stores an object's resting position and scale while preset tweens offset them, so that overlapping or interrupted tweens cause
/// no drift.
/// </summary>
internal sealed class Home : Component
{
    private Vector3 restPosition, appliedPosition, restScale, appliedScale;

    private Vector3 Position
    {
        get => Transform is RectTransform rect ? new Vector3(rect.AnchoredPosition, 0) : Transform.LocalPosition;
        set
        {
            if (Transform is RectTransform rect) rect.AnchoredPosition = new Vector2(value.X, value.Y);
            else Transform.LocalPosition = value;
        }
    }

    public static Home Of(Transform transform) => transform.Object.Get<Home>() ?? transform.Object.Add(new Home());

    /// <summary>Places the object at an offset from its resting position.</summary>
    public void Shift(Vector3 offset)
    {
        // If other code has moved the object since the last call, that is the new resting position.
        if (Position != appliedPosition) restPosition = Position;
        Position = restPosition + offset;
        appliedPosition = Position;
    }

    /// <summary>Sets the scale to a multiple of the resting scale.</summary>
    public void Swell(float factor)
    {
        if (Transform.LocalScale != appliedScale) restScale = Transform.LocalScale;
        Transform.LocalScale = appliedScale = restScale * factor;
    }
}
