/*
 * Reports the auto battler mode. Availability, start and layout events share one constant JSON
 * description and go through Track, while the three battle outcomes share SendLevelEvent, which
 * builds one set of data and picks the matching manager call. The repository remembers whether the
 * availability and start events have gone out.
 */
using Skirmish.Data;
using Skirmish.Publisher.Analytics;
using static Skirmish.Data.Constants.Analytics;

namespace Skirmish.AdsAnalytics.Features;

public interface IAutoBattlerAnalytics
{
    /// <summary>Sent once per player.</summary>
    void Available();

    /// <inheritdoc cref="Available"/>
    void Started();

    void OpenLayout(string id);
    void StartBattle(int levelNumber, int accountLevel, UnitsData player, UnitsData enemy);
    void CompleteBattle(int levelNumber, int accountLevel, UnitsData player, UnitsData enemy);
    void LoseBattle(int levelNumber, int accountLevel, UnitsData player, UnitsData enemy);

    public sealed record UnitData(string Id, RareType RarityType, int Level);

    public sealed record UnitsData(int CombatPower, UnitData[] Units);
}

public sealed class AutoBattlerAnalytics(IAnalyticsManager analyticsManager, IAutoBattlerAnalyticsRepository repository)
    : IAutoBattlerAnalytics
{
    private const string AUTO_BATTLER = AUTO_BATTLER_EVENT_TYPE;

    /// <summary>
    /// The doubled dollar sign makes double braces the placeholders, so single braces stay literal
    /// JSON. The text is sent with the line breaks and indentation shown here.
    /// </summary>
    private const string EVENT = $$"""
        {
          "event_name": "{{AUTO_BATTLER}}",
          "event_type": "{{AUTO_BATTLER}}"
        }
        """;

    private enum LevelEventType { Start, Complete, Lose }

    public void Available()
    {
        // Check, send, then save: if sending throws, the flag stays unset and a later call can
        // still report it.
        if (repository.IsAvailableSent()) return;
        Track(InGameEventNames.Available);
        repository.SetAvailableSent();
    }

    public void Started()
    {
        // Uses its own flag and does not check that the availability event was sent first.
        if (repository.IsStartedSent()) return;
        Track(InGameEventNames.Started);
        repository.SetStartedSent();
    }

    /// <summary>
    /// Repeats on every call; the id goes in the last argument, which the one-time events leave
    /// empty.
    /// </summary>
    public void OpenLayout(string id) => Track(InGameEventNames.ScreenOpen, id);

    public void StartBattle(
        int levelNumber, int accountLevel, IAutoBattlerAnalytics.UnitsData player, IAutoBattlerAnalytics.UnitsData enemy) =>
        SendLevelEvent(LevelEventType.Start, levelNumber, accountLevel, player, enemy);

    public void CompleteBattle(
        int levelNumber, int accountLevel, IAutoBattlerAnalytics.UnitsData player, IAutoBattlerAnalytics.UnitsData enemy) =>
        SendLevelEvent(LevelEventType.Complete, levelNumber, accountLevel, player, enemy);

    public void LoseBattle(
        int levelNumber, int accountLevel, IAutoBattlerAnalytics.UnitsData player, IAutoBattlerAnalytics.UnitsData enemy) =>
        SendLevelEvent(LevelEventType.Lose, levelNumber, accountLevel, player, enemy);

    private void Track(string name, string parameter = "") => analyticsManager.TrackEvent(name, 0, 0, EVENT, parameter);

    /// <summary>
    /// Builds the same data for a start, a win and a loss, so a key added here reaches all three
    /// events.
    /// </summary>
    private void SendLevelEvent(
        LevelEventType type, int levelNumber, int accountLevel, IAutoBattlerAnalytics.UnitsData player,
        IAutoBattlerAnalytics.UnitsData enemy)
    {
        var data = new Dictionary<string, object?>
        {
            ["mode"] = AUTO_BATTLER,
            ["level_number"] = levelNumber,
            ["account_level"] = accountLevel,
            ["combat_power"] = player.CombatPower,
            ["vs_combat_power"] = enemy.CombatPower,
            ["units_data"] = Describe(player),
            ["vs_units_data"] = Describe(enemy),
        };
        // The manager's own level number and name are filled with 0 and an empty string; the real
        // number travels in the data as level_number.
        switch (type)
        {
            case LevelEventType.Start: analyticsManager.TrackLevelExtraStarted(AUTO_BATTLER, 0, "", data); break;
            case LevelEventType.Complete: analyticsManager.TrackLevelExtraCompleted(AUTO_BATTLER, 0, "", data); break;
            case LevelEventType.Lose: analyticsManager.TrackLevelExtraFailed(AUTO_BATTLER, 0, "", data); break;
            default: throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }

    /// <summary>
    /// Gives one id/rarity/level string per unit, in squad order. A unit with id tank and level 5
    /// starts with tank/ and ends with /5, with the rarity as text between them. No units gives an
    /// empty array.
    /// </summary>
    private static string[] Describe(IAutoBattlerAnalytics.UnitsData squad) =>
        [.. squad.Units.Select(unit => $"{unit.Id}/{unit.RarityType}/{unit.Level}")];
}
