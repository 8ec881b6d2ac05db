using System.Reactive.Linq;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// The coins and tokens that the player earns, and the auto-battle's share of them. What event coins buy counts for the
/// auto-battle, and so do the contents of the chests that its keys open.
/// </summary>
internal sealed class EarningsReport
{
    private const string AutoBattle = "auto_battler";

    private readonly Earnings autoBattle = new(), others = new();

    // The unused keys of each chest, in the order in which they were earned.
    private readonly Dictionary<string, Queue<Earnings>> keys = [];
    private (string Id, long Frame, Earnings Earner) openedChest;

    /// <summary>Earnings count while the patrol is out, which starts when the auto-battle opens.</summary>
    public void Observe(GameSession game)
    {
        openedChest = ("", -1, others);
        var patrols = game.Get<IIdleIncomeService>();
        game.Get<ICurrencyAnalytics>().CurrencyChangeObservable.Where(_ => patrols.Enabled.Any())
            .Subscribe(change => Add((IClientReward)change.Reward, change.Placement));
    }

    public override string ToString() => Invariant($"auto-battle {Share(earnings => earnings.Coins)} of the coins and ")
        + Share(earnings => earnings.Tokens) + " of the tokens";

    private void Add(IClientReward reward, string placement)
    {
        var earner = placement.Contains(AutoBattle) ? autoBattle : others;
        if (reward is KeyReward key) AddKeys(key, earner);
        if (reward.Amount <= 0) return;
        if (openedChest.Frame == Frames.Count && placement.Contains(openedChest.Id)) earner = openedChest.Earner;
        if (reward is CoinReward) earner.Coins += reward.Amount;
        if (reward is TokenReward) earner.Tokens += reward.Amount;
    }

    private void AddKeys(KeyReward key, Earnings earner)
    {
        if (!keys.TryGetValue(key.Id, out var unused)) keys[key.Id] = unused = [];
        for (var i = 0; i < key.Amount; i++) unused.Enqueue(earner);
        for (var i = 0; i < -key.Amount; i++)
            openedChest = (key.Id, Frames.Count, unused.TryDequeue(out var owner) ? owner : others);
    }

    private string Share(Func<Earnings, int> count) =>
        Invariant($"{100.0 * count(autoBattle) / Math.Max(count(autoBattle) + count(others), 1):0}%");

    private sealed class Earnings
    {
        public int Coins { get; set; }
        public int Tokens { get; set; }
    }
}
