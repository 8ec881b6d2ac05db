/*
 * Puts one button per battle pass into the menu and keeps its unclaimed-reward marker up to date.
 * GetSources pairs a template with a callback that runs Initialize, then Render, then registers
 * the button with the layouts observer. Initialize must come first, because the activity, the
 * start time, the timer and the marker are all read from the pass it stores. After that, events of
 * the pass redraw the marker, and a click opens a screen of the pass.
 */
using Skirmish.Events.Passes;
using Skirmish.LiveOps.Activities;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Data.Constants.EventPlacements;

namespace Skirmish.Ui.Events.Passes;

public sealed class BattlePassMainButton : MainButton, IActivityLayout
{
    public Image icon = null!;
    public SceneObject notificationGo = null!;
    public TimerView timerView = null!;

    private IBattlePass battlePass = null!;

    public IActivity Activity => battlePass.Activity;

    public static IEnumerable<SideButtonSource> GetSources(IBattlePassService passes) =>
        passes.GetBattlePasses().Select(pass =>
            SideButtonSource.FromTemplate<BattlePassMainButton>(pass.Id, "MenuButtons/BattlePass", (button, ui) =>
            {
                button.Initialize(pass);
                button.Render(ui);
                ui.ActivityLayoutsObserver.Add(button);
            }));

    /// <summary>
    /// The subscriptions last until the button is destroyed, so a second call on the same button
    /// would add a second set.
    /// </summary>
    public void Initialize(IBattlePass battlePass)
    {
        this.battlePass = battlePass;
        RefreshMarkerOn<BattlePassProgressChangedEventData>(battlePass);
        RefreshMarkerOn<BattlePassRenewableRewardClaimed>(battlePass);
        RefreshMarkerOn<BattlePassRewardClaimed>(battlePass);
        RefreshMarkerOn(battlePass.RewardColumns.Values.Merge());
        icon.Sprite = BattlePassUi.GetIcon(battlePass.ViewConfig.ButtonIconPath);
        RefreshMarker();

        // The content of the event is ignored; RefreshMarker asks the pass again.
        void RefreshMarkerOn<T>(IObservable<T> events) => events.Subscribe(_ => RefreshMarker()).UntilDestroyed(this);
    }

    public override void Render(CommonUiData data)
    {
        base.Render(data);
        timerView.Initialize(Activity.EndTime(), data.DatetimeService);
    }

    public override DateTime GetStartTime() => battlePass.StartTime;

    public void Disable() => Object.SetActive(false);

    protected override void Click()
    {
        var ui = commonUiData.UiController;
        // Read before a screen opens, so the analytics get the marker as it was at the click: 1 if
        // shown, 0 if not.
        var buttonState = notificationGo.IsActiveSelf ? 1 : 0;
        if (battlePass.CycleRepository.LoadIsFirstLaunch())
            ui.LoadLayout<BattlePassFirstLaunchLayout, BattlePassFirstLaunchLayoutData>(new(battlePass));
        else ui.LoadLayout<BattlePassLayout, BattlePassLayoutData>(new(battlePass, MAIN_BUTTON_SHOW_OFFER));
        battlePass.Analytics.BattlePassClick(battlePass, buttonState);
    }

    private void RefreshMarker() => notificationGo.SetActive(battlePass.HasUnclaimedRewards());
}
