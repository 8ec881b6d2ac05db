using System.Reactive.Subjects;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens.Animations;

namespace Skirmish.Ui.Screens;

/// <summary>The root component of a game screen. Screens are opened through <see cref="UiController"/>.</summary>
public abstract class BaseLayout : Control, IObservable<CloseLayoutData>, IObservable<OpenLayoutData>
{
    private const double FirstClickSeconds = 0.4;

    public AudioKey openAudioKey = "ui_menu_open", closeAudioKey = "ui_menu_close";

    private readonly Subject<OpenLayoutData> open = new();
    private readonly Subject<CloseLayoutData> close = new();
    private Tween? animateTween;
    private Control? inputBlocker;

    public virtual CounterType CurrencyCounters { get; set; }
    public virtual bool CanCounterOpenShop { get; set; } = true;
    public bool HasSettingButton { get; set; }
    public bool HasBottomButtons { get; set; }

    /// <summary>An overlay opens on top of the current screen; any other screen replaces it.</summary>
    public bool IsOverlay { get; set; }

    public bool CanHideCore { get; set; }

    /// <summary>The display's insets in page units; only the bottom inset, <c>Y</c>, is used.</summary>
    public Vector2 SafeArea { get; set; }

    public bool IsClosed { get; private set; } = true;

    /// <summary>An individual screen has one reused instance. Any other is created per request and destroyed on close.</summary>
    public virtual bool IsIndividual => true;

    public virtual bool SelfHandleCurrencyCounters => false;
    public bool IsShowed => LayoutAnimation?.IsShowed ?? Object.IsActiveSelf;

    private BaseLayoutAnimation? LayoutAnimation => field ??= GetComponent<BaseLayoutAnimation>();

    /// <summary>Emits when the show animation has finished.</summary>
    public IDisposable Subscribe(IObserver<OpenLayoutData> observer) => open.Subscribe(observer);

    /// <summary>Emits before the hide animation starts.</summary>
    public IDisposable Subscribe(IObserver<CloseLayoutData> observer) => close.Subscribe(observer);

    public async Task Show()
    {
        PlaySound(isOpen: true);
        IsClosed = false;
        inputBlocker?.Object.SetActive(false);
        Object.SetActive(true);
        await AnimateShow();
        if (!IsClosed) open.OnNext(new OpenLayoutData(this));
    }

    /// <summary>For a popup that opens by itself: a click in its first moments was meant for what it covers.</summary>
    public async Task IgnoreFirstClicks()
    {
        BlockInput();
        await RealTime.Delay(FirstClickSeconds, DestroyToken);
        if (!IsClosed) inputBlocker!.Object.SetActive(false);
    }

    public virtual Task Hide()
    {
        PlaySound(isOpen: false);
        Close();
        BlockInput();
        return AnimateHide();
    }

    /// <summary>Hides the screen without sound or animation.</summary>
    public virtual void ForceHide()
    {
        Close();
        Object.SetActive(false);
    }

    protected virtual Task AnimateShow() => Animate(animation => animation.Show(), () => Fade.In(Object));

    protected virtual Task AnimateHide() => Animate(animation => animation.Hide(), () => Fade.Out(Object, isDisable: true));

    private Task Animate(Func<BaseLayoutAnimation, Task> play, Func<Tween?> fade)
    {
        if (!Object.IsAlive()) return Task.CompletedTask;
        if (LayoutAnimation is { } animation) return play(animation);
        animateTween?.Kill();
        animateTween = fade()?.InRealTime();
        return animateTween?.Completion ?? Task.CompletedTask;
    }

    private void Close()
    {
        IsClosed = true;
        close.OnNext(new CloseLayoutData(this));
    }

    // During the hide animation, the second click of a double click must reach neither this screen nor the one below.
    private void BlockInput()
    {
        if (!Object.IsAlive()) return;
        if (inputBlocker == null)
        {
            inputBlocker = new Control { ReceivesPointer = true }.With(new LayoutOverride { IgnoresLayout = true });
            inputBlocker.Transform.AnchorsToWindow = true;
            this.Has(inputBlocker);
        }
        inputBlocker.Object.SetActive(true);
        inputBlocker.Object.SiblingIndex = int.MaxValue;
    }

    private void PlaySound(bool isOpen)
    {
        var key = isOpen ? openAudioKey : closeAudioKey;
        if (!string.IsNullOrWhiteSpace(key.Key)) key.Play();
    }
}
