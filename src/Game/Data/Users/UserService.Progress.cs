/*
 * Counts completed levels and adapts the enemies' power to the results. A win or a loss scales the
 * current power, while TryZeroingCombatPower restarts it from the squad's power after a squad
 * change or an upgrade. These paths end in SetBotPower, which also stores the squad's power as the
 * base of the next comparison. Initialize must run first, because it creates botCombatPower.
 */
using Skirmish.Data.Events;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Data.Users;

public sealed partial class UserService
{
    /// <summary>
    /// Lives in memory only and is changed in place, so an object returned by
    /// CurrentEnemyCombatPower shows later changes.
    /// </summary>
    private UserBotCombatPower botCombatPower = null!;

    private DynamicComplexitySettings Complexity => contentService.GetDynamicComplexitySettings();

    private LevelChestsConfig LevelChests =>
        field ??= configDataService.GetOrDefault<LevelChestsConfig>(LEVEL_CHESTS_CONFIG) ?? new();

    private int SquadPower => combatPowerCalculator.Calculate(Me().SelectedUserUnitsArray);

    public UserBotCombatPower CurrentEnemyCombatPower() => botCombatPower;

    public void CompleteLevel(bool isTutorial)
    {
        Change(user =>
        {
            if (isTutorial) user.TutorialLevelIndex++;
            else user.LevelIndex++;
            var completed = user.TutorialLevelIndex + user.LevelIndex;
            // The count includes the level just finished: 3 tutorial levels and a second main
            // level make 5.
            if (LevelChests.IsChestDue(completed)) user.AvailableLevelChests.levelChests.Add(new UserLevelChest(completed));
        });
        // The setting is a plain factor: 1.25 turns a power of 200 into 250.
        SetBotPower(Complexity.PowerIncreasePerWinPercents * botCombatPower.CombatPower, DynamicComplexityChangedReason.win);
    }

    /// <summary>Lowers the enemies' power. The opponents' actions adapt separately, in <c>AdaptiveAiService</c>.</summary>
    public void LoseLevel() =>
        SetBotPower(Complexity.PowerIncreasePerLosePercents * botCombatPower.CombatPower, DynamicComplexityChangedReason.lose);

    public async Task SetLevelIndex(int levelIndex, bool isTutorial)
    {
        var index = Math.Max(levelIndex, 0);
        // A main level implies a finished tutorial: index 4 with 3 tutorial levels gives (3, 4).
        // Going to a tutorial level sets the main count to 0.
        var position = isTutorial ? (index, 0) : ((await contentService.GetTutorialLevels()).Count(), index);
        Change(user => (user.TutorialLevelIndex, user.LevelIndex) = position);
    }

    public void AddUserLevelChest(UserLevelChest userLevelChest) =>
        Change(user => user.AvailableLevelChests.levelChests.Add(userLevelChest));

    /// <summary>
    /// Records compare by value, so this removes the first chest with the same LevelIndex, even if
    /// the argument comes from an older copy.
    /// </summary>
    public void RemoveUserLevelChest(UserLevelChest userLevelChest) =>
        Change(user => user.AvailableLevelChests.levelChests.Remove(userLevelChest));

    /// <summary>Resets the enemies' power if the squad has become much stronger since the last change.</summary>
    private void TryZeroingCombatPower()
    {
        var power = SquadPower;
        // With a base of 100 and a limit of 50, a squad power of 150 changes nothing and 151
        // resets.
        if (power - botCombatPower.UserCombatPowerBeforeUpgrades > Complexity.CombatPowerDifferenceBetweenLevels)
            SetBotPower(Complexity.StartCombatPowerPercents * power, DynamicComplexityChangedReason.increase_power);
    }

    private void SetBotPower(float power, DynamicComplexityChangedReason reason)
    {
        var previous = botCombatPower.CombatPower;
        var squadPower = SquadPower;
        (botCombatPower.CombatPower, botCombatPower.UserCombatPowerBeforeUpgrades) = ((int)power, squadPower);
        Host.Current.Broker.Publish(new DynamicComplexityChanged(
            squadPower, reason == DynamicComplexityChangedReason.win, reason, previous, botCombatPower.CombatPower));
    }
}
