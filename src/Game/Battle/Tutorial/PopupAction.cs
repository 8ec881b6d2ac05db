using System.Reactive.Disposables;

namespace Skirmish.Battle.Tutorial;

/// <summary>Shows a text until the player dismisses it or it times out. The battle is not paused.</summary>
public sealed class PopupAction(TutorialPopupActionData record) : BaseTutorialAction(record)
{
    // Any swipe dismisses the popup, and players often swipe before they read.
    private const double MinSeconds = 7;

    // The popup covers the level bar and the boss bars. The earliest boss warning comes after 17 seconds.
    private const double MaxSeconds = 14;

    public override async Task Invoke(TutorialActionData data)
    {
        using var views = new CompositeDisposable();
        var readingTime = GameTime.Delay(MinSeconds, data.Token);
        var timeout = GameTime.Every(MaxSeconds).Select(_ => System.Reactive.Unit.Default);
        await ShowPopup(record.PopupData, data.Canvas, views).Merge(timeout).WaitForValue(data.Token);
        await readingTime;
    }
}
