/*
 * Drives the screen after a lost level. Initialize fills the texts and the tip, OnEnabled waits
 * for one click, and NextClick closes the screen and, for a retry, publishes RestartLevelData. The
 * choice stays readable in IsTryingAgain, so code that waits for the closing can tell a retry from
 * a return to the menu.
 */
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Battle.Results;

public sealed class LoseLayout : BaseLayout, IClosableLayout, IInitializableLayout<CompleteLevelLayoutData>
{
    private const double RestartMessageDelay = 0.3;

    public Label levelNameText = null!, loseText = null!, tryAgainText = null!, adviceText = null!, tipText = null!;
    public Image tipImage = null!;
    public Control tip = null!;
    public Button nextButton = null!, menuButton = null!;
    public Timeline startAnimation = null!, buttonAnimation = null!;

    /// <summary>Whether the player retries the level. Set before the screen closes.</summary>
    public bool IsTryingAgain { get; private set; }

    public void Initialize(CompleteLevelLayoutData data, CommonUiData commonUiData)
    {
        var texts = commonUiData.LocalizationManager;
        var level = data.LevelInfo.CurrentLevelIndex;
        levelNameText.Text = texts.Format(HEADER_LEVEL_NAME, level);
        loseText.Text = texts.GetLocalizedString(HEADER_LOSE_SCREEN_FAILED);
        tryAgainText.Text = texts.GetLocalizedString(BUTTON_LOSE_SCREEN_TRY_AGAIN);
        // A reason without its own text falls back to the general advice.
        adviceText.Text = texts.GetLocalizedString(data.DefeatReason switch
        {
            DefeatReason.BossAlmostBeaten => "lose_advice_boss",
            DefeatReason.SlowStart => "lose_advice_start",
            DefeatReason.UndefendedBuildings => "lose_advice_defence",
            DefeatReason.Outnumbered => "lose_advice_outnumbered",
            _ => "lose_advice",
        });
        ShowTip(DefeatTip.Find(commonUiData, data));
        // The menu opens only after the first level.
        menuButton.Object.SetActive(level > 1);
        // In level 1 the menu button is hidden, so the retry button is also marked as the cancel
        // button.
        nextButton.IsCancel = level == 1;
    }

    private void ShowTip(DefeatTip? found)
    {
        tip.Object.SetActive(found != null);
        if (found != null) (tipImage.Sprite, tipText.Text) = found;
    }

    /// <summary>
    /// Both buttons feed one stream, with true for a retry. Take(1) lets only the first click
    /// through, so a quick second click cannot hide the screen or restart the level again.
    /// </summary>
    protected override void OnEnabled() =>
        nextButton.OnClick.Select(_ => true).Merge(menuButton.OnClick.Select(_ => false)).Take(1)
            .Subscribe(isTryingAgain => NextClick(isTryingAgain).Forget()).UntilDisabled(this);

    protected override Task AnimateShow()
    {
        startAnimation.Play();
        buttonAnimation.Play();
        return Task.WhenAll(base.AnimateShow(), buttonAnimation.Completion);
    }

    private async Task NextClick(bool isTryingAgain)
    {
        IsTryingAgain = isTryingAgain;
        // Not awaited, so the restart message follows a fixed delay after the closing begins,
        // however long the closing takes.
        Hide().Forget();
        if (!isTryingAgain) return;
        await GameTime.Delay(RestartMessageDelay);
        Host.Current.Broker.Publish(new RestartLevelData(IsFailedRestart: true));
    }
}
