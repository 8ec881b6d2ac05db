namespace Skirmish.Ui.Toolkit.Navigation;

// Show and focus callbacks run on the view first; blur and hide callbacks run on the controller first.
public sealed partial class Navigation : INavigationApi
{
    private readonly List<RunningAnimation> animations = [];

    public void Show<T>(T? screen, Action<T?>? callback = null) where T : class, IScreen
    {
        // Also for a screen that is shown: a screen above it may have shared its parent, and hidden it when it closed.
        foreach (var parent in screen.GetParentsReverse().Where(IsHidden)) ShowOne(parent, null);
        if (screen == null || !IsHidden(screen)) callback?.Invoke(screen);
        else ShowOne(screen, () => callback?.Invoke(screen));
    }

    public void Focus<T>(T? screen) where T : class, IScreen
    {
        if (screen == null || !CanFocus(screen)) return;
        foreach (var parent in screen.GetParentsReverse().Where(CanFocus)) FocusOne(parent);
        FocusOne(screen);
        // Another screen may have opened while this one was animating in.
        if (CurrentScreen is { } current && !current.GetParents().Contains(screen)) Blur(screen, current);
    }

    public void Blur<T>(T? screen, IScreen? nextScreen) where T : class, IScreen
    {
        if (screen is not { State: ScreenState.Focus } || screen.Id == nextScreen?.Id) return;
        var kept = nextScreen.GetParents();
        if (!kept.Contains(screen)) BlurOne(screen);
        foreach (var parent in screen.GetParents().Except(kept))
            if (parent.State is ScreenState.Show or ScreenState.Focus) BlurOne(parent);
    }

    public void Hide<T>(T? screen, IScreen? screenNext, Action<T?>? callback = null) where T : class, IScreen
    {
        if (screen is not { State: ScreenState.Blur } || screen.Id == screenNext?.Id)
        {
            callback?.Invoke(screen);
            return;
        }
        var kept = screenNext.GetParents();
        if (!kept.Contains(screen)) HideOne(screen, () => callback?.Invoke(screen));
        // The next screen may itself be one of the parents, and the callback may already have focused it.
        foreach (var parent in screen.GetParents().Except(kept))
            if (parent.State != ScreenState.Hide && parent != screenNext) HideOne(parent, null);
    }

    private static bool IsHidden(IScreen screen) => screen.State is ScreenState.None or ScreenState.Hide;

    private static bool CanFocus(IScreen screen) => screen.State is ScreenState.Show or ScreenState.Blur;

    private static void FocusOne(IScreen screen) => Enter(screen, ScreenState.Focus, static part => part.OnFocus());

    private static void BlurOne(IScreen screen) => Enter(screen, ScreenState.Blur, static part => part.OnBlur());

    private static void Enter(IScreen screen, ScreenState state, Action<IScreen> notify)
    {
        var view = screen.GetView();
        var isComingIn = state is ScreenState.Show or ScreenState.Focus;
        view.SetState(state);
        notify(isComingIn ? view : screen);
        if (screen != view) notify(isComingIn ? screen : view);
        view.StateChangedInvoke();
    }

    private void ShowOne(IScreen screen, Action? onShown)
    {
        Enter(screen, ScreenState.Show, static part => part.OnShow());
        Animate(screen, static (animation, done) => animation.AnimationShow(done), () => onShown?.Invoke());
    }

    private void HideOne(IScreen screen, Action? onHidden) =>
        Animate(screen, static (animation, done) => animation.AnimationHide(done), () =>
        {
            Enter(screen, ScreenState.Hide, static part => part.OnHide());
            onHidden?.Invoke();
        });

    private void Animate(IScreen screen, Action<IScreenAnimation, Action> start, Action onEnded)
    {
        if (screen.Transform.Object.GetComponent<IScreenAnimation>() is not { } animation)
        {
            onEnded();
            return;
        }
        var running = new RunningAnimation(animation, onEnded);
        animations.Add(running);
        start(animation, () => Finish(running));
    }

    // Ends them in start order: root first for a show, nearest first for a hide. That includes screens that have left the
    // history, because a late callback would hide a screen that has been opened again.
    private void InterruptAnimations()
    {
        while (animations is [var running, ..])
        {
            running.Animation.AnimationInterrupt();
            Finish(running);
        }
    }

    private void Finish(RunningAnimation running)
    {
        if (animations.Remove(running)) running.OnEnded();
    }

    private sealed record RunningAnimation(IScreenAnimation Animation, Action OnEnded);
}
