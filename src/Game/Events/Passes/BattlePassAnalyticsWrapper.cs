/*
 * Turns what happens in a pass into analytics calls, adding figures such as the total level, the
 * minutes since the start and the last owned column. These are read from the pass at the moment of
 * the call, so report after a change is stored and before the pass's data is cleared.
 */
using Newtonsoft.Json;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Framework.Datetime;

namespace Skirmish.Events.Passes;

public interface IBattlePassAnalyticsWrapper
{
    void BattlePassUnlocked(IBattlePass pass);
    void BattlePassStarted(IBattlePass pass);

    /// <param name="buttonState">1 if the menu button showed its badge, otherwise 0.</param>
    void BattlePassClick(IBattlePass pass, int buttonState);

    void BattlePassUpgrade(IBattlePass pass, string columnId);
    void BattlePassProgress(IBattlePass pass);
    void BattlePassRewardTaken(IBattlePass pass, int level);
    void BattlePassResult(IBattlePass pass);
}

public sealed class BattlePassAnalyticsWrapper(IBattlePassAnalytics analytics, IDatetimeService datetimeService)
    : IBattlePassAnalyticsWrapper
{
    public void BattlePassUnlocked(IBattlePass pass) => analytics.BattlePassUnlocked(GetId(pass));

    public void BattlePassStarted(IBattlePass pass) => analytics.BattlePassStarted(GetId(pass));

    public void BattlePassClick(IBattlePass pass, int buttonState) =>
        analytics.BattlePassClick(GetId(pass), pass.GetTotalLevel(), buttonState, GetMinutes(pass), GetLastColumn(pass));

    /// <summary>
    /// The column comes from the caller, because the last owned one need not be the one concerned.
    /// </summary>
    public void BattlePassUpgrade(IBattlePass pass, string columnId) =>
        analytics.BattlePassUpgrade(GetId(pass), pass.GetTotalLevel(), GetMinutes(pass), columnId);

    public void BattlePassProgress(IBattlePass pass) =>
        analytics.BattlePassProgress(GetId(pass), pass.GetTotalLevel(), GetMinutes(pass), GetLastColumn(pass));

    /// <summary>
    /// The level also comes from the caller, since a claimed level can lie below the current one.
    /// </summary>
    public void BattlePassRewardTaken(IBattlePass pass, int level) =>
        analytics.BattlePassRewardTaken(GetId(pass), level, GetMinutes(pass), GetLastColumn(pass));

    /// <summary>
    /// The total is also sent split up: main level 30 and renewable level 4 give 34, with lvl 30
    /// and renew_lvl 4. The member names become the JSON keys, so renaming one changes the reported
    /// data.
    /// </summary>
    public void BattlePassResult(IBattlePass pass) =>
        analytics.BattlePassResult(GetId(pass), pass.GetTotalLevel(), JsonConvert.SerializeObject(new
        {
            lvl = pass.GetProgress().Level,
            renew_lvl = pass.GetRenewableProgress().Level,
            reward_line = GetLastColumn(pass),
        }));

    /// <summary>
    /// The number keeps repeated runs apart: pass "a" with number 2 is reported as "a_2".
    /// </summary>
    private static string GetId(IBattlePass pass) => $"{pass.Id}_{pass.AnalyticsRepository.AnalyticsData.LifeTimeNumber}";

    private static string GetLastColumn(IBattlePass pass) => pass.GetAvailableColumns().LastOrDefault("");

    /// <summary>
    /// Whole minutes only; 90 seconds give 1.
    /// </summary>
    private int GetMinutes(IBattlePass pass) => (int)(datetimeService.Now - pass.StartTime).TotalMinutes;
}
