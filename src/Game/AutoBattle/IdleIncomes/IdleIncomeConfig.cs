using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Conditions;

namespace Skirmish.AutoBattle.IdleIncomes;

/// <summary>The section "idle_incomes".</summary>
public sealed record IdleIncomes
{
    [JsonProperty("values"), RequiredContent] public IdleIncomeConfig[] Values { get; init; } = [];
}

public sealed record IdleIncomeConfig
{
    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = "";

    /// <summary>The income starts once all hold.</summary>
    [JsonProperty("enableConditions"), RequiredContent] public ICondition[] EnableConditions { get; init; } = [];

    [JsonProperty("incomes"), RequiredContent] public IncomeConfig[] Incomes { get; init; } = [];
    [JsonProperty("speedUp")] public IdleIncomeSpeedUpConfig SpeedUp { get; init; } = new();

    /// <summary>Nothing accrues after this time without a claim.</summary>
    [JsonProperty("maxDurationSeconds"), RequiredContent] public float MaxDurationSeconds { get; init; }

    /// <summary>Returns why the income cannot run, or null if it can.</summary>
    public string? FindError() => this switch
    {
        { MaxDurationSeconds: <= 0 } => $"'maxDurationSeconds' of '{Id}' must be above 0",
        { SpeedUp: { Count: > 0, Price: null } } => $"'speedUp' of '{Id}' needs a 'price'",
        _ when !Incomes.All(income => income.Reward is IMutableReward) => $"A 'reward' of '{Id}' has no amount to set",
        _ => null,
    };
}

/// <summary>
/// What accrues of one reward. Per hour it is <see cref="StartValue"/> at level 1, and the step to level n + 1 adds
/// C + A × n^B, but at least <see cref="MinCoefficient"/>.
/// </summary>
public sealed record IncomeConfig
{
    /// <summary>Its own amount is ignored.</summary>
    [JsonProperty("reward"), RequiredContent] public IReward Reward { get; init; } = null!;

    [JsonProperty("startValue"), RequiredContent] public float StartValue { get; init; }
    [JsonProperty("a")] public float A { get; init; }
    [JsonProperty("b")] public float B { get; init; }
    [JsonProperty("c")] public float C { get; init; }
    [JsonProperty("minCoefficient")] public float MinCoefficient { get; init; }

    public float GetPerSecond(int level)
    {
        var perHour = StartValue;
        for (var n = 1; n < level; n++) perHour += Math.Max(C + A * MathF.Pow(n, B), MinCoefficient);
        return perHour / 60 / 60;
    }

    public IReward CreateReward(int level, int seconds)
    {
        var reward = (IMutableReward)((IMutableReward)Reward).Copy();
        reward.ChangeAmount((int)(GetPerSecond(level) * seconds));
        return reward;
    }
}

/// <summary>A speed-up grants the income of some hours at once.</summary>
public sealed record IdleIncomeSpeedUpConfig
{
    /// <summary>Per calendar day.</summary>
    [JsonProperty("count")] public int Count { get; init; }

    [JsonProperty("speedUpSeconds")] public int SpeedUpSeconds { get; init; }
    [JsonProperty("price")] public IPrice Price { get; init; } = null!;
}
