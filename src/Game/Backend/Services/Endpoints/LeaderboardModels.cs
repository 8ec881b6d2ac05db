namespace Skirmish.Backend.Services.Endpoints;

/// <summary>A league table of the publisher's services.</summary>
public interface ILeaderboard
{
    string? Id { get; }
    string? Name { get; }

    /// <summary>Null if the table is never reset.</summary>
    IResetSettings? ResetSettings { get; }

    /// <summary>Null if the table has none.</summary>
    IReadOnlyList<ILeague>? Leagues { get; }

    DateTime? StartTime { get; }
    DateTime? EndTime { get; }
}

public interface ILeague
{
    IDivisions Divisions { get; }
    int PromoteNumber { get; }
    int RewardTop { get; }
}

public interface IDivisions
{
    int Number { get; }
    int PlayersNumber { get; }
}

public interface IResetSettings
{
    string? Schedule { get; }
    bool ResetScore { get; }
    bool Promotions { get; }
    bool Shuffle { get; }
}

public sealed class LeaderboardModel(Leaderboard leaderboard) : ILeaderboard
{
    private readonly Leaderboard _internal = leaderboard;

    public string? Id => _internal.Id;
    public string? Name => _internal.Name;

    public IResetSettings? ResetSettings { get; } =
        leaderboard.ResetRules == null ? null : new ResetModel(leaderboard.ResetRules);

    public IReadOnlyList<ILeague>? Leagues { get; } =
        leaderboard.LeagueRules?.Select(rules => new LeagueModel(rules)).ToArray();

    public DateTime? StartTime => _internal.StartTime;
    public DateTime? EndTime => _internal.EndTime;
}

public sealed class LeagueModel(LeaderboardLeagueRules rules) : ILeague
{
    private readonly LeaderboardLeagueRules _internal = rules;

    public IDivisions Divisions { get; } = new DivisionsModel(rules.DivisionRules);
    public int PromoteNumber => _internal.PromoteNumber;
    public int RewardTop => _internal.RewardTop;
}

public sealed class DivisionsModel(LeaderboardDivisionRules? rules) : IDivisions
{
    private readonly LeaderboardDivisionRules? _internal = rules;

    public int Number => _internal?.Amount ?? 0;
    public int PlayersNumber => _internal?.PlayersNumber ?? 0;
}

public sealed class ResetModel(LeaderboardResetRules rules) : IResetSettings
{
    private readonly LeaderboardResetRules _internal = rules;

    public string? Schedule => _internal.Schedule;
    public bool ResetScore => _internal.ResetScore;
    public bool Promotions => _internal.Promotions;
    public bool Shuffle => _internal.Shuffle;
}
