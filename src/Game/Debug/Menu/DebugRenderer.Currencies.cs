/*
 * Builds the currency and key cheats and applies them. Each requested amount first passes through
 * Limit, which trims it against the current balance. Coins and diamonds then go to the user
 * service as rewards that may be negative, while arena and event coins are granted as rewards but
 * taken away as purchases. Currency changes end with a user sync and a published message, key
 * changes with the sync alone.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Economy.Repositories;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Debug.Menu;

public sealed partial class DebugRenderer
{
    public const int MaxBalance = 1_000_000_000;

    private const string CurrencyPlacement = "debug_menu", RareChest = "rare_chest", EpicChest = "epic_chest";

    private User User => database.User.Value;

    private void BuildCurrencies()
    {
        AddGroups("Soft Currency", "Coins", AddCoins, [100, 1000, 10_000, 100_000], [-1, -10, -100, -1000, -10_000, -100_000]);
        AddGroups("Hard Currency", "Diamonds", AddDiamonds,
            [10, 100, 1000, 10_000, 100_000], [-1, -10, -100, -1000, -10_000, -100_000]);
        AddGroups("Currency", "Arena Coins", AddArenaCoins, [10, 100, 1000, 10_000], [-1, -10, -100, -1000, -10_000]);
        AddGroups("Event Currency", "Event Coins", AddEventCoins, [10, 100, 1000, 10_000], []);

        var keys = new ConsoleGroup("Keys");
        keys.Button("Add Rare Key", () => ReceiveKey(RareChest));
        keys.Button("Remove Rare Key", () => RemoveKey(RareChest));
        keys.Button("Add Epic Key", () => ReceiveKey(EpicChest));
        keys.Button("Remove Epic Key", () => RemoveKey(EpicChest));
        keys.Button("Remove All Keys", () =>
        {
            RemoveAllKeys(EpicChest);
            RemoveAllKeys(RareChest);
        });
    }

    /// <summary>
    /// With 300 coins, a request of -1000 is limited to -300 and leaves 0. With 999,999,950 coins,
    /// +100 becomes +50.
    /// </summary>
    public void AddCoins(int amount) => AddToUser(new CoinReward(Limit(amount, User.Coins)));

    public void AddDiamonds(int amount) => AddToUser(new DiamondReward(Limit(amount, User.Diamonds)));

    public void AddArenaCoins(int amount) => AddStored(
        Limit(amount, rewardsRepositoriesService.GetBalance<ArenaCoinsReward>()), count => new ArenaCoinsReward(count),
        count => new ArenaCoinsPrice(count));

    public void AddEventCoins(int amount) => AddStored(
        Limit(amount, rewardsRepositoriesService.GetBalance<EventCoinsReward>()), count => new EventCoinsReward(count),
        count => new EventCoinsPrice(count));

    /// <summary>Returns the part of the change that keeps the balance between 0 and <see cref="MaxBalance"/>.</summary>
    public static int Limit(int amount, int balance) => Math.Clamp(amount, -balance, Math.Max(MaxBalance - balance, 0));

    /// <summary>
    /// The number field uses the same action as the buttons, so a negative number typed there takes
    /// currency away.
    /// </summary>
    private static void AddGroups(string group, string unit, Action<int> add, int[] grants, int[] removals)
    {
        var grantGroup = new ConsoleGroup(group);
        grantGroup.Amounts(unit, add, grants);
        grantGroup.NumberInput($"Add {unit}", add);
        // With no removals, as for event coins, the loop in Amounts adds nothing and this group is
        // not used.
        new ConsoleGroup($"Minus {group}").Amounts(unit, add, removals);
    }

    private void AddToUser(IClientReward reward)
    {
        userService.AddReward(reward, "");
        ShowChange(reward);
    }

    /// <summary>
    /// Expects an amount that is already limited. A negative one is turned round to make a price,
    /// so -50 becomes a purchase for 50, which goes ahead only if the price service allows it.
    /// </summary>
    private void AddStored(int amount, Func<int, IClientReward> createReward, Func<int, IPrice> createPrice)
    {
        if (amount >= 0) rewardsService.Receive(createReward(amount), CurrencyPlacement);
        else if (pricesService.CanPurchase(createPrice(-amount), CurrencyPlacement))
            pricesService.Purchase(createPrice(-amount), CurrencyPlacement, CurrencyPlacement);
        ShowChange(createReward(amount));
    }

    private void ShowChange(IClientReward reward)
    {
        database.SyncUser();
        Host.Current.Broker.Publish(new ApplyRewardData(reward));
    }

    private void ReceiveKey(string id) => AddKeys(id, 1);
    private void RemoveKey(string id) => AddKeys(id, -1);
    /// <summary>
    /// Limit cuts this down to the number of keys owned: with 7 keys it becomes -7, which leaves 0.
    /// </summary>
    private void RemoveAllKeys(string id) => AddKeys(id, -MaxBalance);

    private void AddKeys(string id, int amount)
    {
        // A chest without an entry counts as 0 keys, so removing a key from it gives a change of
        // 0.
        rewardsService.Receive(new KeyReward(id, Limit(amount, User.LootBoxKeys.GetValueOrDefault(id))), "");
        database.SyncUser();
    }
}
