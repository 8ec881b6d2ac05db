/*
 * Links a chest of the service to a panel through reactive properties. Show fills them from the
 * chest, hands them to the view and subscribes to the claim command. Each claim refreshes the same
 * properties, so the view updates without another Show. A new Show or Dispose ends the former
 * binding.
 */
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.AutoBattle.Chests;
using Skirmish.Data;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.AutoBattle.Chests;

/// <summary>Binds a level chest to its panel on another screen.</summary>
public sealed class LevelChestPresenter(ILevelChestService levelChestService, UiController uiController)
    : IPresenter<LevelChestPresenter.Data>
{
    private CompositeDisposable disposables = [];

    public Task Show(Data data)
    {
        var chest = levelChestService.Get(data.Id);
        // A disposed CompositeDisposable disposes whatever is added to it, so it must be replaced
        // before the new binding is added.
        Dispose();
        disposables = [];
        var (canExecute, state) = (new ReactiveProperty<bool>(), new ReactiveProperty<ILevelChestView.State>());
        var (rewards, target) = (new ReactiveProperty<IReadOnlyList<IReward>>(), new ReactiveProperty<int>());
        var progress = new ReactiveProperty<(int, int)>();
        // Must run before the view binds, as the properties are still empty and rewards holds
        // null.
        Refresh();

        var command = new ReactiveCommand<Unit>(canExecute);
        var ui = uiController.CommonUiData;
        data.View.Render(new ILevelChestView.Data(target, progress, TarnWrapper.LocalizationManager, ui));
        data.View.SetState(state);
        data.View.SetClaimCommand(command, rewards);
        command.Subscribe(_ => Claim()).AddTo(disposables);
        // Ends the view's own subscriptions together with this binding.
        if (data.View is IDisposable view) disposables.Add(view);
        return Task.CompletedTask;

        void Claim()
        {
            // Taken before the claim, because Refresh replaces the value with the chest's current
            // rewards.
            var claimed = rewards.Value;
            chest.Claim(data.PlacementFormat);
            data.View.ShowClaimedRewards(claimed);
            Refresh();
        }

        void Refresh()
        {
            var canClaim = chest.CanClaim(data.PlacementFormat);
            state.Value = canClaim ? ILevelChestView.State.Available : ILevelChestView.State.Lock;
            (canExecute.Value, rewards.Value) = (canClaim, chest.GetCurrentRewards());
            (target.Value, progress.Value) = (chest.GetTargetLevel(), chest.GetProgress());
        }
    }

    public void Dispose() => disposables.Dispose();

    /// <param name="PlacementFormat">See <see cref="ILevelChest.Claim"/>.</param>
    public sealed record Data(string Id, ILevelChestView View, string PlacementFormat) : IPresenterData;
}
