/*
 * Records the changes of the tracked currencies over many days and turns them into a text for each
 * week and figures for the whole run. Observe starts each day with its session and must come
 * before Play, which books the playing time. FinishWeek describes the changes since weekStart,
 * stores the week's results and resets the weekly counters. Figures and ToString read those stored
 * results, so the last week counts only after FinishWeek.
 */
using System.Reactive.Linq;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Presentation;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>What the player earns in each mode, spends and keeps in a week, and how long each mode takes.</summary>
internal sealed class EconomyReport
{
    /// <summary>
    /// A week of 3 days is still described, but adds nothing to weeksLeft.
    /// </summary>
    private const int MinDaysToCompare = 4;

    private static readonly string[] currencies =
        ["coin", "diamond", "token", "key", "arena_coins", "event_coins", "summon_spark"];

    /// <summary>
    /// Kept for the whole run, because the overall shares need every week.
    /// </summary>
    private readonly List<Change> changes = [];
    /// <summary>
    /// The latest balance by currency and id, overwritten at each change. It outlives weeks and
    /// sessions, so an id that did not change this week still counts as left.
    /// </summary>
    private readonly Dictionary<(string Currency, string Id), int> balances = [];
    /// <summary>
    /// In the order of the weeks, since PiledUp pairs neighbours. The values 0.5, 2 and 1.5 give
    /// the minimums 0.5 and 1.5, and so the result 1.5.
    /// </summary>
    private readonly List<(string Currency, double Weeks)> weeksLeft = [];
    private readonly Dictionary<Mode, double> minutes = [];
    private readonly EarningModes modes = new();
    private GameSession game = null!;
    /// <summary>
    /// Since is in seconds of the current session's clock.
    /// </summary>
    private (Mode Mode, double Since) playing;
    /// <summary>
    /// The index in changes where the current week begins, and the days observed since then.
    /// </summary>
    private int weekStart, days;
    private double mostMinutes;

    /// <summary>
    /// Evaluated anew at each use, so it must be read before weekStart moves on.
    /// </summary>
    private IEnumerable<Change> Week => changes.Skip(weekStart);

    /// <summary>
    /// How many weeks' earnings of each currency were left after each of two weeks in a row. What one week saves, the next may spend.
    /// </summary>
    private IEnumerable<(string Currency, double Weeks)> PiledUp => weeksLeft.GroupBy(left => left.Currency, left => left.Weeks)
        .Select(weeks => (weeks.Key, weeks.Zip(weeks.Skip(1), Math.Min).DefaultIfEmpty(weeks.First()).Max()));

    /// <summary>Starts a day.</summary>
    public void Observe(GameSession session)
    {
        game = session;
        // Time before the day's first Play counts for the campaign. Time after the last Play of
        // the previous day is not booked.
        playing = (Mode.Campaign, 0);
        days++;
        modes.Restart();
        var values = session.Service<IProfitUtil>().ConvertTable;
        session.Get<ICurrencyAnalytics>().CurrencyChangeObservable.Subscribe(change =>
        {
            if (change.Reward is IClientReward reward && currencies.Contains(reward.Key)) Add(change, reward, values);
        });
    }

    /// <summary>The time until the next call counts for the mode.</summary>
    public void Play(Mode mode)
    {
        // Books the time for the mode that ends here, not for the new one. Arena from 120 s and
        // shop from 300 s give the arena 3 minutes.
        minutes[playing.Mode] = minutes.GetValueOrDefault(playing.Mode) + (game.Seconds - playing.Since) / 60;
        playing = (mode, game.Seconds);
    }

    /// <summary>Describes the days since the last call.</summary>
    public string FinishWeek()
    {
        var times = minutes.OrderBy(entry => entry.Key).Select(entry => Invariant($"{entry.Key} {entry.Value / days:0}"));
        // Joining the text also runs DescribeCurrency, which fills weeksLeft and needs the days
        // and changes of this week. The resets must therefore follow it.
        var text = string.Join("\n  ",
        [
            Invariant($"{minutes.Values.Sum() / days:0} minutes a day ({string.Join(", ", times)}), ")
                + Invariant($"{Week.Sum(change => change.Diamonds) / days:0} diamonds' worth: {DescribeShares(Week)}"),
            .. currencies.Where(currency => Week.Any(change => change.Currency == currency)).Select(DescribeCurrency),
        ]);
        // Keeps the highest weekly average, not the longest single day.
        mostMinutes = Math.Max(mostMinutes, minutes.Values.Sum() / days);
        weekStart = changes.Count;
        days = 0;
        minutes.Clear();
        return text;
    }

    public IEnumerable<TargetFigure> Figures() =>
    [
        new("minutes a day", mostMinutes, 0, 40),
        .. PiledUp.Select(left => new TargetFigure($"weeks' earnings of {left.Currency} left", left.Weeks, 0, 1.2)),
        .. GetShares(changes).Select(mode => new TargetFigure($"share of {mode.Name} in all earnings", mode.Share, 0.08, 0.42)),
        .. new[] { "coin", "token" }.Select(currency =>
            new TargetFigure($"share of the auto-battle in each {currency}", ShareOfAutoBattle(currency), 0.13, 0.32)),
    ];

