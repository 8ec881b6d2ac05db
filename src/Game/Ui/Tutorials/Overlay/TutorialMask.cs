namespace Skirmish.Ui.Tutorials.Overlay;

/// <summary>The hole in a tutorial's overlay, with the frame around it.</summary>
public sealed class TutorialMask : Control
{
    /// <summary>The space between the target and the frame, and between the frame and the window's edge.</summary>
    private const float Margin = 10, FrameMargin = 8;

    /// <summary>Whether the hole is open while the tutorial points at something.</summary>
    public bool IsShown { get; set; }

    public void Place(Rect target, Rect window)
    {
        var area = target.Inflated(new Vector2(Margin)).Intersected(window.Inflated(new Vector2(-FrameMargin)));
        (Transform.AnchoredPosition, Transform.Size) = (area.Center, area.Size);
    }
}
