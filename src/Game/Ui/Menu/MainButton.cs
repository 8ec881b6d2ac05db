using System.Reactive.Disposables;
using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Menu;

/// <summary>A button in one of the main menu's side columns.</summary>
public abstract class MainButton : Control, IDisposable
{
    public Button button = null!;
    public ScaleTweener scaleTweener = null!;

    /// <summary>Belongs on a child, because the column positions the button itself.</summary>
    public PositionTweener? positionTweener;

    protected CommonUiData commonUiData = null!;

    private IDisposable clickDisposable = Disposable.Empty;

    public Button Button => button;

    /// <summary>False until the button has slid into its column.</summary>
    public bool IsInPlace => positionTweener is not { } tweener
        || Vector3.Distance(tweener.Transform.LocalPosition, tweener.endValue) < 1;

    public virtual void Render(CommonUiData data)
    {
        commonUiData = data;
        clickDisposable.Dispose();
        clickDisposable = button.OnClick.Subscribe(_ => Click()).UntilDestroyed(this);
    }

    public virtual void Dispose() => clickDisposable.Dispose();

    public virtual bool IsPermanentOffer => false;

    /// <summary>A column that is too full drops permanent offers first, then the buttons with the earliest start.</summary>
    public abstract DateTime GetStartTime();

    public virtual void PlayOnShowNotification()
    {
    }

    /// <summary>Returns a paused tween. Killing it leaves the button at its end position.</summary>
    public Tween ShowAnimation() => positionTweener is { } tweener
        ? tweener.Animate().Paused().OnKill(() => tweener.Transform.LocalPosition = tweener.endValue)
        : new Sequence();

    public Tween AttentionAnimation() => scaleTweener.Animate();

    protected abstract void Click();
}
