using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Units;
using Skirmish.Framework.Datetime;
using Skirmish.Playtest.Players;

namespace Skirmish.Playtest.Commands;

/// <param name="Number">The level's position in the campaign, from 1.</param>
/// <param name="Coins">The balance after the battle.</param>
/// <param name="HasNewContent">Whether a unit, an upgrade, a chest or a menu button appeared since the previous battle.</param>
public sealed record BattleRecord(
    int Number, Level Level, BattleResult Result, int Coins = 0, int Power = 0, int EnemyPower = 0, bool HasNewContent = false)
{
    public bool IsWon => Result.Outcome == BattleOutcome.Won;
}

/// <summary>The battles of one seed in order of play, and the units owned at the end.</summary>
public sealed record CampaignRecord(IReadOnlyList<BattleRecord> Battles, IReadOnlyList<UnitData> Units);

/// <summary>Plays the campaign with one profile and records what the balance summary needs.</summary>
internal sealed class CampaignRun(GameSession game, CampaignPlayer player)
{
    private const int MaxTriesPerLevel = 10, BattlesPerDay = 8;

    private readonly List<BattleRecord> battles = [];
    private (int UnitLevels, int Chests, int MenuButtons) progress;

    /// <summary>Whether free rewards are claimed before each battle. The clock then also advances by whole days.</summary>
    public bool ClaimsRewards { get; init; }

    public CampaignRecord Record =>
        new(battles, [.. Db.Instance.User.Value.UserUnits.Keys.Select(id => Db.Instance.Content.Units[id])]);

    public static Level LevelAt(int number)
    {
        var content = Db.Instance.Content;
        var mainIndex = number - 1 - content.TutorialLevels.Count;
        return content.GetCurrentLevel(mainIndex < 0 ? number - 1 : mainIndex, isTutorial: mainIndex < 0)!;
    }

    public void Play(int lastLevel, Action<BattleRecord> onBattleEnd)
    {
        while (game.Errors.Count == 0 && Db.Instance.User.Value.CurrentLevelIndex is var number && number <= lastLevel)
        {
            if (ClaimsRewards && number > 1) ClaimRewards();
            var result = player.PlayNextBattle();
            var battle = game.Find<LevelBehaviour>();
            var previous = progress;
            progress = (Db.Instance.User.Value.UserUnits.Values.Sum(unit => unit.Level), player.OpenedChests, player.MenuButtons);
            battles.Add(new BattleRecord(number, LevelAt(number), result, Db.Instance.User.Value.Coins,
                battle?.UserCombatPower ?? 0, battle?.EnemiesCombatPower.Values.FirstOrDefault() ?? 0, progress != previous));
            onBattleEnd(battles[^1]);
            game.ThrowIfUndecided(result);
            if (!battles[^1].IsWon && battles.Count(record => record.Number == number) == MaxTriesPerLevel)
                throw new DeadEndException($"Level {number} was lost {MaxTriesPerLevel} times.");
        }
    }

    private void ClaimRewards()
    {
        new EventsPlayer(game, player).ClaimAll();
        if (game.Errors.Count == 0) new ShopPlayer(game).OpenChests();
        var clock = game.Get<IDatetimeService>();
        if (battles.Count % BattlesPerDay != 0) return;
        clock.SetOffset(clock.Offset + TimeSpan.FromDays(1));
        game.Wait(2);
    }
}
