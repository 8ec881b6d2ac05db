using System.Reactive.Disposables;

namespace Skirmish.Battle.Tutorial;

/// <summary>Shows a text until the player dismisses it and has had time to read it. The battle is not paused.</summary>
public sealed class PopupAction(TutorialPopupActionData record) : BaseTutorialAction(record)
{
    // Any swipe dismisses the popup, and players often swipe before they read.
    private const double MinSeconds = 7;

    public string tutorialPopupPrefab = TutorialPopup.DefaultPrefab;

    public string? Title => record.PopupData.Title;
    public string? Body => record.PopupData.Body;

    public override async Task Invoke(TutorialActionData data)
    {
        using var views = new CompositeDisposable();
        var readingTime = GameTime.Delay(MinSeconds, data.Token);
        await ShowPopup(record.PopupData, data.Canvas, views, tutorialPopupPrefab).WaitForValue(data.Token);
        await readingTime;
    }
}
