/*
 * Opens the defeat screen in a series of situations and compares the start of its tip. The steps
 * build on one another, as Bastion is first owned, then put to use, and then the level is lowered,
 * so their order matters. ShowDefeat clears the UI and opens a new screen for each check.
 */
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Screens;

namespace Skirmish.Game.Tests.Ui;

public sealed class DefeatTipTests : ScreenTest
{
    [Fact]
    public void The_defeat_screen_names_an_unused_airstrike_but_first_a_stronger_unit_or_an_upgrade()
    {
        Assert.StartsWith("An airstrike", ShowDefeat().tipText.Text);
        Assert.False(ShowDefeat(hasUsedAbility: true).tip.IsActive);

        GarageScreens.Own(Game, "Bastion");
        Assert.StartsWith("Add Bastion", ShowDefeat().tipText.Text);
        // Once Bastion is in use, the tip can no longer suggest adding it and turns to its
        // upgrade.
        Ui.CommonUiData.UnitsViewService.Units["Bastion"].UseCommand.Execute("Bastion");
        Assert.StartsWith("Your Bastion is ready", ShowDefeat().tipText.Text);
        // Against helicopters the Bastion tip gives way to the airstrike, although the garage is
        // unchanged.
        Assert.StartsWith("An airstrike", ShowDefeat(levelUnits: UnitType.Helicopter).tipText.Text);

        // The garage is still locked.
        Game.SetLevel(4);
        Assert.StartsWith("An airstrike", ShowDefeat().tipText.Text);
    }

    private LoseLayout ShowDefeat(bool hasUsedAbility = false, UnitType levelUnits = UnitType.Tank)
    {
        Game.Host.Run(() => Ui.HideAllAndClear(isAllUi: true));
        return Game.Open<LoseLayout, CompleteLevelLayoutData>(
            new(new LevelInfoData(new Level("level"), 13, isTutorial: false), [])
            {
                HasUsedAbility = hasUsedAbility,
                UnitTypes = [levelUnits],
            });
    }
}
