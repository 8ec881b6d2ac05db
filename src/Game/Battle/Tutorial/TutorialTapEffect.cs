namespace Skirmish.Battle.Tutorial;

/// <summary>A ring that expands and fades where the hand taps.</summary>
public sealed class TutorialTapEffect : Control
{
    public Image ring = null!;
    public float seconds, endScale;

    public void Play() => Tween.To(0f, 1f, seconds, progress =>
    {
        ring.Transform.LocalScale = new Vector3(float.Lerp(1, endScale, progress));
        ring.Color = ring.Color.WithAlpha(1 - progress);
    }).InRealTime().WithTarget(ring);
}
