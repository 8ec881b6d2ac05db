/*
 * Greets the player when a pass starts and leads to its main screen. Initialize records that the
 * greeting was shown, fills the view from the pass's config and starts to listen for other
 * screens. The screen goes away through its own buttons or as soon as another screen appears, and
 * all these paths meet in Close.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Ui.Events.Passes.BattlePassUi;

namespace Skirmish.Ui.Events.Passes;

/// <summary>Introduces a new pass, once per turn.</summary>
public sealed class BattlePassFirstLaunchLayout
    : BaseBattlePassLayout, IClosableLayout, IInitializableLayout<BattlePassFirstLaunchLayoutData>
{
    public TimerView timerView = null!;

    private readonly SerialDisposable otherScreens = new();

    public void Initialize(BattlePassFirstLaunchLayoutData data, CommonUiData commonUiData)
    {
        base.Initialize(data, commonUiData);
        // Saved on display and not on a click, so closing the greeting without opening the pass
        // also counts.
        battlePass.CycleRepository.SaveIsFirstLaunch(false);
        battlePass.Analytics.BattlePassStarted(battlePass);

        var config = battlePass.ViewConfig.FirstLaunchLayoutViewConfig;
        var background = GetIcon(config.BackIconSpritePath);
        view.SetImage(ImageRole.Background, background);
        view.GetImage(ImageRole.Frame).Image.Color = background.GetBottomColor();
        view.SetText(TextRole.Header, Localize(config.HeaderLocalizationKey));
        view.SetText(TextRole.Description, Localize(config.DescriptionLocalizationKey));
        view.SetText(TextRole.Start, Localize(BP_WELCOME_BUTTON_START));
        timerView.Initialize(battlePass.EndTime, commonUiData.DatetimeService);
        // Assigning a new subscription disposes the previous one, so repeated calls leave one
        // listener. This screen and the main one are excluded, as they would close the greeting
        // without need.
        otherScreens.Disposable = UiController.Where<BaseLayout>(shown => shown != this && shown is not MainLayout)
            .Subscribe(_ => Close());
    }

    protected override void OnStarted()
    {
        OnClick(view, ButtonRole.Challenge, OpenPass);
        OnClick(view, ButtonRole.Close, Close);
    }

    /// <summary>
    /// Null stops the listener but keeps the holder usable, whereas Dispose would make it dispose
    /// later subscriptions at once.
    /// </summary>
    protected override void OnDisabled() => otherScreens.Disposable = null;

    private void OpenPass()
    {
        UiController.LoadLayout<BattlePassLayout, BattlePassLayoutData>(
            new(battlePass, Constants.EventPlacements.TUTORIAL_PLACEMENT));
        Close();
    }

    private void Close()
    {
        // Opening the pass can close this screen through otherScreens before OpenPass does, so a
        // second call must do nothing.
        if (!IsClosed) Hide().Forget();
    }
}
