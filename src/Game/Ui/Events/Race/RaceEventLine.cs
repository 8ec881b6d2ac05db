/*
 * Shows one member's progress as a slider value from 0 at the start to 1 at the finish, with the
 * number beside it. Init supplies the timing and Setup the pictures; after that RefreshCopters
 * either jumps the slider or lets MoveCopter animate it. The running tween is the state that they
 * share, and CompleteMove ends it before a jump or when the line is disabled.
 */
namespace Skirmish.Ui.Events.Race;

/// <summary>The lane of one race member: portrait, name and a helicopter between start and finish.</summary>
public sealed class RaceEventLine : Control
{
    public const string MoveAnimtionKey = "IsMove", IdleAnimtionKey = "Idle";
    private const float Epsilon = 0.001f;

    public Control firstPlaceHolder = null!;
    public Slider slider = null!;
    public Image borderImage = null!, copterImage = null!, memberIcon = null!;
    public Label copterProgressText = null!, memberName = null!;
    public Animator copterAnimator = null!;
    public Color playerNameColor, botNameColor;

    private Tween? moveCopterTween;
    private Func<float, float> moveCopterEase = Ease.Linear;
    private float moveCopterTime, maxDelayBeforeMove;

    public RectTransform LineRectTransform => Transform;

    private static RandomSource Random => Host.Current.Random;

    public void Init(float moveTime, Func<float, float> ease, float maxDelay) =>
        (moveCopterTime, moveCopterEase, maxDelayBeforeMove) = (moveTime, ease, maxDelay);

    public void Setup(RaceMemberUiData data, Sprite border, bool isPlayer)
    {
        Refresh(data);
        (copterImage.Sprite, borderImage.Sprite) = (data.CopterSpite, border);
        TogglePlaceHolder(false);
        memberName.Color = isPlayer ? playerNameColor : botNameColor;
        copterImage.Object.SetActive(true);
    }

    public void Refresh(RaceMemberUiData data) => (memberIcon.Sprite, memberName.Text) = (data.Icon, data.Name);

    /// <summary>
    /// Progress beyond the finish is capped: 12 of 10 levels shows 10 and gives 10 / 10 = 1, while
    /// 3 of 10 gives 0.3. levelCountToFinish must be above zero.
    /// </summary>
    public void RefreshCopters(int levelCountToFinish, int progress, bool isAnimated)
    {
        progress = Math.Min(progress, levelCountToFinish);
        RefreshPlace(progress);
        var target = progress / (float)levelCountToFinish;
        if (isAnimated) MoveCopter(target);
        else
        {
            // A move still running would overwrite the value set below.
            CompleteMove();
            slider.Value = target;
        }
    }

    /// <summary>
    /// Shows the progress number, not the member's rank.
    /// </summary>
    public void RefreshPlace(int progress) => copterProgressText.Text = $"{progress}";

    /// <summary>Starts at a random time, so that the helicopters do not hover in step.</summary>
    public void StartCopterIdleAnimation() => copterAnimator.Play(IdleAnimtionKey, Random.Value);

    public void DisableCopter() => copterImage.Object.SetActive(false);

    public void TogglePlaceHolder(bool isShown) => firstPlaceHolder.Object.SetActive(isShown);

    protected override void OnDisabled() => CompleteMove();

    private void MoveCopter(float target)
    {
        var start = slider.Value;
        if (Math.Abs(target - start) < Epsilon) return;
        copterAnimator.SetParameter(MoveAnimtionKey, true);
        moveCopterTween?.Kill();
        // The clamp holds back an ease that overshoots: from 0.3 to 0.5, t = 1.1 would give 0.52
        // without it. The random delay keeps the helicopters from leaving together.
        moveCopterTween = Tween.To(0f, 1f, moveCopterTime, t => slider.Value = float.Lerp(start, target, Math.Clamp(t, 0, 1)))
            .Eased(moveCopterEase).Delayed(Random.Range(0, maxDelayBeforeMove)).WithTarget(this).OnComplete(() =>
            {
                slider.Value = target;
                // The move animation outlasts the arrival by a random time, so the helicopters do
                // not all settle at once.
                Tween.Wait(Random.Value).InRealTime().WithTarget(this)
                    .OnComplete(() => copterAnimator.SetParameter(MoveAnimtionKey, false));
            });
    }

    private void CompleteMove()
    {
        moveCopterTween?.Complete();
        moveCopterTween = null;
    }
}
