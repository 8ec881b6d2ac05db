/*
 * Presents the wire records of league tables as read-only interfaces. LeaderboardModel copies the
 * plain values in its constructor and wraps the nested rules: each league becomes a LeagueModel
 * with a DivisionsModel, and the reset rules become a ResetModel. The two innermost models hold on
 * to their record and read from it.
 */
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
    public string? Id { get; } = leaderboard.Id;
    public string? Name { get; } = leaderboard.Name;

    public IResetSettings? ResetSettings { get; } =
        leaderboard.ResetRules == null ? null : new ResetModel(leaderboard.ResetRules);

    /// <summary>
    /// Null stays null and an empty list stays empty. ToArray builds the models once, so later
    /// reads return the same leagues.
    /// </summary>
    public IReadOnlyList<ILeague>? Leagues { get; } =
        leaderboard.LeagueRules?.Select(rules => new LeagueModel(rules)).ToArray();

    public DateTime? StartTime { get; } = leaderboard.StartTime;
    public DateTime? EndTime { get; } = leaderboard.EndTime;
}

public sealed class LeagueModel(LeaderboardLeagueRules rules) : ILeague
{
    /// <summary>
    /// Not null even if the server sent no division rules, so callers can read it without a check.
    /// </summary>
    public IDivisions Divisions { get; } = new DivisionsModel(rules.DivisionRules);
    public int PromoteNumber { get; } = rules.PromoteNumber;
    public int RewardTop { get; } = rules.RewardTop;
}

public sealed class DivisionsModel(LeaderboardDivisionRules? rules) : IDivisions
{
    /// <summary>
    /// Missing rules read as 0, which callers cannot tell from a 0 sent by the server.
    /// </summary>
    public int Number => rules?.Amount ?? 0;
    public int PlayersNumber => rules?.PlayersNumber ?? 0;
}

public sealed class ResetModel(LeaderboardResetRules rules) : IResetSettings
{
    public string? Schedule => rules.Schedule;
    public bool ResetScore => rules.ResetScore;
    public bool Promotions => rules.Promotions;
    public bool Shuffle => rules.Shuffle;
}
