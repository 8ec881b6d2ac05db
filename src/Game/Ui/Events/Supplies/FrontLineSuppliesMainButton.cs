/*
 * Puts a button on the menu for each active supplies event. GetSources makes one source per event,
 * and its callback renders the button, binds it to the event and registers it as an activity
 * layout. From then on, completed and claimed quests lead to Refresh, which updates the claim
 * marker and hides the button once the event is completed. A click opens the event's grid.
 */
using Skirmish.Data;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Collections;
using Skirmish.LiveOps.Activities;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Supplies;

/// <summary>The menu button of one event. It disappears when everything is claimed or the event ends.</summary>
public sealed class FrontLineSuppliesMainButton : MainButton, IActivityLayout
{
    public StatefulComponent view = null!;
    public TimerView timerView = null!;

    private IFrontLineSupplies supplies = null!;

    public IActivity Activity => supplies.Activity;

    public static IEnumerable<SideButtonSource> GetSources(IServicesContainer services) =>
        services.Get<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.Select(supplies =>
            SideButtonSource.FromTemplate<FrontLineSuppliesMainButton>(
                supplies.Activity.Id, "MenuButtons/FrontLineSuppliesMainButton", (button, ui) =>
                {
                    button.Render(ui);
                    button.Initialize(supplies);
                    // Added after Initialize because Activity reads the supplies field, which is
                    // null until then.
                    ui.ActivityLayoutsObserver.Add(button);
                }));

    public void Initialize(IFrontLineSupplies frontLineSupplies)
    {
        supplies = frontLineSupplies;
        // The subscriptions below report only later changes, so the current state has to be drawn
        // once here.
        Refresh();
        supplies.Subscribe((FrontLineSuppliesQuestCompleted _) => Refresh()).UntilDestroyed(this);
        supplies.Subscribe((FrontLineSuppliesQuestClaimed _) => Refresh()).UntilDestroyed(this);
        timerView.Initialize(Activity.EndTime(), commonUiData.DatetimeService);
    }

    public void Disable() => Object.SetActive(false);

    public override DateTime GetStartTime() => Activity.StartTime() ?? commonUiData.DatetimeService.Now;

    protected override void Click() =>
        commonUiData.UiController.LoadLayout<FrontLineSuppliesLayout, FrontLineSuppliesLayoutData>(
            new(supplies, Constants.EventPlacements.MAIN_BUTTON_SHOW_OFFER));

    private void Refresh()
    {
        // One claimable quest is enough to light the marker; an empty grid leaves it off.
        view.GetObject(ObjectRole.Notification).Object.SetActive(supplies.QuestsGrid.ToRowArray().Any(quest => quest.CanClaim));
        if (supplies.IsEventCompleted()) Disable();
    }
}
