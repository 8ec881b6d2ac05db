/*
 * Drives a progress bar and a header with moving dots. Each enabling restarts both, while progress
 * messages from the broker are received from creation until destruction. Both the messages and the
 * restart go through RenderProgress, which keeps at most one running tween on the bar.
 */
using Skirmish.Data;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Loading;

/// <summary>The loading screen, shown from the start of the game until the first level has loaded.</summary>
public sealed class LoadingBehaviour : Component
{
    private const int MaxDots = 3;

    public Button supportButton = null!;
    public Label supportButtonText = null!, loadingText = null!;
    public ProgressBar progressBar = null!;
    public float progressDuration;

    private Tween? progressTween;

    /// <param name="progress">From 0 to 1.</param>
    public void RenderProgress(float progress, bool isSetInstantly)
    {
        // A tween left running would go on writing its own values over the new ones.
        progressTween?.Kill();
        if (isSetInstantly) progressBar.Value = progress;
        else
            progressTween = Tween.To(progressBar.Value, progress, progressDuration, value => progressBar.Value = value)
                .WithTarget(this);
    }

    public void InitLocalization() =>
        supportButtonText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(BUTTON_LOADING_SCREEN_SUPPORT);

    protected override void OnCreated()
    {
        supportButton.Object.SetActive(GameSettings.Current.SupportUrl != "");
        supportButton.OnClick.Subscribe(_ => TarnWrapper.Common.OpenSupportPage()).UntilDestroyed(this);
        Host.Current.Broker.Receive<LoadingProgressData>()
            .Subscribe(data => RenderProgress(data.Progress, isSetInstantly: false)).UntilDestroyed(this);
    }

    protected override void OnEnabled()
    {
        RenderProgress(0, isSetInstantly: true);
        // The bar creeps towards full even if no message arrives; the first message replaces this
        // tween with one that starts from the value reached so far.
        RenderProgress(1, isSetInstantly: false);
        KeepHeaderStill();
        // Cycles through one to three dots: at 7.5, 7.5 % 3 is 1.5, which truncates to 1 and gives
        // two dots.
        Frames.Watch(() => (int)(RealTime.Now % MaxDots) + 1).Subscribe(ShowHeader).UntilDisabled(this);
    }

    // The label is left-aligned and as wide as the longest text, because centred text would move with each dot.
    private void KeepHeaderStill()
    {
        // The longest text must be in the label before PreferredSize measures it.
        ShowHeader(MaxDots);
        loadingText.Transform.Size = loadingText.Transform.Size with { X = loadingText.PreferredSize().X };
    }

    private void ShowHeader(int dots) => loadingText.Text =
        TarnWrapper.LocalizationManager.Format(HEADER_LOADING_SCREEN, new string('.', dots));
}
