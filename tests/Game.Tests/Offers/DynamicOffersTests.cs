/*
 * Checks how offer templates in the configuration turn into concrete offers. Each test writes an
 * activity "deal" whose offer "pack" is such a template and starts the game. It then either
 * resolves the template through Lookup or activates the activity and inspects the offer kept in
 * Actives. Configuration sections have to be written before the Start or Restart that is meant to
 * read them, so the helpers set first and start last.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.Game.Tests.Economy;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;
using Skirmish.Offers.Dynamic;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Offers;

public sealed class DynamicOffersTests : EconomyTest
{
    /// <summary>
    /// Holds bare JSON members without the surrounding braces, because StartWith places them inside
    /// the offer object and appends the id and price after them.
    /// </summary>
    private const string NewUnit = """ "key":"new_unit","addRarity":1,"priority":[0,1] """;

    [Fact]
    public void New_unit_offer_rotates_over_the_types_and_continues_after_a_restart()
    {
        StartWith(NewUnit);
        // Tuple items are evaluated from left to right, so these are three successive lookups.
        // Each one moves the rotation on, and the third wraps back to Badger.
        Assert.Equal(("Badger 1", "Dragonfly 1", "Badger 1"), (Lookup(), Lookup(), Lookup()));

        Restart();
        Own("Swift");
        // The position in the rotation has to survive the restart: a rotation that began anew
        // would try Badger's type first again.
        Assert.Equal("Tempest 1", Lookup());
    }

    [Theory]
    [InlineData("Anvil", 9, 0, null)]
    [InlineData("Anvil", 2, 2, "Bastion 1")]
    [InlineData("Volcano", 1, 2, null)]
    public void New_unit_offer_respects_the_rarity_limits_and_skips_excluded_units(
        string bestTank, int addRarity, int minDelta, string? expected)
    {
        StartWith($""" "key":"new_unit","addRarity":{addRarity},"minDeltaRarity":{minDelta},"priority":[0] """);
        Own(bestTank, "Comet", "Maelstrom", "Oracle");
        Assert.Equal(expected, Lookup());
    }

    [Fact]
    public void Saved_new_unit_offer_follows_a_changed_unlock_cost_and_ends_when_the_unit_is_owned()
    {
        StartWith(NewUnit, endsOn: "has_unit_reward");
        Activate();
        // The first number is the price of unlocking a unit, so raising it to 3 must turn the
        // saved "Badger 1" into "Badger 3" once the restart has read the new table.
        SetUpgradeTokens(3, 2, 4);
        Restart();
        Assert.Equal("Badger 3", Describe(Get<IOffersServiceAdapter>().Actives["deal"].Offer));

        Grant(new TokenReward(3, "Badger"));
        // The activity's end condition is expected to have taken effect after this sync, with no
        // restart in between.
        Db.Instance.SyncUser();
        Assert.Empty(Get<IOffersServiceAdapter>().Actives);
    }

    /// <summary>The worth table has no row for these rewards.</summary>
    [Theory]
    [InlineData("""{"key":"attempts","amount":2}""")]
    [InlineData("""{"key":"vip_reward","duration":86400,"rewards":[{"key":"key","id":"new_chest","amount":1}]}""")]
    [InlineData("""{"key":"key","id":"new_chest","amount":1}""")]
    public void Active_offer_keeps_its_unit_after_a_restart(string extraReward)
    {
        StartWith($"{NewUnit},\"rewards\":[{extraReward}]");
        Activate();
        Restart();
        // Only the ending is compared, because the configured extra reward stands before the
        // generated unit in the list.
        Assert.EndsWith("Badger 1", Describe(Get<IOffersServiceAdapter>().Actives["deal"].Offer));
    }

    /// <summary>
    /// Index 0 is the configured chest key, index 1 the VIP reward with its nested token, and index
    /// 2 the unit reward that the template added behind the two configured ones.
    /// </summary>
    [Theory]
    [InlineData("rewards[0].id")]
    [InlineData("rewards[1].rewards[0].id")]
    [InlineData("rewards[2].id")]
    public void Active_offer_with_a_damaged_reward_is_replaced(string path)
    {
        StartWith($$$"""
            {{{NewUnit}}},"rewards":[{"key":"key","id":"rare_chest","amount":1},
              {"key":"vip_reward","duration":86400,"rewards":[{"key":"token","id":"Tank","amount":1}]}]
            """);
        Activate();
        var chunk = Get<IRepositoryService>().Load<JObject>("activities_data")!;
        // The filter finds the saved entry by its key at whatever depth it lies. Replace changes
        // the loaded tree in place, so saving the same chunk stores the damage. A path that
        // matches nothing gives null and fails the test here, not at the final assertion.
        chunk.SelectToken($"$..[?(@.key == 'offer')].value.{path}")!.Replace("damaged");
        Get<IRepositoryService>().Save("activities_data", chunk);
        Restart();
        // The whole offer is serialized so that nested rewards are searched too. The indexer also
        // demands that "deal" is still active, so dropping the activity would not pass.
        Assert.DoesNotContain("damaged", JsonConvert.SerializeObject(Get<IOffersServiceAdapter>().Actives["deal"].Offer));
    }

    [Fact]
    public void Priority_offer_sells_the_first_unowned_unit()
    {
        StartWith(""" "key":"priority_unit","amount":7,"priority":["Tank","Otter"],"rewards":[{"key":"coin","amount":5}] """);
        // Tank comes first in the priority list but is already owned, so Otter is sold, with the
        // template's amount of 7. Once Otter is owned too, nothing is left to sell.
        Assert.Equal("coin 5, Otter 7", Lookup());
        Own("Otter");
        Assert.Null(Lookup());
    }

    // The table's steps cost ten coins per token.
    [Theory]
    [InlineData(new[] { 1, 2, 4, 5, 8 }, 1, "Tank 9, coin 85")]
    [InlineData(new[] { 1, 2, 4, 5, 8 }, 3, "Tank 9, coin 90")]
    [InlineData(new[] { 1, 2, 4, 5, 8 }, 4, "Tank 8, coin 80")]
    [InlineData(new[] { 1, 2 }, 1, "Tank 2, coin 20")]
    public void Upgrade_offer_shrinks_with_the_level_and_rounds_a_partial_level(int[] tokens, int level, string expected)
    {
        // The first entry is the unlock price, so five entries mean a maximum level of 5. The
        // expected values fit a level increase falling evenly from 2.5 at level 1 to 1 at the last
        // step. From level 1 that is 2 + 4 + half of 5 = 8.5 tokens, rounded up to 9, with 20 + 40
        // + 25 = 85 coins. From level 3 it is 1.5 levels: 5 + half of 8 = 9 tokens and 90 coins.
        StartWithUpgradeOffer(tokens);
        UpgradeTank(level);
        Assert.Equal(expected, Lookup(new StringParameter("Tank")));
    }

    [Fact]
    public void Upgrade_offer_takes_the_rarest_unit_with_coefficients_and_refuses_units_that_it_cannot_upgrade()
    {
        StartWithUpgradeOffer(1, 2, 4, 5, 8);
        Own("Badger", "Anvil");
        // Without a parameter the template picks the unit itself and adds the configured diamond.
        // Badger's increase is one level, hence the second entry: 2 tokens and 20 coins.
        Assert.Equal("Badger 2, coin 20, diamond 1", Lookup());

        UpgradeTank(level: 5);
        // The ids cover different refusals: Tank is at the maximum level, Anvil is owned but
        // outside the two rarities with coefficients, Otter is not owned, and the last id names no
        // unit.
        Assert.All(["Tank", "Anvil", "Otter", "unknown"], id => Assert.Null(Lookup(new StringParameter(id))));
    }

    [Fact]
    public void Upgrade_activity_ends_when_its_unit_reaches_the_maximum_level()
    {
        StartWithUpgradeOffer(1, 2, 4);
        Activate();
        UpgradeTank(level: 2);
        // Three entries make level 3 the maximum, so level 2 must leave the activity running.
        Assert.Single(Get<IOffersServiceAdapter>().Actives);
        UpgradeTank(level: 3);
        Assert.Empty(Get<IOffersServiceAdapter>().Actives);
    }

    /// <summary>
    /// Keeps the order of the rewards, which the expected strings depend on, and leaves out those
    /// that are not client rewards.
    /// </summary>
    private static string Describe(IOffer offer) =>
        string.Join(", ", offer.Rewards.OfType<IClientReward>().Select(reward => $"{reward.Id} {reward.Amount}"));

    /// <summary>Returns null if the template cannot be received.</summary>
    private string? Lookup(params IParameter[] parameters)
    {
        // The service is expected to return true even for a template that cannot be received; the
        // sign of that case is an offer that is still dynamic.
        Assert.True(Get<IOffersService>().TryGetOffer("pack", out var offer, parameters));
        Assert.Empty(Errors);
        return offer is IDynamicOffer ? null : Describe(offer);
    }

    /// <summary>
    /// The members are pasted in front of a comma, so they must be non-empty and must not end with
    /// one. The endsOn key becomes the activity's only deactivation condition.
    /// </summary>
    private void StartWith(string offerMembers, string endsOn = "is_ended")
    {
        SetSection("offers", $$$"""
            {"activities":[{"key":"offer","id":"deal","activateConditions":[{"key":"can_receive_dynamic_offer"}],
              "deactivateConditions":[{"key":"{{{endsOn}}}"}],
              "offer":{ {{{offerMembers}}},"id":"pack","price":{"key":"diamonds_price","value":5} } }]}
            """);
        Start();
    }

    private void StartWithUpgradeOffer(params int[] tokens)
    {
        SetUpgradeTokens(tokens);
        StartWith("""
            "key":"upgrade_unit","priority":[1,0],"rewards":[{"key":"diamond","amount":1}],"coefficientsByRateTypes":[
              {"rareType":0,"increaseLevelMax":2.5,"increaseLevelMin":1},{"rareType":1,"increaseLevelMax":1,"increaseLevelMin":1}]
            """, endsOn: "is_unit_max_level_activity");
    }

    /// <summary>
    /// Gives every rarity the same steps, so expected prices don't depend on a unit's rarity. The
    /// array starts with the unlock price, and its length is the maximum level. It only writes the
    /// section; the caller must start or restart afterwards.
    /// </summary>
    private void SetUpgradeTokens(params int[] tokens)
    {
        var steps = tokens.Select(amount => new { coinsPrice = new { value = amount * 10 }, tokenPrice = new { amount } });
        var upgrades = Enum.GetValues<RareType>()
            .Select(rareType => new { rareType, levelUpDataArray = steps, coefficients = new { } });
        SetSection("units_upgrades", JsonConvert.SerializeObject(new { upgrades }));
    }

    private void Activate() => Get<IActivitiesService>().Activate(Get<IActivitiesService>().Activities["deal"]);

    /// <summary>
    /// One token per id is enough to own the unit while the table's unlock price is 1.
    /// </summary>
    private void Own(params string[] unitIds)
    {
        foreach (var id in unitIds) Grant(new TokenReward(1, id));
    }

    /// <summary>
    /// The level is a target, not an increment, so a second call continues from the current level.
    /// The grants far exceed the longest table, which needs 19 tokens and 190 coins from level 1 to
    /// 5. The loop counts attempts and ignores their results, so a refused upgrade leaves the unit
    /// below the target instead of looping forever.
    /// </summary>
    private void UpgradeTank(int level)
    {
        Grant(new TokenReward(100, "Tank"));
        Grant(new CoinReward(1000));
        for (var current = Me.UserUnits["Tank"].Level; current < level; current++) UserService.TryUpgradeUnit("Tank");
        Db.Instance.SyncUser();
    }
}
