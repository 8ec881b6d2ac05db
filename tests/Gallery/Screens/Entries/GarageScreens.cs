/*
 * Lists the garage states the gallery can show, each as a name and an action that prepares a
 * PreparedGame and then opens the garage or a unit card. Entries that need owned units call Own
 * first, so the units are in the user data before a layout opens.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Ui.Garage;

namespace Skirmish.Gallery.Screens.Entries;

internal static class GarageScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Garage/NewPlayer", game => game.Ui.ShowGarage()),
        new("Garage/Collection", game =>
        {
            Own(game, "Helicopter", "Hovercraft", "Conductor", "Bastion", "Glacier", "Badger");
            game.Ui.ShowGarage();
        }),
        new("Garage/Card", game =>
        {
            Own(game, "Bastion");
            OpenCard(game, "Bastion", isPreview: false);
        }),
        new("Garage/LastTokensUsed", game =>
        {
            // Own is not used here because it hands out 40 tokens; two keep the balance small
            // enough for the upgrade click to use it up.
            game.Grant(new TokenReward(2, "Tank"));
            game.Ui.ShowGarage();
            game.Wait(0.5);
            game.Ui.GetCreatedLayout<GarageLayout>()!.GetCardById("Tank")!.Object.GetComponent<CardView>()!.card.Button.Click();
            game.Wait(0.5);
            game.Ui.GetCreatedLayout<CardLayout>()!.UpgradeButton.Click();
        }) { Seconds = 2 },
        new("Garage/MissingRelic", game => OpenCard(game, "Titan", isPreview: false)),
        new("Garage/CardPreview", game => OpenCard(game, "Leviathan", isPreview: true)),
    ];

    /// <summary>Unlocks the units and leaves each enough tokens for an upgrade.</summary>
    public static void Own(PreparedGame game, params string[] ids)
    {
        foreach (var id in ids)
        {
            game.Grant(new TokenReward(40, id));
            game.Get<IUserService>().TryUpgradeUnitToFirstLevel(id);
        }

        // One sync after the loop covers the grants and unlocks of all ids.
        Db.Instance.SyncUser();
    }

    /// <summary>
    /// Grants nothing itself, so a caller that wants an owned unit must call Own first.
    /// </summary>
    private static void OpenCard(PreparedGame game, string id, bool isPreview) =>
        game.Open<CardLayout, UiUnitData>(game.Ui.CommonUiData.UnitsViewService.GetUserUnit(id, isPreview));
}
