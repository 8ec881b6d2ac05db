/*
 * Draws one quest cell and reports clicks on its button to subscribers. Render sets the state at
 * rest from the view data, while the progress numbers arrive separately through SetProgress. When
 * a reward is claimed on screen, PlayQuestRewardClaimedAnimation plays the change that Render
 * would otherwise show at once.
 */
using System.Reactive;
using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Events.Supplies;

public sealed record FrontLineSuppliesQuestCellViewData(Sprite QuestIcon, bool IsCompleted, bool IsClaimed,
    CommonUiData CommonUiData)
    : BaseViewData(CommonUiData);

/// <summary>A quest of the grid; transparent once it is claimed. Emits the clicks of its button.</summary>
public sealed class FrontLineSuppliesQuestCellView : BaseView<FrontLineSuppliesQuestCellViewData>, IObservable<Unit>
{
    public StatefulComponent view = null!;
    public ControlGroup canvasGroup = null!;
    public ProgressBar progressBar = null!;
    public BaseTweenerBehaviour[] fadeAnimation = [];
    public Timeline poofParticle = null!;

    public Button CellButton => view.GetButton(ButtonRole.Claim).Button;

    public override bool IsApply(FrontLineSuppliesQuestCellViewData data) => true;

    public override void Render(FrontLineSuppliesQuestCellViewData data)
    {
        base.Render(data);
        view.SetImage(ImageRole.Icon, data.QuestIcon);
        // Only a quest that is completed and not yet claimed shows the marker; claiming removes it
        // again.
        view.GetObject(ObjectRole.Notification).Object.SetActive(data is { IsCompleted: true, IsClaimed: false });
        progressBar.Object.SetActive(!data.IsClaimed);
        SetIsInteractable(!data.IsClaimed);
        // Only the alpha changes, so the cell's object stays active in the grid.
        canvasGroup.Alpha = data.IsClaimed ? 0 : 1;
    }

    /// <summary>
    /// Caps the value at the target: 12 of 10 is shown as 10 of 10.
    /// </summary>
    public void SetProgress(int value, int target) => progressBar.Set(Math.Min(value, target), target);

    public void SetIsInteractable(bool isInteractable) => CellButton.IsInteractable = isInteractable;

    public async Task PlayQuestRewardClaimedAnimation()
    {
        poofParticle.Play();
        progressBar.Object.SetActive(false);
        var marker = view.GetObject(ObjectRole.Notification).Object;
        // The fades run in parallel, so this waits for the longest one; with an empty array it
        // continues at once.
        await Task.WhenAll(fadeAnimation.Select(tweener => tweener.Animate().Completion));
        // The cell can be destroyed during the wait, so the marker is checked before it is
        // touched.
        if (marker.IsAlive()) marker.SetActive(false);
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => CellButton.OnClick.Subscribe(observer);
}
