using System.Reactive;
using Skirmish.Data;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.AutoBattle.IdleIncomes;

/// <summary>The screen of an idle income. Call <see cref="Initialize"/> before the other methods.</summary>
public interface IIdleIncomeView : IDisposable
{
    /// <summary>The income is <c>Complete</c> when nothing more accrues.</summary>
    public enum State { Active, Complete }

    void Initialize(Data data);

    /// <param name="progress">Above 1 once the income is full.</param>
    void RefreshProgress(float progress);

    void RefreshTimer(TimeSpan elapsed);
    void RefreshRewards(IReadOnlyList<IReward> rewards);
    void SetBuyCommand(PaidIncomeData data);

    /// <param name="isFullScreen">Opens the rewards screen; otherwise the rewards fly to their counters.</param>
    void ShowClaimRewards(IReadOnlyList<IReward> rewards, bool isFullScreen);

    void OnBuyIdleIncomeException(string message);
    void SetState(State state);

    public sealed record Data(
        IReadOnlyDictionary<Type, float> IncomePerSecond, IReactiveCommand<Unit> ClaimCommand, CommonUiData CommonUiData,
        int Level, TimeSpan MaxIncomeTime, IReadOnlyReactiveProperty<bool> IsFullIncome);

    /// <summary>The speed-ups.</summary>
    /// <param name="MaxCount">Per day.</param>
    /// <param name="SpeedUpIncomeTime">In seconds.</param>
    /// <param name="Count">Left today.</param>
    public sealed record PaidIncomeData(
        int MaxCount, int SpeedUpIncomeTime, IReactiveCommand<IPrice> BuyCommand, IReadOnlyReactiveProperty<int> Count,
        IReadOnlyReactiveProperty<IPrice> Price);
}
