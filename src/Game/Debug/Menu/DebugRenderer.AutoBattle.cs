/*
 * Builds the auto-battle cheats: the debug toggle with its lines object, the reset of the mode,
 * and the level and reset buttons of each idle income. The debug flag lives in two places, the
 * repository that stores it and a reactive property that announces it. The toggle writes both, and
 * the lines listen only to the property, so they also follow a change that does not come from the
 * toggle.
 */
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Debug.Menu;

public sealed partial class DebugRenderer
{
    /// <summary>
    /// Starts with the stored flag, so the setting in the repository holds from the beginning.
    /// </summary>
    private readonly ReactiveProperty<bool> autoBattlerDebugState = new(debugRepository.IsDebugAutoBattler);
    private SceneObject? lines;

    public IReadOnlyReactiveProperty<bool> AutoBattlerDebugState => autoBattlerDebugState;

    private void BuildAutoBattle()
    {
        var mode = new ConsoleGroup("Auto Battler");
        // Subscribing delivers the current value at once, so a stored true already creates the
        // lines here.
        AutoBattlerDebugState.Subscribe(ShowLines).AddTo(subscriptions);
        mode.Toggle("Auto Battler Debug", () => debugRepository.IsDebugAutoBattler, SetAutoBattlerDebug);
        mode.Button("Reset Auto Battler", ResetAutoBattler);

        foreach (var income in idleIncomeService.GetAll())
        {
            var group = new ConsoleGroup($"{income.Id} idle income");
            group.Button($"Reset {income.Id}", () => ResetIncome(income));
            group.Button($"Increase Level {income.Id}", () => IncreaseIdleIncomeLevel(income));
            group.Button($"Decrease Level  {income.Id}", () => DecreaseIdleIncomeLevel(income));
        }
    }

    public void SetAutoBattlerDebug(bool isDebug)
    {
        debugRepository.IsDebugAutoBattler = isDebug;
        // Set after the repository, so subscribers that read the stored flag see the new value.
        autoBattlerDebugState.Value = isDebug;
    }

    private void ResetAutoBattler()
    {
        autoBattlerServiceDebug.ResetAutoBattler();
        foreach (var tutorial in autoBattleTutorials) metaRepoService.Save(tutorial, false);
        // Completed tutorials are only read at the start.
        Host.Current.Restart();
    }

    private static void IncreaseIdleIncomeLevel(IIdleIncomeProcessorDebug processor) => processor.IncreaseLevel();
    private static void DecreaseIdleIncomeLevel(IIdleIncomeProcessorDebug processor) => processor.DecreaseLevel();

    private void ResetIncome(IIdleIncomeProcessorDebug income)
    {
        income.Reset();
        incomeActivatorDebug.DisableIncome(income.Id);
        database.SyncUser();
    }

    private void ShowLines(bool isShown)
    {
        if (isShown && lines == null)
        {
            lines = Host.Current.Assets.GetTemplate("Console/AutoBattleLines").Instantiate();
            lines.KeepAcrossSceneLoads();
        }
        // A hide before the first show finds null here and does nothing.
        lines?.SetActive(isShown);
    }
}
