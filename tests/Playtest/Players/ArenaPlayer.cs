using Skirmish.Arena;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Playtest.Players;

/// <param name="LevelsWon">In the campaign, before the fight.</param>
/// <param name="Power">The combat power of the player's squad.</param>
public sealed record ArenaFight(string Level, BattleResult Result, int LevelsWon, int Power, int OpponentPower);

/// <summary>Fights in the arena by pointer, against any opponent of the list.</summary>
/// <param name="seed">Selects the opponents.</param>
public sealed class ArenaPlayer(GameSession game, CampaignPlayer player, int seed = 0)
{
    private readonly RandomSource random = new(seed);
    private readonly IArenaFacade arena = game.Get<IArenaFacade>();

    public bool CanFight => arena.IsStarted && arena.Attempts.CountAttempts() > 0;

    private bool IsFighting => game.Find<ArenaCoreLayout>() != null
        && game.Find<LevelBehaviour>() is { IsLevelStarted: true, LevelDisposable.IsDisposed: false };

    /// <summary>Starts on any screen and ends in the menu.</summary>
    public ArenaFight Fight()
    {
        player.ReturnToMenu();
        game.PressWhenReachable(() => game.Find<ArenaMenuButton>()?.button);
        game.PressWhenReachable(() => game.Find<ArenaLayout>()?.ChallengeButton, whileWaiting: TakePlaceReward);
        game.PressWhenReachable(() => PickOpponent()?.ChallengeButton);
        var fight = FinishFight();
        player.ReturnToMenu();
        return fight;
    }

    /// <summary>Plays a fight that is starting or has started, up to the end of its result screen.</summary>
    public ArenaFight FinishFight()
    {
        game.Host.Run(() => Frames.Until(() => IsFighting || game.Errors.Count > 0));

        var level = game.Get<ICoreState>().ArenaLevelInfo.LevelData.CurrentLevel.Name;
        var battle = game.Find<LevelBehaviour>()!;
        var result = player.PlayBattle();
        var fight = new ArenaFight(
            level, result, Db.Instance.User.Value.CurrentLevelIndex - 1, battle.UserCombatPower,
            battle.EnemiesCombatPower.Values.FirstOrDefault());
        game.ThrowIfUndecided(result);
        var role = result.Outcome == BattleOutcome.Won ? ButtonRole.Claim : ButtonRole.Close;
        game.PressWhenReachable(() => game.Find<ArenaResultLayout>()?.view.GetButton(role).Button);
        return fight;
    }

    private ChallengeListMemberBehaviour? PickOpponent()
    {
        var rows = game.Host.Scenes.FindAll<ChallengeListMemberBehaviour>().Where(row => game.IsReachable(row.ChallengeButton));
        return rows.ToArray() is [_, ..] reachable ? random.Pick(reachable) : null;
    }

    private void TakePlaceReward()
    {
        if (game.Find<ArenaRewardPopupLayout>()?.view.GetButton(ButtonRole.Rewards).Button is { } take && game.IsReachable(take))
            game.Press(take);
    }
}
