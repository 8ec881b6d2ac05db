/*
 * Builds a looping tick sequence in the constructor and advances it in each update. The phases do
 * not move the hand themselves: they set its alpha and sprite and store its place, which OnUpdate
 * then projects to the screen.
 */
using Skirmish.Framework.Ticking;

namespace Skirmish.Battle.Tutorial;

/// <summary>Loops a hand through world points: fade in, press, move, release, fade out. It follows the camera.</summary>
internal sealed class SwipeHandAnimation : Component
{
    private const float PauseSeconds = 0.3f;

    private readonly LoopTickSequence sequence = new();
    private readonly TutorialHandView hand;
    private readonly Camera camera;
    /// <summary>
    /// Kept as world points and a fraction, not as pixels, so that the hand stays on the buildings
    /// when the camera moves between ticks.
    /// </summary>
    private (Vector3 Start, Vector3 End, float Fraction) place;

    public SwipeHandAnimation(TutorialHandView hand, Camera camera, Vector3[] points, float moveSeconds, float fadeSeconds)
    {
        this.hand = hand;
        this.camera = camera;
        place = (points[0], points[0], 0);
        // Transparent from the start, so the hand is not visible before its first fade in.
        hand.Image.Color = hand.Image.Color.WithAlpha(0);
        sequence.Append(new OneTickCommand(() => hand.ChangeState(TutorialHandViewStateType.Simple)));
        Append(fadeSeconds, pause: 0, fraction => Place(points[0], points[0], 0, alpha: fraction));
        Append(seconds: 0, PauseSeconds, _ => hand.ChangeState(TutorialHandViewStateType.Tap));
        // Points A, B, C give the moves A to B and B to C. Each takes the full moveSeconds,
        // whatever its length.
        foreach (var (start, end) in points.Zip(points.Skip(1)))
            Append(moveSeconds, pause: 0, fraction => Place(start, end, fraction, alpha: 1));
        sequence.Append(new OneTickCommand(() => hand.ChangeState(TutorialHandViewStateType.Simple)));
        Append(fadeSeconds, PauseSeconds, fraction => Place(points[^1], points[^1], 0, alpha: 1 - fraction));

        void Place(Vector3 start, Vector3 end, float fraction, float alpha)
        {
            place = (start, end, fraction);
            hand.Image.Color = hand.Image.Color.WithAlpha(alpha);
        }
    }

    // The camera also moves while the battle is paused.
    protected override void OnUpdate()
    {
        sequence.Tick(GameTime.Delta);
        var (start, end) = (camera.WorldToScreen(place.Start).AsVector2(), camera.WorldToScreen(place.End).AsVector2());
        hand.PointAt(Vector2.Lerp(start, end, place.Fraction));
    }

    /// <summary>
    /// A phase of zero seconds counts as complete: a fade time of 0 gives alpha 1 at the fade in
    /// and 0 at the fade out.
    /// </summary>
    private void Append(float seconds, float pause, Action<float> apply) =>
        sequence.Append(new TickProgress(progress => apply(seconds > 0 ? Math.Clamp(progress, 0, 1) : 1), seconds, pause));
}
