/*
 * Shows the level chest and turns clicks into claims. Render starts a new set of subscriptions,
 * and SetState and SetClaimCommand add theirs to it, so it must come first. Dispose ends them all,
 * either on request or when the control is destroyed.
 */
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Chests;

public sealed class LevelChestView : Control, ILevelChestView, IDisposable
{
    public StatefulComponent component = null!;
    public ProgressBar progressBar = null!;

    private CommonUiData ui = null!;
    private CompositeDisposable disposables = [];

    public void Render(ILevelChestView.Data data)
    {
        // Rendering again first drops the former bindings, else old properties would go on writing
        // to the same texts.
        Dispose();
        disposables = [];
        // Set before the subscriptions, whose callbacks run at once with the current value and use
        // it.
        ui = data.CommonUiData;
        component.SetText(TextRole.Claim, data.Localization.GetLocalizedString(AUTO_BATTLER_LEVEL_CHEST_CLAIM));
        data.TargetLevel.Subscribe(level => component.SetText(TextRole.Requirements,
            ui.LocalizationManager.Format(AUTO_BATTLER_LEVEL_CHEST_REQUIREMENTS, level))).AddTo(disposables);
        data.Progress.Subscribe(progress => progressBar.Set(progress.Levels, progress.Goal)).AddTo(disposables);
    }

    public void SetState(IReadOnlyReactiveProperty<ILevelChestView.State> state) =>
        state.Subscribe(RefreshState).AddTo(disposables);

    public void SetClaimCommand(
        IReactiveCommand<Unit> command, IReadOnlyReactiveProperty<IReadOnlyList<IReward>> rewards) =>
        component.GetButton(ButtonRole.Action).OnClick.Subscribe(_ =>
        {
            // Execute returns false while the chest cannot be claimed, and the click then opens a
            // preview above the panel if possible. The rewards are read at the click, so they are
            // current; those that are not IClientReward are left out.
            if (!command.Execute(Unit.Default))
                RewardsPopup.Show(component.RectTransform, rewards.Value.OfType<IClientReward>(), isPreferredUp: true);
        }).AddTo(disposables);

    /// <summary>
    /// Not awaited, so the caller goes on while the rewards are shown. Needs the ui that Render
    /// stores.
    /// </summary>
    public void ShowClaimedRewards(IReadOnlyList<IReward> rewards) => rewards.ShowRewards(ui, isSimpleView: true).Forget();

    public void Dispose() => disposables.Dispose();

    protected override void OnDestroyed() => Dispose();

    private void RefreshState(ILevelChestView.State state) => component.SetState(state switch
    {
        ILevelChestView.State.Available => StateRole.Active,
        ILevelChestView.State.Lock => StateRole.Locked,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
    });
}
