using System.Reactive;
using Skirmish.Data;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.AutoBattle.Chests;

/// <summary>The panel of a level chest. Call <see cref="Render"/> before the other methods.</summary>
public interface ILevelChestView
{
    public enum State { Lock, Available }

    void Render(Data data);
    void ShowClaimedRewards(IReadOnlyList<IReward> rewards);
    void SetState(IReadOnlyReactiveProperty<State> state);

    /// <summary>The panel's button claims the chest, or shows the rewards while the command cannot run.</summary>
    void SetClaimCommand(IReactiveCommand<Unit> command, IReadOnlyReactiveProperty<IReadOnlyList<IReward>> rewards);

    /// <param name="Progress">See <see cref="Skirmish.AutoBattle.Chests.ILevelChest.GetProgress"/>.</param>
    public sealed record Data(
        IReadOnlyReactiveProperty<int> TargetLevel, IReadOnlyReactiveProperty<(int Levels, int Goal)> Progress,
        ILocalizationManager Localization, CommonUiData CommonUiData);
}
