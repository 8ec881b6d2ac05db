/*
 * Draws the tutorial hand, with one sprite for each state, at a given screen position.
 */
namespace Skirmish.Battle.Tutorial;

public enum TutorialHandViewStateType { Simple, Tap }

/// <summary>The pointing hand. Its position is the fingertip.</summary>
public sealed class TutorialHandView : Control
{
    public Image image = null!;
    public Dictionary<TutorialHandViewStateType, Sprite> spriteByType = [];

    public Image Image => image;

    /// <summary>
    /// A state that has no entry, or whose entry is null, throws instead of leaving the old sprite.
    /// </summary>
    public void ChangeState(TutorialHandViewStateType state) => image.Sprite = spriteByType.GetValueOrDefault(state)
        ?? throw new InvalidOperationException($"Can't find tutorial hand sprite with type {state}");

    /// <summary>
    /// LocalPosition is relative to the parent, so the pixels are converted in the parent's space.
    /// The hand needs a parent with a RectTransform.
    /// </summary>
    public void PointAt(Vector2 pixels) =>
        Transform.LocalPosition = new Vector3(((RectTransform)Object.Parent!.Transform).FromScreen(pixels), 0);
}
