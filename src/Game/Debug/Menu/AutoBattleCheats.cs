/*
 * Adds a console toggle for the auto-battle debug mode and buttons that reset the mode or change
 * its idle incomes. Build applies the stored debug flag first, so the lines object matches it
 * before anyone touches the toggle. The resets work through the injected services: the mode's
 * reset ends with a restart of the host, an income's reset with a sync of the user.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Framework.Meta;
using Skirmish.Framework.SceneObjects;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Debug.Menu;

/// <summary>Resets the auto-battle mode and changes the idle incomes.</summary>
public sealed class AutoBattleCheats(
    IDebugRepository debugRepository, IAutoBattlerServiceDebug autoBattler, IIdleIncomeServiceDebug incomes,
    IIdleIncomeActivatorDebug activator, IMetaRepositoryService tutorialFlags, Db db) : IDeveloperConsole
{
    /// <summary>Storage keys of the mode's completed tutorials.</summary>
    public static IReadOnlyList<string> Tutorials { get; } =
    [
        IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY, IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY,
        IS_AUTO_BATTLER_REMOVE_UNIT_TUTORIAL_COMPLETED_KEY, IS_AUTO_BATTLER_CHANGE_ABILITY_UNIT_TUTORIAL_COMPLETED_KEY,
        IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY, IS_AUTO_BATTLER_INCOME_TUTORIAL_COMPLETED_KEY,
    ];

    /// <summary>
    /// Null until the lines are first shown. After that the same object is kept, and toggling only
    /// switches its visibility.
    /// </summary>
    private SceneObject? lines;

    public void Build()
    {
        var mode = new ConsoleGroup("Auto Battler");
        ShowLines(debugRepository.IsDebugAutoBattler);
        mode.Toggle("Auto Battler Debug", () => debugRepository.IsDebugAutoBattler, SetAutoBattlerDebug);
        mode.Button("Reset Auto Battler", ResetAutoBattler);

        // The groups come from the incomes that GetAll returns at this moment, so the list is not
        // followed later.
        foreach (var income in incomes.GetAll())
        {
            var group = new ConsoleGroup($"{income.Id} idle income");
            group.Button($"Reset {income.Id}", () => ResetIncome(income));
            group.Button($"Increase Level {income.Id}", income.IncreaseLevel);
            group.Button($"Decrease Level  {income.Id}", income.DecreaseLevel);
        }
    }

    private void SetAutoBattlerDebug(bool isDebug)
    {
        debugRepository.IsDebugAutoBattler = isDebug;
        ShowLines(isDebug);
    }

    private void ResetAutoBattler()
    {
        autoBattler.ResetAutoBattler();
        foreach (var tutorial in Tutorials) tutorialFlags.Save(tutorial, false);
        // Completed tutorials are only read at the start.
        Host.Current.Restart();
    }

    private void ResetIncome(IIdleIncomeProcessorDebug income)
    {
        // The sync comes last, so that it follows both the reset and the disabling.
        income.Reset();
        activator.DisableIncome(income.Id);
        db.SyncUser();
    }

    private void ShowLines(bool isShown)
    {
        if (isShown && lines == null)
        {
            lines = Host.Current.Assets.GetTemplate("Console/AutoBattleLines").Instantiate();
            lines.KeepAcrossSceneLoads();
        }
        // Hiding before the first show finds null and does nothing, so the template is not loaded
        // just to be hidden.
        lines?.SetActive(isShown);
    }
}
