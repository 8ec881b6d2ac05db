/*
 * Collects what happens during one simulated day and turns it into a line of text, while it also
 * updates the summary shared by all days. DaysCommand creates one report per session, feeds it
 * battles, fights and claims as they happen, and calls Finish last. Some totals reach the summary
 * at once and others only in Finish, so each report must be finished exactly once. The methods
 * that describe quests, passes and auto-battles also write to the summary.
 */
using System.Reactive.Linq;
using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Events.Passes;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Framework.Datetime;
using Skirmish.Playtest.Duels;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Events.Passes.LastChance;
using Skirmish.Ui.Screens;

namespace Skirmish.Playtest.Commands;

/// <summary>Describes one day of <see cref="DaysCommand"/> and adds it to the summary.</summary>
internal sealed class DayReport
{
    private readonly GameSession game;
    private readonly DaysSummary summary;
    private readonly List<string> notes = [];
    private int wins, autoWins, fights, wonFights;

    public DayReport(GameSession game, DaysSummary summary)
    {
        this.game = game;
        this.summary = summary;
        // Subscribed from the start of the day, because the screen may appear at any moment.
        // Take(1) counts it once per session at most.
        game.Get<UiController>().Where((BaseLayout screen) => screen is LastChanceBattlePassLayout).Take(1).Subscribe(_ =>
        {
            summary.LastChances++;
            notes.Add("last chance shown");
        });
    }

    public int Claims { get; set; }

    private IRaceEvent? Race => game.Service<IRaceEventService>().RaceEvent;

    public void AddBattle(BattleResult result)
    {
        summary.Battles++;
        if (result.Outcome == BattleOutcome.Won) wins++;
        // The next visit of the menu leaves the battle, which counts as lost.
        if (result.Outcome == BattleOutcome.Undecided) notes.Add("a battle given up after ten minutes");
    }

    public void AddAutoBattle(bool isWon)
    {
        var level = game.Get<IAutoBattlerService>().GetLevelNumber();
        // The level number is read after the battle, when a win has already raised it. A win on
        // level 5 reads 6 and stores 5, and a loss on level 5 reads and stores 5.
        summary.AutoBattles.Add(isWon ? level - 1 : level);
        if (isWon) autoWins++;
    }

    public void AddFight(ArenaFight fight)
    {
        fights++;
        if (fight.Result.Outcome == BattleOutcome.Won) wonFights++;
    }

    /// <summary>Call it before the player leaves a completed stage.</summary>
    public void RecordRaceStage()
    {
        if (Race is not { CurrentStage: var stage } race) return;
        // The stage index counts from 0, so in a race of five stages only a win at index 4 wins
        // the race.
        var isRaceWon = stage.IsWonStage && race.CurrentStageIndex == race.StagesCount - 1;
        // The end time identifies a race over several days. An unfinished race is entered as not
        // won, and a win once stored stays, whatever later calls find.
        summary.Races[race.EndActivityTime] = isRaceWon || summary.Races.GetValueOrDefault(race.EndActivityTime);
        if (!stage.IsCompleted) return;
        if (stage.IsWonStage) summary.StagesWon++;
        else summary.StagesLost++;
        notes.Add(isRaceWon ? "race won" : $"stage {race.CurrentStageIndex + 1} {(stage.IsWonStage ? "won" : "lost")}");
    }

    public string Finish()
    {
        var user = Db.Instance.User.Value;
        if (game.Get<LastChanceBattlePassContainer>().HasBattlePassToShow()) notes.Add("last chance due but not shown");
        if (fights > 0)
        {
            notes.Add($"arena {wonFights}/{fights}, place {game.Get<IArenaFacade>().Leaderboard.GetMyRank()}");
            summary.Fights += fights;
            summary.FightsWon += wonFights;
        }
        summary.Wins += wins;
        // Overwritten every day, so the summary ends up with the time of the last session.
        summary.Now = game.Get<IDatetimeService>().Now;
        return string.Join(", ",
        [
            $"{wins} won", $"level {user.CurrentLevelIndex}", $"{user.Coins} coins", $"{user.Diamonds} diamonds",
                $"{Claims} claims",
            .. game.Service<IQuestsService>().QuestsManagers.Values.Where(list => list.IsEnabled).Select(DescribeQuests),
            .. game.Service<IBattlePassService>().GetBattlePasses().Select(DescribePass),
            .. game.Get<IAutoBattlerService>() is { IsStarted: true } mode
                ? [DescribeAutoBattles(mode)] : Array.Empty<string>(),
            .. notes,
        ]);
    }

    private string DescribeAutoBattles(IAutoBattlerService mode)
    {
        var units = game.Get<UiController>().CommonUiData.UnitsViewService.Units;
        var strongest = Db.Instance.User.Value.UserUnits.Keys.Select(id => units[id])
            .OrderByDescending(unit => unit.CombatPower.Value).Take(SquadPlanner.UnitsToChooseFrom).ToArray();
        // The line lists all the units taken above, but the power sums only the first SquadSize of
        // them. DaysCommand compares this SquadPower with its targets, and it keeps its earlier
        // value on days when the mode hasn't started.
        var power = summary.SquadPower = strongest.Take(Duelists.SquadSize).Sum(unit => unit.CombatPower.Value);
        return $"{autoWins} auto-battles won, road level {mode.GetLevelNumber()}, "
            + $"power {power} against {mode.GetCurrentLevelData().CombatPower} "
            + $"({string.Join(' ', strongest.Select(unit => $"{unit.Id}:{unit.UnitData.Value.Level}"))})";
    }

    private string DescribeQuests(IQuestsFacade list)
    {
        var completed = list.Quests.Values.Count(quest => quest.IsCompleted);
        // Later days of the same cycle overwrite this entry, so it ends with the last state seen
        // in that cycle.
        summary.QuestCycles[(list.Id, list.Cycle.CycleNumber)] = completed == list.Quests.Count;
        return $"{list.Id} {completed}/{list.Quests.Count}";
    }

    private string DescribePass(IBattlePass pass)
    {
        var (level, maxLevel) = (pass.GetProgress().Level, pass.LevelsSettings.MaxRewardsLevel);
        // Replaced on each day that the pass is listed, so the last one decides whether its
        // highest level was reached.
        summary.Passes[pass.EndTime] = level >= maxLevel;
        return $"{pass.Id} {level}/{maxLevel}";
    }
}
