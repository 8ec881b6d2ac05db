/*
 * Plays one running battle in fixed steps until the level reports its end, a game error appears or
 * time runs out. Each step waits, then makes at most one move: a tutorial prompt comes first, then
 * an airstrike, then a swipe from the planner. The level is looked up at construction, so it must
 * exist by then, and the times of the last airstrike and next move count from that moment.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Tutorial;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Levels;
using Skirmish.Engine.Rendering.Effects;
using Skirmish.Ui.Battle;

namespace Skirmish.Playtest.Players;

public enum BattleOutcome { Won, Lost, Undecided }

/// <param name="SecondsUnopposed">The last part of the battle, in which the enemies had neither buildings nor squads.</param>
public sealed record BattleResult(BattleOutcome Outcome, double Seconds, double SecondsUnopposed = 0);

/// <summary>Plays the running battle from what is visible on the screen.</summary>
public sealed class BattlePlayer(GameSession game)
{
    public const int MaxIdleSeconds = 300;

    private const double ThinkingSeconds = 0.5, MaxSeconds = 600;
    private const float MinSecondsPerHumanMove = 2, MaxSecondsPerHumanMove = 5;
    private const int MinPowerForAirstrike = 18;

    private readonly LevelBehaviour level = game.Find<LevelBehaviour>()!;
    private TutorialPopup? dismissedPopup;
    private double lastAirstrike = game.Seconds, nextMove = game.Seconds;

    /// <summary>The time without an airstrike at the start and after each one. At 0, only the coins limit them.</summary>
    public double SecondsPerAirstrike { get; init; }

    /// <summary>If true, a move follows after 2 to 5 seconds, like a person's. Otherwise there is about one a second.</summary>
    public bool HasHumanPace { get; init; }

    /// <param name="isIdle">If true, the player only watches.</param>
    public BattleResult Play(bool isIdle = false)
    {
        var start = game.Seconds;
        var planner = new SwipePlanner(level);
        var lastOpposed = start;
        BattleResult? result = null;
        // The handler measures both durations when the level completes. If the battle ends at 100
        // seconds and enemies were last seen at 95, SecondsUnopposed is 5.
        using var end = level.Subscribe<ILevelCompleteData>(data => result = new BattleResult(
            ((CompleteLevelData)data).IsWin ? BattleOutcome.Won : BattleOutcome.Lost,
            game.Seconds - start, game.Seconds - lastOpposed));
        while (result == null && game.Errors.Count == 0 && game.Seconds - start < (isIdle ? MaxIdleSeconds : MaxSeconds))
        {
            if (HasEnemies()) lastOpposed = game.Seconds;
            game.Wait(ThinkingSeconds);
            // The wait can end the battle, so the result is checked again before a move. The short
            // circuit leaves nextMove alone when nothing was done, so a person-like player tries
            // again at the next step instead of pausing.
            if (isIdle || result != null || game.Seconds < nextMove || !Move(planner) || !HasHumanPace) continue;
            nextMove = game.Seconds + game.Host.Random.Range(MinSecondsPerHumanMove, MaxSecondsPerHumanMove);
        }
        // A timeout or a game error leaves no result and gives Undecided, with SecondsUnopposed at
        // 0, so callers have to handle that outcome.
        return result ?? new BattleResult(BattleOutcome.Undecided, game.Seconds - start);
    }

    /// <summary>Returns false if there is nothing to do.</summary>
    private bool Move(SwipePlanner planner)
    {
        if (FollowTutorial() || UseAirstrike()) return true;
        if (planner.Plan() is not { } swipe) return false;
        game.Swipe(swipe.Select(stop => stop.GetTransform().Position));
        return true;
    }

    /// <summary>
    /// Buildings count even when no squad is alive, while neutral owners never count as enemies.
    /// </summary>
    private bool HasEnemies() => level.Map.Buildings.Values.Select(building => building.Owner.Id)
        .Concat(level.UnitsObserver.Units.Where(unit => unit.IsAlive).Select(unit => unit.Owner.Id))
        .Any(id => id != PlayersSettings.Current.PlayerId && id != PlayersSettings.Current.NeutralId);

    /// <summary>
    /// A popup is tapped once and remembered. If the same one stays open, this returns false and
    /// the battle goes on beneath it.
    /// </summary>
    private bool FollowTutorial()
    {
        var canvas = TutorialHandler.Canvas.Object;
        if (canvas.FindInChildren<TutorialTapEffect>() is { } effect) game.Tap(effect);
        else if (canvas.FindInChildren<TutorialHandView>() != null)
            game.Swipe(game.Host.Scenes.FindObject("TutorialPathLine")!.GetComponent<WorldLine>()!.Points);
        else if (canvas.FindInChildren<TutorialPopup>() is { } popup && popup != dismissedPopup) game.Tap(dismissedPopup = popup);
        else return false;
        return true;
    }

    private bool UseAirstrike()
    {
        var enemyPower = level.UnitsObserver.Units
            .Where(unit => unit.IsAlive && unit.Owner.Id != PlayersSettings.Current.PlayerId).Sum(unit => unit.Power.Value);
        // A total power of 17 is too little and 18 is enough. The pause runs from the last tap, or
        // from construction before the first.
        if (enemyPower < MinPowerForAirstrike || game.Seconds - lastAirstrike < SecondsPerAirstrike) return false;
        var button = game.Find<CoreLayout>()?.AbilitiesButtons.Select(entry => entry.Button)
            .FirstOrDefault(candidate => candidate.Object.IsActive);
        // Without an active button the state compares as null, which is not Idle, so this also
        // covers a missing button. A price equal to the coins is accepted.
        if (button?.CurrentState.Value != AbilityButton.State.Idle || button.CommanderAbility.Price > Db.Instance.User.Value.Coins) return false;
        game.Tap(button);
        lastAirstrike = game.Seconds;
        return true;
    }
}
