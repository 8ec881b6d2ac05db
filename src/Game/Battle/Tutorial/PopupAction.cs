using System.Reactive.Disposables;

namespace Skirmish.Battle.Tutorial;

/// <summary>Shows a text until the player dismisses it. The battle goes on meanwhile.</summary>
public sealed class PopupAction(TutorialPopupActionData record) : BaseTutorialAction(record)
{
    public override async Task Invoke(TutorialActionData data)
    {
        using var views = new CompositeDisposable();
        await ShowPopup(record.PopupData, data.Canvas, views).WaitForValue(data.Token);
    }
}
