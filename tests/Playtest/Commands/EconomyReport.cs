using System.Reactive.Linq;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Presentation;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

internal enum Mode { Campaign, Arena, AutoBattle, Events, Shop }

/// <summary>
/// What the player earns in each mode, spends and keeps in a week. What a mode's own coins buy counts for the mode, and so do the
/// contents of the chests that its keys open. What coins, diamonds and sparks buy is no mode's earning.
/// </summary>
internal sealed class EconomyReport
{
    private static readonly string[] currencies =
        ["coin", "diamond", "token", "key", "arena_coins", "event_coins", "summon_spark"];

    private readonly Dictionary<(string Currency, string Source), int> earned = [], spent = [];
    private readonly Dictionary<(string Currency, string Id), int> balances = [];
    private readonly Dictionary<string, double> mostLeft = [];
    private readonly Dictionary<Mode, double> diamonds = [], allDiamonds = [], minutes = [];
    private readonly Dictionary<(Mode Mode, string Currency), int> modeTotals = [];

    // The unused keys of each chest, in the order in which they were earned.
    private readonly Dictionary<string, Queue<Mode>> keys = [];
    private GameSession? game;
    private (long Frame, Mode Earner) payment;
    private (Mode Mode, double Since) playing;
    private int days;

    /// <summary>Call it at the start of a day. The day's time counts for the modes that <see cref="Play"/> names.</summary>
    public void Observe(GameSession session)
    {
        (game, payment, playing) = (session, (-1, Mode.Shop), (Mode.Campaign, 0));
        days++;
        var values = session.Service<IProfitUtil>().ConvertTable;
        session.Get<ICurrencyAnalytics>().CurrencyChangeObservable
            .Where(change => currencies.Contains(((IClientReward)change.Reward).Key))
            .Subscribe(change => Add(change, (IClientReward)change.Reward, values));
    }

    public void Play(Mode mode)
    {
        minutes[playing.Mode] = minutes.GetValueOrDefault(playing.Mode) + (game!.Seconds - playing.Since) / 60;
        playing = (mode, game.Seconds);
    }

    /// <summary>Describes the days since the last call.</summary>
    public string FinishWeek()
    {
        var lines = currencies.Where(currency => earned.Keys.Any(entry => entry.Currency == currency)).Select(currency =>
        {
            var (income, left) = (Sum(earned, currency), balances.Where(entry => entry.Key.Currency == currency).Sum(entry => entry.Value));
            mostLeft[currency] = Math.Max(mostLeft.GetValueOrDefault(currency), left / (double)Math.Max(income, 1));
            return $"  {currency,-12} +{income} ({List(earned, currency)}), -{Sum(spent, currency)} ({List(spent, currency)}), {left} left";
        }).ToList();
        var text = string.Join('\n',
        [
            Invariant($"{minutes.Values.Sum() / days:0} minutes a day ({ListTimes()}), {diamonds.Values.Sum() / days:0} diamonds' worth: ")
                + DescribeShares(diamonds),
            .. lines,
        ]);
        foreach (var (mode, value) in diamonds) allDiamonds[mode] = allDiamonds.GetValueOrDefault(mode) + value;
        earned.Clear();
        spent.Clear();
        diamonds.Clear();
        minutes.Clear();
        days = 0;
        return text;
    }

    public override string ToString() => Invariant($"{DescribeShares(allDiamonds)}; auto-battle {Share("coin")} of the coins and ")
        + $"{Share("token")} of the tokens; most left after a week, in weeks' earnings: "
        + string.Join(", ", mostLeft.Select(entry => Invariant($"{entry.Key} {entry.Value:0.0}")));

    private static int Sum(Dictionary<(string Currency, string Source), int> changes, string currency) =>
        changes.Where(entry => entry.Key.Currency == currency).Sum(entry => entry.Value);

    private static string List(Dictionary<(string Currency, string Source), int> changes, string currency) =>
        string.Join(", ", changes.Where(entry => entry.Key.Currency == currency).OrderByDescending(entry => entry.Value)
            .Select(entry => $"{entry.Key.Source} {entry.Value}"));

    private static string DescribeShares(Dictionary<Mode, double> values) => string.Join(", ", values.OrderBy(entry => entry.Key)
        .Select(entry => Invariant($"{entry.Key} {100 * entry.Value / values.Values.Sum():0}%")));

    private string ListTimes() => string.Join(", ",
        minutes.OrderBy(entry => entry.Key).Select(entry => Invariant($"{entry.Key} {entry.Value / days:0}")));

    private string Share(string currency)
    {
        var total = modeTotals.Where(entry => entry.Key.Currency == currency).Sum(entry => entry.Value);
        return Invariant($"{100.0 * modeTotals.GetValueOrDefault((Mode.AutoBattle, currency)) / Math.Max(total, 1):0}%");
    }

    private void Add(EventRewardWrapper change, IClientReward reward, IReadOnlyDictionary<string, float> values)
    {
        var amount = reward is IAnalyticReward counted ? counted.Amount : reward.Amount;
        balances[(reward.Key, reward.Id)] = change.Total + amount;
        if (amount < 0)
        {
            Count(spent, (reward.Key, GetUse(change.Placement)), -amount);
            Pay(reward, -amount);
            return;
        }
        var earner = payment.Frame == Frames.Count ? payment.Earner : GetEarner(change.Placement);
        Count(earned, (reward.Key, earner.ToString()), amount);
        if (reward is KeyReward)
        {
            if (!keys.TryGetValue(reward.Id, out var unused)) keys[reward.Id] = unused = [];
            for (var i = 0; i < amount; i++) unused.Enqueue(earner);
        }
        if (earner == Mode.Shop || reward is not (CoinReward or DiamondReward or TokenReward)) return;
        diamonds[earner] = diamonds.GetValueOrDefault(earner) + values[reward.Id] * amount;
        modeTotals[(earner, reward.Key)] = modeTotals.GetValueOrDefault((earner, reward.Key)) + amount;
    }

    private static void Count(Dictionary<(string, string), int> changes, (string, string) key, int amount) =>
        changes[key] = changes.GetValueOrDefault(key) + amount;

    /// <summary>The purchase grants its rewards in the same frame.</summary>
    private void Pay(IClientReward price, int amount)
    {
        var earner = price switch { ArenaCoinsReward => Mode.Arena, EventCoinsReward => Mode.AutoBattle, _ => Mode.Shop };
        for (var i = 0; price is KeyReward && i < amount; i++)
            if (keys.GetValueOrDefault(price.Id)?.TryDequeue(out earner) != true) earner = Mode.Events;
        payment = (Frames.Count, earner);
    }

    private static string GetUse(string placement) => placement switch
    {
        Constants.EconomicPlacements.UPGRADE_UNIT => "upgrades",
        Constants.EconomicPlacements.ABILITY_SPEND => "airstrikes",
        _ => placement,
    };

    private Mode GetEarner(string placement) => placement switch
    {
        Constants.EconomicPlacements.LEVEL_COMPLETE or Constants.EconomicPlacements.LEVEL_CHEST =>
            playing.Mode == Mode.Arena ? Mode.Arena : Mode.Campaign,
        _ when placement.Contains("arena") => Mode.Arena,
        _ when placement.Contains("auto_battler") => Mode.AutoBattle,
        _ => Mode.Events,
    };
}
