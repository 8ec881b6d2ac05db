namespace Skirmish.Events.Passes;

/// <summary>The pass that ended last in this run. It is not saved.</summary>
public sealed class LastChanceBattlePassContainer
{
    private IBattlePass? endedBattlePass;

    public bool HasBattlePassToShow() => endedBattlePass?.HasLastChanceBuy() ?? false;

    public IBattlePass GetBattlePassToShow() =>
        HasBattlePassToShow() ? endedBattlePass! : throw new InvalidOperationException("No battle pass to show");

    public void SetEndedBattlePass(IBattlePass? pass) => endedBattlePass = pass;
}
