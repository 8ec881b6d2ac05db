/*
 * Builds the atlas of quest icons, in which each entry pairs a name with a function that renders
 * its sprite. Icon accepts ready artwork by name, or a 3D model that Colored tints with an owner's
 * colour and turns to a common angle. Enemy is a shortcut for vehicles in the second owner's
 * colour.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Battle.Map;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Models;

namespace Skirmish.Templates.Events;

internal static class QuestIcons
{
    private const float Size = 180;

    /// <summary>The names are the "icon" values of the quests in the configuration.</summary>
    [Asset("QuestIcons")]
    private static SpriteAtlas Atlas() => new(
    [
        Icon("default", "Star"),
        Icon("login", "Clock"),
        Icon("battle", "Swords"),
        Icon("trophy", "Trophy"),
        Icon("coins", "Coins1"),
        Icon("coin_bag", "Coins2"),
        Icon("diamonds", "Diamonds1"),
        Icon("chest", "RareChest"),
        Icon("upgrade", "Up"),
        Icon("quests", "QuestPoint"),
        Icon("factory", Colored("Factory", Palette.Owners[0], () => Shapes.Shape("Factories/Tank"))),
        Icon("helipad", Colored("Helipad", Palette.Owners[0], () => Shapes.Shape("Factories/Helicopter"))),
        Icon("tower", Colored("Tower", Palette.Owners[0], () => Structures.CannonTower().Root)),
        Icon("enemy", Enemy("Anvil")),
        Icon("enemy_tank", Enemy("Tank")),
        Icon("enemy_helicopter", Enemy("Helicopter")),
    ]);

    /// <summary>
    /// Rendering waits until the returned function is called, so listing an icon costs little.
    /// </summary>
    private static (string, Func<Sprite>) Icon(string name, Artwork artwork) => (name, () => artwork.Render(new Vector2(Size)));

    private static Artwork Enemy(string id) => Colored($"Enemy {id}", Palette.Owners[1], () => Units.Vehicle(id).Root);

    /// <summary>
    /// The model is created inside the function, so each render tints a fresh one and no other user
    /// of the shape is affected.
    /// </summary>
    private static Artwork Colored(string name, Color owner, Func<Model> create) => new($"Quest icon {name}", () =>
    {
        var model = create();
        model.Object.SetLook(new Look { Tint = owner });
        return model;
    }, Yaw: -30, Pitch: 26);
}
