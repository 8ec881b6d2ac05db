/*
 * Takes one press of an ability button from check to effect. The check for targets comes before
 * the payment, so a press with nothing to hit costs no coins. A refusal at either step shows its
 * message and leaves the cooldown unstarted.
 */
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Battle.Map.Abilities;

/// <summary>Checks, pays for and uses the commander's ability in one battle.</summary>
internal sealed class CommanderAbilities(AbilityLevelData levelData)
{
    public async Task TryUse(IAbilityButton button, bool isFreeUse)
    {
        if (levelData.LevelToken.IsCancellationRequested) return;
        var commanderAbility = button.CommanderAbility;
        IAbility ability = new RocketAbility(Db.Instance.AbilitiesStorage.Abilities[commanderAbility], levelData);
        if (!ability.CanUse())
        {
            button.ShowMessage(ROCKET_ABILITY_NO_UNITS);
            return;
        }
        // A free use skips the payment call altogether, so it cannot be refused for lack of coins.
        if (!isFreeUse && !await DataServiceFactory.UserService.UseAbility(commanderAbility))
        {
            button.ShowMessage(ABILITY_NOT_ENOUGH_COINS);
            return;
        }
        Db.Instance.SyncUser();
        if (!isFreeUse) Host.Current.Broker.Publish(new ApplyRewardData(new CoinReward(-commanderAbility.Price, 0)));
        // Not awaited, so the event and the cooldown do not wait for the strike to land.
        ability.Use().Forget();
        Host.Current.Broker.Publish(new UseAbilityData(commanderAbility));
        button.StartCooldown();
    }
}
