/*
 * LoadCoreLayout opens the HUD and decides whether abilities are visible from the start;
 * HandleTutorial then takes that layout, runs the tutorial and routes ability clicks to the level.
 * What they subscribe is tied to LevelDisposable and ends with the level.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Tutorial;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Battle;

/// <summary>Opens the HUD of one battle and connects it to the level and its tutorial.</summary>
public sealed class CoreLayoutHandler(UiController uiController, LevelBehaviour levelBehaviour)
{
    /// <summary>Returns null if the battle ended while the HUD was loading.</summary>
    public async Task<CoreLayout?> LoadCoreLayout(StartLevelData data, CancellationToken token)
    {
        if (await uiController.LoadLayoutAsync<CoreLayout, StartLevelData>(data, token) is not { } layout) return null;
        var hasAbilityTutorial = levelBehaviour.TutorialActions.OfType<AbilityTutorialAction>().Any()
            && !IsReplay(data.LevelIndex);
        // With an ability tutorial, both the buttons and their container stay hidden here.
        foreach (var (_, button) in layout.AbilitiesButtons) button.Object.SetActive(!hasAbilityTutorial);
        if (!hasAbilityTutorial) layout.EnableAbilities();
        layout.threatsView.Watch(levelBehaviour).AddTo(levelBehaviour.LevelDisposable);
        return layout;
    }

    public void HandleTutorial(int levelIndex, CoreLayout coreLayout)
    {
        var battle = levelBehaviour.LevelDisposable;
        var buttons = coreLayout.AbilitiesButtons.Select(entry => entry.Button).ToList();
        var tutorial = new TutorialHandler(levelBehaviour, buttons, IsReplay(levelIndex)).AddTo(battle);
        tutorial.Handle();
        // The tutorial is checked at each click, so an ability is free only while its introduction
        // is the current step.
        coreLayout.Subscribe<AbilityButton>(button =>
            levelBehaviour.TryUseAbility(button, isFreeUse: tutorial.CurrentTutorial is AbilityTutorialAction)).AddTo(battle);
    }

    /// <summary>
    /// With 3 tutorial levels and 20 others, index 23 is still a first play and 24 a replay.
    /// </summary>
    private static bool IsReplay(int levelIndex) =>
        levelIndex > Db.Instance.Content.TutorialLevels.Count + Db.Instance.Content.Levels.Count;
}
