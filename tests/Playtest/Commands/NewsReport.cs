using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;
using Skirmish.Offers.RelicSummon;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// Lists what the player meets for the first time: units, maps and squads to fight, events and shops, the best arena place so far
/// and account levels. Offers for money do not count, and neither does the repetition of an event.
/// </summary>
internal sealed class NewsReport(DaysRecord record)
{
    private readonly List<string> today = [];
    private readonly List<int> newsDays = [0];
    private int day;

    public void AddLevel(string name) => Add($"level {name}");

    /// <summary>Returns the day's news.</summary>
    public string FinishDay(GameSession game)
    {
        day++;
        var user = Db.Instance.User.Value;
        foreach (var id in user.UserUnits.Keys) Add($"unit {id}");
        foreach (var activity in game.Get<IActivitiesService>().ActiveActivities.Values)
            if (activity is IRelicSummonActivity or not IViewActivity) Add($"event {activity.Id}");
        Add($"account level {user.AccountLevelData.Level}");
        if (game.Get<IArenaFacade>() is { IsStarted: true, Leaderboard: var leaderboard }
            && leaderboard.GetMyRank() < record.BestArenaPlace)
            Add($"arena place {record.BestArenaPlace = leaderboard.GetMyRank()}");
        if (game.Get<IAutoBattlerService>() is { IsStarted: true } mode)
            Add($"squad {string.Join('+', mode.GetCurrentLevelData().Units.Select(unit => unit?.Id))}");
        if (today.Count > 0) newsDays.Add(day);
        var text = today.Count == 0 ? "nothing new" : $"new: {string.Join(", ", today)}";
        today.Clear();
        return text;
    }

    private int LongestGap => newsDays.Append(day + 1).Zip(newsDays.Skip(1).Append(day + 1), (from, to) => to - from - 1).Max();

    public TargetFigure LongestGapFigure => new("days in a row with nothing new", LongestGap, 0, 1);

    public override string ToString() =>
        $"something new on {newsDays.Count - 1} of {day} days, at most {LongestGap} days in a row without";

    private void Add(string news)
    {
        if (record.News.Add(news)) today.Add(news);
    }
}
