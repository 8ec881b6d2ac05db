/*
 * Checks prices, power and generated squads against a small configuration whose numbers can be
 * added up by hand. The test class is itself the config source: services ask it for a section, and
 * it turns the matching entry of its dictionary into the requested type through JSON. The upgrade
 * service feeds the power calculator, and both feed the unit factory and the bot profiles. A test
 * that needs other settings must replace the entries before it first uses a service.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Generation;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Storage.Configs;

namespace Skirmish.Game.Tests.Data;

/// <summary>Upgrade prices, combat power and enemy generation on a small set of units.</summary>
public sealed class UnitPowerTests : GameTest, IConfigDataService
{
    /// <summary>
    /// Entries may be real config types or anonymous objects, since only their JSON form reaches
    /// the services. The test framework creates a new instance for each test case, so a replaced
    /// entry does not leak into another case.
    /// </summary>
    private readonly Dictionary<string, object> sections = new()
    {
        // A unit's power is 100 + 100 per rarity + 10 per level above 1. There is no uncommon buffer.
        ["units"] = new UnitsWrapper(
        [
            .. from type in Enum.GetValues<UnitType>()
               from rarity in Enum.GetValues<RareType>()[..3]
               where (type, rarity) != (UnitType.Buffer, RareType.Uncommon)
               select new UnitData(rarity == 0 ? $"{type}" : $"{rarity}{type}", rarity, type, Damage(100 + 100 * (int)rarity),
                   null),
        ]),
        ["units_upgrades"] = new UnitsUpgradesWrapper(
        [
            .. Enum.GetValues<RareType>().Select(rarity => new UpgradeUnitsData(
                rarity, [new(new(100), new(10, "")), new(new(200), new(20, "")), new(new(300), new(30, ""))], Damage(10))),
        ]),
        ["combat_power_settings"] = new { damageCoefficient = 1, combatPowerMultiplier = 1 },
        ["account_level_settings"] = new
        {
            levelUpgradeInfo = new[] { new { damageBonus = 10 }, new { damageBonus = 5 }, new { damageBonus = 5 } },
            experienceByRareType = new[] { new { rareType = 0, amount = 5 } },
        },
    };

    private UnitUpgradeService Upgrades
    {
        get
        {
            // Built and initialized on first use and then kept, which leaves a test time to
            // replace sections beforehand.
            if (field == null) (field = new UnitUpgradeService(this, null!)).Initialize();
            return field;
        }
    }

    private CombatPowerCalculator Calculator => new(Upgrades, this);

    /// <summary>
    /// The default constraint makes T? mean a T that may be null for any type, as an explicit
    /// implementation cannot repeat the interface's constraints otherwise. Each call builds a fresh
    /// object, so no service can change the dictionary through it.
    /// </summary>
    T? IConfigDataService.Get<T>(string key) where T : default =>
        ContentJson.Deserialize<T>(key, JsonConvert.SerializeObject(sections[key]));

    private static UnitParameters Damage(float value) => new() { DamageCoefficient = new(false, value) };

    /// <summary>
    /// The steps cost 10, 20 and 30 tokens. From level 0, 35 tokens pay for two steps and the
    /// remaining 5 buy nothing. Start levels above the maximum of 3 count as 3.
    /// </summary>
    [Theory]
    [InlineData(0, 9, 0)]
    [InlineData(0, 30, 2)]
    [InlineData(0, 35, 2)]
    [InlineData(0, 60, 3)]
    [InlineData(3, 500, 3)]
    [InlineData(7, 0, 3)]
    public void Tokens_pay_for_successive_levels(int level, int tokens, int expected) =>
        Assert.Equal(expected, Upgrades.GetLevelByTokens("Tank", level, tokens));

    /// <summary>
    /// Sums the steps above the start up to the target: from 1 to 3 is 200 + 300 coins and 20 + 30
    /// tokens, with 5 experience per token. Both ends are limited to 0 to 3, so -1 to 9 covers all
    /// three steps. A target below the start costs nothing. The maximum flag describes the start
    /// level, not the target.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 100, 10, 50, false)]
    [InlineData(1, 3, 500, 50, 250, false)]
    [InlineData(3, 4, 0, 0, 0, true)]
    [InlineData(2, 1, 0, 0, 0, false)]
    [InlineData(-1, 9, 600, 60, 300, false)]
    public void Upgrade_sums_the_steps_between_two_levels(int from, int to, int coins, int tokens, int experience, bool isMax)
    {
        var state = Upgrades.TargetUnitState("Tank", from, to);
        Assert.Equal(
            (coins, tokens, "Tank", experience, isMax),
            (state.CoinsPrice.Value, state.TokenPrice.Amount, state.TokenPrice.Id, state.ExpReward.Amount, state.IsMaxLevel));
    }

    /// <summary>
    /// Lowering the ability value from 10 to 2.9 takes off 16, which is 2 × (10 - 2). Each of the
    /// two abilities is therefore cut to a whole number by itself, before they are added.
    /// </summary>
    [Theory]
    [InlineData(10, 60)]
    [InlineData(2.9, 44)]
    public void Combat_power_weighs_stats_and_truncates_each_ability(float perAbility, int expected)
    {
        sections["units"] = new UnitsWrapper([new UnitData("Tank", 0, 0, Stats(10, 1, 100), new UnitAdditionalParameters
        {
            CriticalStrike = new CriticalStrike(),
            Dodge = new Dodge(),
        })]);
        // Speed and range are passed as 0 because the helper's defaults of 2 and 3 would otherwise
        // be added as growth at level 2.
        sections["units_upgrades"] = new UnitsUpgradesWrapper([new UpgradeUnitsData(0, [], Stats(4, 0.5f, 40, 0, 0))]);
        sections["combat_power_settings"] = new Skirmish.Data.Settings.CombatPowerSettings(2, 1, 0.5f, 1, 0.1f, perAbility, 0.5f);
        Assert.Equal(expected, Calculator.Calculate([new UserUnit("Tank", 2)]));

        static UnitParameters Stats(float damage, float attackSpeed, float health, float speed = 2, float range = 3) =>
            new(new(false, damage), new(false, attackSpeed), new(false, speed), new(false, range), new(false, health));
    }

    /// <summary>
    /// Four common units start at 100 each, so level 1 totals 400, each raise adds 10 and the
    /// highest total is 480. The expected text holds one level digit per unit, in the order the
    /// generator returns them.
    /// </summary>
    [Theory]
    [InlineData(410, -1, "1111")] // On target at level 1.
    [InlineData(440, -1, "2222")]
    [InlineData(480, 0.01f, "3333")]
    [InlineData(400, 0, "2221")] // The fourth raise would exceed the target.
    [InlineData(440, 0, "3332")] // A power equal to the upper bound is neither on target nor above it.
    [InlineData(100, 0.05f, "1111")]
    [InlineData(9000, 0.05f, "3333")] // Stops at the maximum level.
    [InlineData(9000, 2, "1111")]
    public void Generator_levels_units_up_towards_the_target(int target, float error, string levels)
    {
        var units = Generate(new UnitsGenerateParameter([], target, 0, 0, error, Seed: 1));
        Assert.Equal(levels, string.Concat(units.Values.Select(unit => unit.Level)));
    }

    [Fact]
    public void Generator_draws_rarities_around_the_reference_units()
    {
        // Rarity may move one step either way from the reference unit of the same type; a type
        // without a reference starts from the lowest. So the tank is uncommon or rare, and the
        // buffer stays common because it has no uncommon form. Sixty seeds are enough for each
        // possible unit to turn up.
        var sets = Enumerable.Range(0, 60).Select(seed => Generate(new(["RareTank", "Helicopter"], 0, -1, 1, Seed: seed)));
        Assert.Equal(
            ["Buffer", "Helicopter", "Hovercraft", "RareTank", "UncommonHelicopter", "UncommonHovercraft", "UncommonTank"],
            sets.SelectMany(set => set.Values).Select(unit => unit.Id).Distinct().Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Generator_repeats_a_seed_and_can_use_the_default_units()
    {
        var parameter = new UnitsGenerateParameter([], 5000, 0, 2, Seed: 7);
        // The strict comparison also rejects members that exist on one side only.
        Assert.Equivalent(Generate(parameter), Generate(parameter), strict: true);
        // The default units come at level 1 in spite of the target of 5000 and the wider rarity
        // range.
        Assert.Equal(
            [("Tank", 1), ("Helicopter", 1), ("Hovercraft", 1), ("Buffer", 1)],
            Generate(parameter with { MustUseDefaultUnits = true }).Values.Select(unit => (unit.Id, unit.Level)));
    }

    /// <summary>
    /// The damage bonuses add up to 10, 15 and 20 percent over the three account levels. A share of
    /// 0.1 is met by level 1, 0.11 needs level 2, and 5 is out of reach and ends at level 3.
    /// Without a units share there is no modified tank, which reads as 0 here, and the level also
    /// ends at 3.
    /// </summary>
    [Theory]
    [InlineData(1f, null, 0, 100)]
    [InlineData(1f, 0f, 0, 100)]
    [InlineData(1f, 0.1f, 1, 110)]
    [InlineData(1f, 0.11f, 2, 115)]
    [InlineData(1f, 5f, 3, 120)]
    [InlineData(null, 0.1f, 3, 0)]
    public void Bot_gets_the_lowest_account_level_that_adds_its_share(float? units, float? share, int level, float damage)
    {
        var service = new BotGameProfileService(new UnitDataFactory(Upgrades, Calculator),
            new AccountLevelService(Calculator, this));
        var profile = service.Create(new ProfileArgs("Bot", "", 400, new([], 400, 0, 0, Seed: 1), new(units, share)));
        Assert.Equal(level, profile.AccountLevel);
        Assert.Equal(damage, profile.ModifiedUnits.GetValueOrDefault(UnitType.Tank)?.Parameters.DamageCoefficient.Value ?? 0, 3);
        // The account bonus may only appear in the modified units; the base units keep their 100.
        Assert.All(profile.BaseUnits.Values, unit => Assert.Equal(100, unit.Parameters.DamageCoefficient.Value));
    }

    /// <summary>
    /// Uses a new factory per call, so equal results for one seed cannot come from state held in a
    /// factory.
    /// </summary>
    private IReadOnlyDictionary<UnitType, UpgradedUnitData> Generate(UnitsGenerateParameter parameter) =>
        new UnitDataFactory(Upgrades, Calculator).CreateUnits(parameter);
}
