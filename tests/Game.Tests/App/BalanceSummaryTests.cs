using Skirmish.Data.Levels;
using Skirmish.Playtest.Commands;
using Skirmish.Playtest.Players;

namespace Skirmish.Game.Tests.App;

public sealed class BalanceSummaryTests
{
    [Fact]
    public void Retries_count_as_one_failed_first_try_and_only_won_battles_have_a_length()
    {
        CampaignRecord[] runs =
        [
            new([Won(9, 40), Lost(10), Lost(10), Won(10, 90), Won(11, 70) with { HasNewContent = true }], []),
            new([Won(9, 60), Won(10, 80) with { HasNewContent = true }, Lost(11)], []),
        ];

        Assert.Superset(
            new HashSet<string>
            {
                "first try, from level 6: 4/6 (67%)",
                "first try, bosses: 1/2 (50%)",
                "most tries: 3 (level 10)",
                "won battles, from level 6: median 70 s, 80% in 40-90 s, all in 40-90 s",
                "won battles from level 6 outside the target: 1 under 45 s and 0 over 180 s, of 5",
                "most levels in a row with nothing new: 2",
            },
            new BalanceSummary(runs).Figures().ToHashSet());
    }

    private static BattleRecord Won(int number, double seconds) =>
        new(number, new Level("any") { HasBoss = number == 10 }, new BattleResult(BattleOutcome.Won, seconds));

    private static BattleRecord Lost(int number) => Won(number, 0) with { Result = new BattleResult(BattleOutcome.Lost, 200) };
}
