/*
 * Maps battle pass actions to TrackEvent calls. Unlocking and starting send only the pass id; the
 * others also fill two number arguments, with the level first, and put a purchased column or the
 * result in the last text argument. Nothing is stored or checked, so each call sends one event.
 */
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Features;

/// <summary>Battle pass events. <c>idWithIndex</c> is the pass id and its run number, joined by an underscore.</summary>
public interface IBattlePassAnalytics
{
    void BattlePassUnlocked(string idWithIndex);
    void BattlePassStarted(string idWithIndex);

    /// <summary>The minutes are not sent.</summary>
    void BattlePassClick(string idWithIndex, int level, int buttonState, int startupTimeInMinutes, string lastPurchasedColumnId);

    void BattlePassUpgrade(string idWithIndex, int level, int startupTimeInMinutes, string purchasedColumnId);
    void BattlePassProgress(string idWithIndex, int level, int startupTimeInMinutes, string lastPurchasedColumn);
    void BattlePassRewardTaken(string idWithIndex, int level, int startupTimeInMinutes, string lastPurchasedColumn);
    /// <summary>
    /// The result is passed on as the caller's own JSON text, without being parsed or checked.
    /// </summary>
    void BattlePassResult(string idWithIndex, int allLevel, string resultJson);
}

public sealed class BattlePassAnalytics(IAnalyticsManager analyticsManager) : IBattlePassAnalytics
{
    public void BattlePassUnlocked(string idWithIndex) => analyticsManager.TrackEvent("battle_pass_unlocked", idWithIndex);

    public void BattlePassStarted(string idWithIndex) => analyticsManager.TrackEvent("battle_pass_started", idWithIndex);

    /// <summary>
    /// The button state takes the second number argument, where upgrade, progress and reward events
    /// put the minutes since startup. Values in that position can therefore only be read together
    /// with the event name.
    /// </summary>
    public void BattlePassClick(
        string idWithIndex, int level, int buttonState, int startupTimeInMinutes, string lastPurchasedColumnId) =>
        analyticsManager.TrackEvent("battle_pass_click", level, buttonState, idWithIndex, lastPurchasedColumnId);

    public void BattlePassUpgrade(string idWithIndex, int level, int startupTimeInMinutes, string purchasedColumnId) =>
        analyticsManager.TrackEvent("battle_pass_upgrade", level, startupTimeInMinutes, idWithIndex, purchasedColumnId);

    public void BattlePassProgress(string idWithIndex, int level, int startupTimeInMinutes, string lastPurchasedColumn) =>
        analyticsManager.TrackEvent("battle_pass_progress", level, startupTimeInMinutes, idWithIndex, lastPurchasedColumn);

    /// <summary>
    /// Has the same argument layout as the progress event, so only the event name tells the two
    /// apart.
    /// </summary>
    public void BattlePassRewardTaken(string idWithIndex, int level, int startupTimeInMinutes, string lastPurchasedColumn) =>
        analyticsManager.TrackEvent("battle_pass_reward_taken", level, startupTimeInMinutes, idWithIndex, lastPurchasedColumn);

    /// <summary>
    /// There is no second number to report, so 0 fills its place.
    /// </summary>
    public void BattlePassResult(string idWithIndex, int allLevel, string resultJson) =>
        analyticsManager.TrackEvent("battle_pass_result", allLevel, 0, idWithIndex, resultJson);
}
