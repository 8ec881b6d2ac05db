/*
 * Draws one chest in one of three states and passes on the clicks of its button; what a click does
 * is left to the subscriber.
 */
using System.Reactive;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Supplies;

public sealed record FrontLineSuppliesChestViewData(bool IsCompleted, bool IsClaimed, CommonUiData CommonUiData)
    : BaseViewData(CommonUiData);

/// <summary>A chest at the end of a row or column. Emits the clicks of its button.</summary>
public sealed class FrontLineSuppliesChestView : BaseView<FrontLineSuppliesChestViewData>, IObservable<Unit>
{
    public StatefulComponent view = null!;

    public Button CellButton => view.GetButton(ButtonRole.Claim).Button;

    /// <summary>
    /// Accepts whatever data it is given.
    /// </summary>
    public override bool IsApply(FrontLineSuppliesChestViewData data) => true;

    public override void Render(FrontLineSuppliesChestViewData data)
    {
        base.Render(data);
        // Claimed is tested first, so a chest that is both completed and claimed shows as claimed.
        view.SetState(data.IsClaimed ? StateRole.Claimed : data.IsCompleted ? StateRole.Complete : StateRole.Active);
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => CellButton.OnClick.Subscribe(observer);
}
