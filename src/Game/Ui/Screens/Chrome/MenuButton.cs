/*
 * Handles the clicks, lock state and highlight of one bottom bar button. A click on an unlocked
 * button is emitted to subscribers and highlights that button, while a locked one only plays
 * feedback with its hint. All looks go through SetHighlight, which maps an amount from 0 to 1 to
 * width, scale, colour and padding, and ChangeState animates that amount. The buttons share one
 * stream, through which Highlight selects one and resets the others.
 */
using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Framework.Audio;
using Skirmish.Publisher;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Screens.Chrome;

/// <summary>A button of the bottom bar, and a stream of the clicks that it accepts.</summary>
public sealed class MenuButton : Control, IObservable<Unit>
{
    private const float TransitionSeconds = 0.3f;

    /// <summary>
    /// Shared between the buttons, so that each hears which one was selected without holding
    /// references to the others.
    /// </summary>
    private static readonly HostLocal<Subject<MenuButton>> highlighted = new(() => new());

    public MenuButtonType menuButtonType;
    public Button button = null!;
    public Image iconImage = null!, backgroundImage = null!;
    public Label buttonNameText = null!;

    /// <summary>The caption of the unselected state. The highlighted background covers it.</summary>
    public Label idleNameText = null!;
    public ControlGroup textCanvasGroup = null!;
    public LayoutOverride layoutElement = null!;
    public LayoutGroup layoutGroup = null!;
    public Control notification = null!, lockIcon = null!;
    public Color highlightColor, notHighlightedColor, lockColor;
    public AudioKey menuButtonClickedAudioKey;
    public float defaultScale = 1, highlightScale = 1.5f;
    public int defaultBottomPadding, highlightBottomPadding = 25;

    private readonly Subject<Unit> click = new();
    private Tween? transition;
    /// <summary>
    /// The amount applied last, kept so that a new transition or a padding change can continue from
    /// the current look.
    /// </summary>
    private float highlight;
    private bool isLocked;

    public Button Button => button;

    /// <summary>Says when the button unlocks; null once it is unlocked.</summary>
    public string? LockedHint { get; private set; }

    public IDisposable Subscribe(IObserver<Unit> observer) => click.Subscribe(observer);

    /// <param name="lockedHint">Localized text, shown when the locked button is clicked.</param>
    public void SetLocked(bool isLocked, string? lockedHint = null)
    {
        (this.isLocked, LockedHint) = (isLocked, isLocked ? lockedHint : null);
        iconImage.Color = isLocked ? lockColor : Color.White;
        lockIcon.Object.SetActive(isLocked);
        if (!isLocked) return;
        // A locked button cannot stay selected or keep its dot. The lock flag is set first, so
        // later requests for a dot are refused as well.
        ChangeState(isHighlighted: false);
        ChangeNotificationState(false);
    }

    /// <summary>The space below the icon in the normal and the highlighted look.</summary>
    public void SetIconPadding((int Default, int Highlighted) bottom)
    {
        (defaultBottomPadding, highlightBottomPadding) = bottom;
        // Applies the new padding at once without changing how far the button is highlighted.
        SetHighlight(highlight);
    }

    /// <summary>Also returns the other buttons to their normal look.</summary>
    public void Highlight() => highlighted.Value.OnNext(this);

    public void ChangeNotificationState(bool isOn) => notification.Object.SetActive(isOn && !isLocked);

    protected override void OnCreated()
    {
        SetHighlight(0);
        button.OnClick.Subscribe(_ => OnClick()).UntilDestroyed(this);
        // The sender hears its own message too: it alone matches and lights up, and the rest fade
        // back.
        highlighted.Value.Subscribe(other => ChangeState(other == this)).UntilDestroyed(this);
        InitLocalization().Forget();
    }

    private async Task InitLocalization()
    {
        // The texts cannot be looked up before the localization wrapper is ready; the wait is
        // cancelled if the button is destroyed.
        await Frames.Until(() => TarnWrapper.IsInitialized, DestroyToken);
        var key = menuButtonType switch
        {
            MenuButtonType.Shop => BUTTON_SHOP,
            MenuButtonType.Main => MENU_BUTTON_START,
            MenuButtonType.Garage => MENU_BUTTON_CARD,
            _ => null,
        };
        if (key != null) buttonNameText.Text = idleNameText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(key);
    }

    private void OnClick()
    {
        if (isLocked)
        {
            LockedFeedback.Play(iconImage, LockedHint);
            return;
        }

        click.OnNext(Unit.Default);
        menuButtonClickedAudioKey.Play();
        // Changes this button only. The others go back to normal when Highlight is called.
        ChangeState(isHighlighted: true);
    }

    private void ChangeState(bool isHighlighted)
    {
        transition?.Kill();
        // Starts from the current amount, so a transition stopped at 0.4 turns back from 0.4
        // without a jump.
        transition = Tween.To(highlight, isHighlighted ? 1 : 0, TransitionSeconds, SetHighlight).WithTarget(this);
    }

    /// <param name="amount">0 is the normal look and 1 the highlighted one.</param>
    private void SetHighlight(float amount)
    {
        highlight = amount;
        // A highlighted button has weight 2 against 1 for a normal one, and so takes a larger
        // share of the free width.
        layoutElement.FlexibleWidth = 1 + amount;
        iconImage.Scaled(float.Lerp(defaultScale, highlightScale, amount));
        textCanvasGroup.Alpha = amount;
        backgroundImage.Color = Color.Lerp(notHighlightedColor, highlightColor, amount);
        // The cast drops the fraction: halfway between 0 and 25, 12.5 becomes 12.
        var bottom = (int)float.Lerp(defaultBottomPadding, highlightBottomPadding, amount);
        layoutGroup.Padding = layoutGroup.Padding with { Bottom = bottom };
    }
}
