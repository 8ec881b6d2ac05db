/*
 * Uses the airstrike of a real level through TryUseAbility, with a fake button that records
 * cooldowns and messages in one list. The order of that list shows how each attempt ended: no
 * target, free use, paid use, too few coins.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Abilities;
using Skirmish.Data;
using Skirmish.Data.Commanders;
using Skirmish.Data.Rewards;
using Skirmish.Game.Tests.App;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class AbilityPaymentTests : JourneyTest
{
    [Fact]
    public void Airstrike_needs_a_target_and_its_price_unless_it_is_free()
    {
        Start();
        var level = Host.Run(() => SingleLevel.Open("air_strike"));
        var button = new FakeButton(Db.Instance.AbilitiesStorage.Abilities.Keys.Single());
        var price = button.CommanderAbility.Price;
        // Tops the player up to exactly one price, so a single paid use empties the purse.
        UserService.AddReward(new CoinReward(price - Me.Coins), "test");

        // No squad is out yet, so this attempt ends in a message and costs nothing.
        level.TryUseAbility(button, isFreeUse: false);
        RunUntil(() => level.UnitsObserver.Units.Any());
        level.TryUseAbility(button, isFreeUse: true);
        Assert.Equal(price, Me.Coins);
        level.TryUseAbility(button, isFreeUse: false);
        level.TryUseAbility(button, isFreeUse: false);

        Assert.Equal(["rocket_ability_no_units", "cooldown", "cooldown", "ability_not_enough_coins"], button.Events);
        // The free use counts in the analytics too: one free and one paid make 2.
        Assert.Equal((0, 2), (Me.Coins, level.LevelAnalyticsData.UseAbilityCount));
        Assert.Empty(Errors);
    }

    private sealed record FakeButton(CommanderAbility CommanderAbility) : IAbilityButton
    {
        public List<string> Events { get; } = [];

        public void StartCooldown() => Events.Add("cooldown");
        public void ShowMessage(string key) => Events.Add(key);
    }
}
