/*
 * A menu button that opens the quests screen and shows how many rewards wait there. Assigning
 * QuestsService subscribes to the changes of its lists and of the user, and each change runs
 * Refresh, which recounts everything. A click loads the screen and waits for it to close.
 */
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Events.Quests;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Events.Quests;

/// <summary>Visible while a quests list is shown. Its badge counts the quests and chests that can be claimed.</summary>
public sealed class QuestsMainButton : MainButton
{
    public Control notification = null!;
    public Label notificationText = null!;

    private readonly SerialDisposable subscription = new();
    /// <summary>
    /// True from a click until the screen has closed or failed to load, so that further clicks do
    /// not open a second one.
    /// </summary>
    private bool isQuestsOpen;

    public IQuestsService QuestsService
    {
        get;
        set
        {
            // Stored before subscribing, because ClaimablesChanged emits at once and Refresh reads
            // this property. The subscription covers disabled lists too, while Refresh counts the
            // enabled ones.
            field = value;
            subscription.Disposable = value.QuestsManagers.Values.Select(list => list.ClaimablesChanged()).Merge()
                .Merge(Db.Instance.User.Select(_ => Unit.Default)).Subscribe(_ => Refresh());
        }
    } = null!;

    public static SideButtonSource GetSource(IQuestsService quests) =>
        SideButtonSource.FromTemplate<QuestsMainButton>("quests", "MenuButtons/QuestsMainButton", (button, ui) =>
        {
            button.Render(ui);
            button.QuestsService = quests;
        });

    public override DateTime GetStartTime() => DateTime.MinValue;

    protected override void Click()
    {
        if (!isQuestsOpen) OpenQuests().Forget();
    }

    protected override void OnDestroyed() => subscription.Dispose();

    private void Refresh()
    {
        var count = QuestsService.GetShownLists().SelectMany(list => list.Goals).Count(goal => goal.CanClaim);
        notification.Object.SetActive(count > 0);
        notificationText.Text = $"{count}";
        Object.SetActive(QuestsService.GetShownLists().Any());
    }

    private async Task OpenQuests()
    {
        // The finally block resets this even if loading throws or yields no screen; otherwise the
        // button would stay dead.
        isQuestsOpen = true;
        try
        {
            var data = new QuestsLayoutData(QuestsService, commonUiData.DatetimeService,
                Constants.EventPlacements.MAIN_BUTTON_SHOW_OFFER, SpecificTab: null);
            if (await commonUiData.UiController.LoadLayoutAsync<QuestsLayout, QuestsLayoutData>(data) is { } screen)
                await screen.CloseToTask();
        }
        finally { isQuestsOpen = false; }
    }
}
