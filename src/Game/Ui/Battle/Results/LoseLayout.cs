using System.Globalization;
using Skirmish.Data.Events;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Battle.Results;

public sealed class LoseLayout : BaseLayout, IInitializableLayout<CompleteLevelLayoutData>
{
    private const double RestartMessageDelay = 0.3;

    public Label levelNameText = null!;
    public Button nextButton = null!;
    public Timeline startAnimation = null!;

    public void Initialize(CompleteLevelLayoutData data, CommonUiData commonUiData) => levelNameText.Text = string.Format(
        CultureInfo.InvariantCulture, commonUiData.LocalizationManager.GetLocalizedString(HEADER_LEVEL_NAME),
        data.LevelInfo.CurrentLevelIndex);

    protected override void OnEnabled() => nextButton.OnClick.Take(1).Subscribe(_ => NextClick().Forget()).UntilDisabled(this);

    protected override Task AnimateShow()
    {
        startAnimation.Play();
        var pop = nextButton.Transform.PopIn().Delayed(startAnimation.Length);
        return Task.WhenAll(base.AnimateShow(), pop.Completion);
    }

    private async Task NextClick()
    {
        Hide().Forget();
        await GameTime.Delay(RestartMessageDelay);
        Host.Current.Broker.Publish(new RestartLevelData(IsFailedRestart: true));
    }
}
