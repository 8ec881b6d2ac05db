using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Cycles;

namespace Skirmish.Arena.Configs;

/// <summary>The section "arena".</summary>
public sealed record ArenaConfig
{
    /// <summary>The arena opens when the player has completed this many levels; 0 keeps it closed.</summary>
    public int AfterLevel { get; init; }

    public string ShopId { get; init; } = "";

    /// <summary>Granted for every win in addition to the level's rewards.</summary>
    public IReward[] AdditionalRewards { get; init => field = WithoutUnreadable(value); } = [];

    /// <summary>The factor of a win's rewards if the player watches an ad.</summary>
    public float RewardsMultiplier { get; init; } = 1;

    public LeaderboardConfig LeaderboardConfig { get; init; } = new();
    public AttemptsConfig AttemptsConfig { get; init; } = new();
    public ArenaPointsConfig PointsConfig { get; init; } = new();
    public ArenaSeasonConfig SeasonConfig { get; init; } = new();
    public ArenaEnemiesConfig EnemiesConfig { get; init; } = new();
    public ArenaRefreshesConfig RefreshesConfig { get; init; } = new();
    public ArenaDailyConfig DailyConfig { get; init; } = new();
    public ArenaLevels Levels { get; init; } = new();
    public AdaptiveAiConfig AdaptiveAiConfig { get; init; } = new();

    /// <summary>Returns why the arena cannot run, or null if it can.</summary>
    public string? FindError() => this switch
    {
        { LeaderboardConfig.CountEnemies: < 3 } => "'countEnemies' must be at least 3",
        { PointsConfig: not { WinCoefficient: > 0, LoseCoefficient: > 0 } } =>
            "'winCoefficient' and 'loseCoefficient' must be above 0",
        { SeasonConfig.Duration: <= 0 } => "'seasonConfig.duration' must be above 0",
        { Levels.Levels.Length: 0 } => "'levels' is empty",
        _ when AttemptsConfig.DiamondsCosts.Length < AttemptsConfig.PaidCount =>
            "'diamondsCosts' needs one price per bought attempt",
        _ => EnemiesConfig.FindError(LeaderboardConfig.CountEnemies),
    };

    // The converters log an unreadable reward and return null.
    internal static T[] WithoutUnreadable<T>(T?[] rewards) where T : class => [.. rewards.OfType<T>()];
}

/// <param name="StartPoints">Everybody's points at the start of a season.</param>
public sealed record LeaderboardConfig(int CountEnemies = 0, int StartPoints = 0);

/// <summary>The daily attempts.</summary>
public sealed record AttemptsConfig
{
    public int StartCount { get; init; }

    /// <summary>How many more can be bought a day.</summary>
    public int PaidCount { get; init; }

    /// <summary>The price of each bought attempt of a day, in order.</summary>
    public int[] DiamondsCosts { get; init; } = [];
}

/// <summary>See <see cref="Fights.ArenaPointsManager"/>.</summary>
public sealed record ArenaPointsConfig(int BaseRewardPoints = 0, float WinCoefficient = 0, float LoseCoefficient = 0);

public sealed record ArenaSeasonConfig
{
    /// <summary>In seconds.</summary>
    public int Duration { get; init => field = (int)Math.Min(value, CycleData.MaxDuration); }

    /// <summary>A season starts on the current day instead of the last Monday.</summary>
    public bool IsStartFromCurrentTime { get; init; }

    /// <summary>The first element belongs to the first place.</summary>
    public ArenaPlaceRewards[] PlaceRewards { get; init; } = [];
}

public sealed record ArenaDailyConfig
{
    /// <inheritdoc cref="ArenaSeasonConfig.PlaceRewards"/>
    public ArenaPlaceRewards[] PlaceRewards { get; init; } = [];
}

public sealed record ArenaPlaceRewards
{
    public IClientReward[] Rewards { get; init => field = ArenaConfig.WithoutUnreadable(value); } = [];
}

/// <param name="FreeCount">New lists of opponents that are free each day.</param>
/// <param name="BaseCostDiamonds">The price of the first bought list of a day. Each further one costs this much more.</param>
public sealed record ArenaRefreshesConfig(int FreeCount = 0, int BaseCostDiamonds = 0);

/// <summary>The levels of the fights, played in order and then again from the first.</summary>
public sealed record ArenaLevels
{
    public Level[] Levels { get; init; } = [];

    public Level this[int index] => Levels[index % Levels.Length];
}
