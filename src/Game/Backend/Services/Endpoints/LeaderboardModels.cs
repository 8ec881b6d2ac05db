namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A league table of the publisher's services.</summary>
public sealed record LeaderboardModel(
    string? Id, string? Name, ResetModel? ResetSettings, IReadOnlyList<LeagueModel>? Leagues, DateTime? StartTime,
    DateTime? EndTime)
{
    public LeaderboardModel(Leaderboard leaderboard) : this(
        leaderboard.Id, leaderboard.Name, leaderboard.ResetRules == null ? null : new ResetModel(leaderboard.ResetRules),
        leaderboard.LeagueRules?.Select(rules => new LeagueModel(rules)).ToArray(), leaderboard.StartTime, leaderboard.EndTime)
    {
    }
}

public sealed record ResetModel(string? Schedule, bool ResetScore, bool Promotions, bool Shuffle)
{
    public ResetModel(LeaderboardResetRules rules) : this(rules.Schedule, rules.ResetScore, rules.Promotions, rules.Shuffle) { }
}

public sealed record LeagueModel(DivisionsModel Divisions, int PromoteNumber, int RewardTop)
{
    public LeagueModel(LeaderboardLeagueRules rules)
        : this(new DivisionsModel(rules.DivisionRules), rules.PromoteNumber, rules.RewardTop)
    {
    }
}

public sealed record DivisionsModel(int Number, int PlayersNumber)
{
    public DivisionsModel(LeaderboardDivisionRules? rules) : this(rules?.Amount ?? 0, rules?.PlayersNumber ?? 0) { }
}