    public override string ToString() => $"{DescribeShares(changes)}; auto-battle "
        + Invariant($"{ShareOfAutoBattle("coin"):0%} of the coins and {ShareOfAutoBattle("token"):0%} of the tokens; ")
        + "most left after two weeks in a row, in weeks' earnings: "
        + string.Join(", ", PiledUp.Select(left => Invariant($"{left.Currency} {left.Weeks:0.0}")));

    /// <summary>
    /// Values of 30 and 10 diamonds give shares of 0.75 and 0.25. Spending and purchases have no
    /// value here and drop out, and without any valued change the result is empty.
    /// </summary>
    private static IEnumerable<(string Name, double Share)> GetShares(IEnumerable<Change> changes)
    {
        var modes = changes.Where(change => change.Diamonds > 0).ToLookup(change => change.Source, change => change.Diamonds);
        var total = modes.Sum(mode => mode.Sum());
        return modes.OrderBy(mode => mode.Key).Select(mode => (mode.Key, mode.Sum() / total));
    }

    private static string DescribeShares(IEnumerable<Change> changes) =>
        string.Join(", ", GetShares(changes).Select(mode => Invariant($"{mode.Name} {mode.Share:0%}")));

    /// <summary>
    /// Sums amounts without their sign, so that spending is listed as positive numbers, the largest
    /// source first.
    /// </summary>
    private static string List(IEnumerable<Change> changes) => string.Join(", ",
        changes.GroupBy(change => change.Source, change => Math.Abs(change.Amount))
            .OrderByDescending(source => source.Sum()).Select(source => $"{source.Key} {source.Sum()}"));

    /// <summary>
    /// Also stores how many weeks' earnings are left. An income of 500 in 5 days makes 700 a week,
    /// so 350 left are 0.5 weeks. The divisor is at least 1, for a currency that was only spent.
    /// </summary>
    private string DescribeCurrency(string currency)
    {
        // True holds the income and false the spending. A missing side is an empty sequence and
        // sums to 0.
        var week = Week.Where(change => change.Currency == currency).ToLookup(change => change.Amount > 0);
        var (income, expense) = (week[true].Sum(change => change.Amount), -week[false].Sum(change => change.Amount));
        // Adds up the ids of a currency, such as the keys of different chests.
        var left = balances.Where(entry => entry.Key.Currency == currency).Sum(entry => entry.Value);
        // The first and the last week can be shorter, and the income of a few days differs too much.
        if (days >= MinDaysToCompare)
            weeksLeft.Add((currency, left / Math.Max(income * 7.0 / days, 1)));
        return $"{currency,-12} +{income} ({List(week[true])}), -{expense} ({List(week[false])}), {left} left";
    }

    /// <summary>
    /// Compares amounts of the currency, not diamonds. Purchases are missing from both sides of the
    /// division, and with nothing earned the share is 0.
    /// </summary>
    private double ShareOfAutoBattle(string currency)
    {
        var earned = changes.Where(change => change.Diamonds > 0 && change.Currency == currency).ToList();
        var share = earned.Where(change => change.Source == nameof(Mode.AutoBattle)).Sum(change => change.Amount);
        return (double)share / Math.Max(earned.Sum(change => change.Amount), 1);
    }

    private void Add(EventRewardWrapper change, IClientReward reward, IReadOnlyDictionary<string, float> values)
    {
        var amount = reward is IAnalyticReward counted ? counted.Amount : reward.Amount;
        // Total is taken as the balance before the change, so the amount is added.
        balances[(reward.Key, reward.Id)] = change.Total + amount;
        if (amount < 0)
        {
            // Remembers who earned the price, so that Earn can credit the rewards granted in the
            // same frame to that mode.
            modes.Pay(reward);
            changes.Add(new(reward.Key, change.Placement, amount, Diamonds: 0));
            return;
        }
        // Arena and campaign share a placement for a completed level, and only the mode being
        // played tells them apart.
        var earner = modes.Earn(reward, change.Placement, isInArena: playing.Mode == Mode.Arena);
        // Only coins, diamonds and tokens from outside the shop get a value. Valuing keys or
        // purchases too would count the same earnings twice.
        var isFinal = earner != Mode.Shop && reward is (CoinReward or DiamondReward or TokenReward);
        changes.Add(new(reward.Key, $"{earner}", amount, isFinal ? values[reward.Id] * amount : 0));
    }

    /// <param name="Source">The mode that earned it, or the placement where it was spent.</param>
    /// <param name="Diamonds">The value of what a mode earned. It leaves out what only buys something else.</param>
    private sealed record Change(string Currency, string Source, int Amount, double Diamonds);
}
