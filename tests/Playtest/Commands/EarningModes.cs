using Skirmish.Data;
using Skirmish.Data.Rewards;

namespace Skirmish.Playtest.Commands;

internal enum Mode { Campaign, Arena, AutoBattle, Events, Shop }

/// <summary>
/// Finds the mode that a reward comes from. What a mode's own coins buy counts for the mode, and so do the contents of the chests
/// that its keys open. What coins, diamonds, sparks and money buy counts for the shop.
/// </summary>
internal sealed class EarningModes
{
    private const string FreeChest = $"{ShopData.DEFAULT_SHOP_ID}/rare_chest";

    // The unused keys of each chest, in the order in which they were earned.
    private readonly Dictionary<string, Queue<Mode>> keys = [];
    private (long Frame, Mode Earner) payment;

    /// <summary>A new session counts its frames from 0.</summary>
    public void Restart() => payment = (-1, Mode.Shop);

    /// <summary>The purchase grants its rewards in the same frame.</summary>
    public void Pay(IClientReward price)
    {
        var earner = price switch { ArenaCoinsReward => Mode.Arena, EventCoinsReward => Mode.AutoBattle, _ => Mode.Shop };
        for (var i = 0; price is KeyReward && i < -price.Amount; i++)
            if (keys.GetValueOrDefault(price.Id)?.TryDequeue(out earner) != true) earner = Mode.Events;
        payment = (Frames.Count, earner);
    }

    public Mode Earn(IClientReward reward, string placement, bool isInArena)
    {
        var earner = payment.Frame == Frames.Count ? payment.Earner : FindEarner(placement, isInArena);
        if (reward is not KeyReward) return earner;
        if (!keys.TryGetValue(reward.Id, out var unused)) keys[reward.Id] = unused = [];
        for (var i = 0; i < reward.Amount; i++) unused.Enqueue(earner);
        return earner;
    }

    private static Mode FindEarner(string placement, bool isInArena) => placement switch
    {
        Constants.EconomicPlacements.LEVEL_COMPLETE when isInArena => Mode.Arena,
        Constants.EconomicPlacements.LEVEL_COMPLETE or Constants.EconomicPlacements.LEVEL_CHEST => Mode.Campaign,
        FreeChest => Mode.Events,
        _ when placement.StartsWith(ShopData.DEFAULT_SHOP_ID) => Mode.Shop,
        _ when placement.Contains("arena") => Mode.Arena,
        _ when placement.Contains("auto_battler") => Mode.AutoBattle,
        _ => Mode.Events,
    };
}
