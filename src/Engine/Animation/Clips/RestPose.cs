using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Animation.Clips;

/// <summary>
/// Stores an object's resting position and scale while preset tweens offset them, so that overlapping or interrupted tweens cause
/// no drift.
/// </summary>
internal sealed class RestPose : Component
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

    public static RestPose GetOrAdd(Transform transform) =>
        transform.Object.GetComponent<RestPose>() ?? transform.Object.AddComponent(new RestPose());

    /// <summary>Places the object at an offset from its resting position.</summary>
    public void SetOffset(Vector3 offset)
    {
        // If other code has moved the object since the last call, that is the new resting position.
        if (Position != appliedPosition) restPosition = Position;
        Position = restPosition + offset;
        appliedPosition = Position;
    }

    /// <summary>Sets the scale to a multiple of the resting scale.</summary>
    public void SetScaleFactor(float factor)
    {
        if (Transform.LocalScale != appliedScale) restScale = Transform.LocalScale;
        Transform.LocalScale = appliedScale = restScale * factor;
    }
}
