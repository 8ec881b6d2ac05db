using Newtonsoft.Json;
using Skirmish.AutoBattle.Chests;
using Skirmish.Data;
using Skirmish.Framework.Conditions;

namespace Skirmish.AutoBattle;

/// <summary>The section "autobattler".</summary>
public sealed record AutoBattlerConfig
{
    /// <summary>The mode is open while all of them hold.</summary>
    public ICondition[] EnableConditions { get; init; } = [];

    [RequiredContent] public ConstantLevelChestConfig LevelChest { get; init; } = new();
    [RequiredContent] public EnemiesSequenceConfig SequenceConfig { get; init; } = new();

    /// <summary>The idle income that rises with every won level.</summary>
    [RequiredContent] public string IdleIncomeId { get; init; } = "";

    public string EventShopId { get; init; } = "";

    [JsonProperty("levelCompleteConfig"), RequiredContent]
    public LevelCompleteConfig LevelComplete { get; init; } = new();

    /// <summary>Unlocks the battle's toggle for using abilities automatically. By default it is unlocked.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public ICondition AutoEnableCondition { get; init; } = new AndCondition();

    /// <summary>Unlocks the battle's toggle for double speed. By default it is unlocked.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public ICondition TimeScaleCondition { get; init; } = new AndCondition();

    /// <summary>Returns why the mode cannot open, or null if it can.</summary>
    public string? FindError() => SequenceConfig switch
    {
        { CycleSkipLevelsCount: < 0 } => "'cycleSkipLevelsCount' must not be negative",
        { MinRandomLevel: < 0 } => "'minRandomLevel' must not be negative",
        { MaxRandomLevel: < 1 } => "'maxRandomLevel' must be at least 1",
        _ when LevelChest.EachLevel < 1 => "'eachLevel' must be at least 1",
        _ => null,
    };

    public sealed record LevelCompleteConfig
    {
        // The converter logs an unreadable reward and returns null.
        public IReward[] Rewards { get; init => field = [.. value.OfType<IReward>()]; } = [];

        /// <summary>The factor of the rewards that watching an ad adds.</summary>
        public float RewardsAdMultiplier { get; init; } = 1;
    }
}

/// <summary>Rewards that are due again after the given number of levels.</summary>
public sealed record AutoBattlerChestRewards(int EachLevel, IReadOnlyList<IReward> Rewards);

/// <summary>The enemies of all levels.</summary>
public sealed record EnemiesSequenceConfig
{
    [RequiredContent] public IReadOnlyList<EnemiesData> Levels { get; init; } = [];

    /// <summary>How many of the first levels are left out when the list repeats.</summary>
    public int CycleSkipLevelsCount { get; init; }

    /// <summary>Each level after the list needs this much more combat power than the one before it.</summary>
    public float CycleCombatPower { get; init; }

    /// <summary>The smallest and largest number of levels by which an enemy unit is raised at once.</summary>
    public int MinRandomLevel { get; init; }

    /// <inheritdoc cref="MinRandomLevel"/>
    public int MaxRandomLevel { get; init; }
}

/// <summary>The enemies of one level.</summary>
public sealed record EnemiesData
{
    /// <summary>In the order of the places. Null leaves a place free.</summary>
    [JsonProperty("units", Required = Required.Always)] public IReadOnlyList<string?> UnitIds { get; init; } = [];

    /// <summary>The units are raised until they have it together.</summary>
    public int CombatPower { get; init; }
}
