namespace Skirmish.Playtest.Commands;

/// <summary>The totals of a run of <see cref="DaysCommand"/>. Passes and races that still run at its end are left out.</summary>
internal sealed class DaysSummary
{
    public DateTime Now { get; set; }
    public int Battles { get; set; }
    public int Wins { get; set; }
    public int Fights { get; set; }
    public int FightsWon { get; set; }
    public int StagesWon { get; set; }
    public int StagesLost { get; set; }
    public int LastChances { get; set; }

    /// <summary>The combat power of the best units that fit into a squad of the auto-battle.</summary>
    public int SquadPower { get; set; }

    /// <summary><see cref="SquadPower"/> at the end of each week.</summary>
    public List<int> WeeklyPowers { get; } = [];

    /// <summary>The level of each auto-battle.</summary>
    public List<int> AutoBattles { get; } = [];

    /// <summary>Whether all quests were completed.</summary>
    public Dictionary<(string ListId, int Cycle), bool> QuestCycles { get; } = [];

    /// <summary>Whether the last level was reached, by the end time of the pass.</summary>
    public Dictionary<DateTime, bool> Passes { get; } = [];

    /// <summary>Whether the last stage was won, by the end time of the race.</summary>
    public Dictionary<DateTime, bool> Races { get; } = [];

    public TargetFigure MostTries => new("tries for a level of the auto-battle",
        AutoBattles.CountBy(level => level).Select(level => level.Value).DefaultIfEmpty().Max(), 1, 6);

    public TargetFigure LeastPowerGained => new("combat power gained in the slowest two weeks",
        WeeklyPowers.Zip(WeeklyPowers.Skip(2), (from, to) => to - from).DefaultIfEmpty(1).Min(), 1, 1000);

    public override string ToString() => string.Join("; ",
    [
        $"{Wins} of {Battles} battles and {FightsWon} of {Fights} arena fights won",
        .. QuestCycles.GroupBy(cycle => cycle.Key.ListId, cycle => cycle.Value)
        .Select(list => $"{Share(list)} {list.Key} finished"),
        $"{Share(Ended(Passes))} passes finished, {LastChances} last chances shown",
        $"{Share(Ended(Races))} races won, stages {StagesWon} won and {StagesLost} lost",
        Describe(AutoBattles),
    ]);

    /// <param name="autoBattles">The level of each, from 0.</param>
    public static string Describe(IReadOnlyCollection<int> autoBattles)
    {
        var tries = autoBattles.CountBy(level => level).OrderByDescending(level => level.Value).Take(3);
        return $"{autoBattles.Count} auto-battles up to level {autoBattles.LastOrDefault() + 1}, most tries "
            + string.Join(", ", tries.Select(level => $"{level.Value} for level {level.Key + 1}"));
    }

    private static string Share(IEnumerable<bool> results) => $"{results.Count(isMet => isMet)} of {results.Count()}";

    private IEnumerable<bool> Ended(Dictionary<DateTime, bool> events) =>
        events.Where(entry => entry.Key <= Now).Select(entry => entry.Value);
}
