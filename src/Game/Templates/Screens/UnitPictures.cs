/*
 * Supplies the pictures of units, unit types, abilities and rarities as named assets. Most atlases
 * come from the Atlas helper, which pairs each id plus a suffix with a delegate, so a sprite is
 * rendered when it is asked for and not when the atlas is built. Other code must look sprites up
 * by the same id and suffix, as Icon does.
 */
using Skirmish.Data;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class UnitPictures
{
    private static readonly Vector2
        iconSize = new(220, 180), typeIconSize = new(96, 96), abilityIconSize = new(96, 96), renderSize = new(760, 620);

    /// <summary>
    /// The key must match what Icons builds: the unit's id followed by "Icon". The atlas is looked
    /// up only when the delegate runs, so lists of rewards can be built before it is loaded.
    /// </summary>
    public static Func<Sprite> Icon(string unit) => () => Host.Current.Assets.Get<SpriteAtlas>("UnitIconsAtlas")[$"{unit}Icon"]!;

    [Asset("UnitIconsAtlas")]
    private static SpriteAtlas Icons() => Atlas(Battle.Units.Ids, "Icon", id => Artwork.Unit(id).Render(iconSize));

    [Asset("EnemyUnitIconsAtlas")]
    private static SpriteAtlas EnemyIcons() => Atlas(Battle.Units.Ids, "Icon", id => Artwork.EnemyUnit(id).Render(iconSize));

    // The basic unit of each type has the type's name as its id.
    [Asset("UnitTypeIconsAtlas")]
    private static SpriteAtlas TypeIcons() => Atlas(Enum.GetNames<UnitType>(), "", TypeIcon);

    /// <summary>
    /// Unlike the atlas above, this dictionary holds finished sprites, so building it renders the
    /// icon of every unit type at once.
    /// </summary>
    [Asset("UnitTypeViewData")]
    private static UnitTypeViewData Types() =>
        new(Enum.GetValues<UnitType>().ToDictionary(type => type, type => TypeIcon($"{type}")));

    /// <summary>
    /// This atlas and the three after it have the same content: each covers all unit ids, not just
    /// the kind in its name, under keys that end in "Render".
    /// </summary>
    [Asset("TankRenderAtlas")]
    private static SpriteAtlas Tanks() => Renders();

    [Asset("HelicopterRenderAtlas")]
    private static SpriteAtlas Helicopters() => Renders();

    [Asset("HovercraftRenderAtlas")]
    private static SpriteAtlas Hovercraft() => Renders();

    [Asset("BufferRenderAtlas")]
    private static SpriteAtlas Buffers() => Renders();

    /// <summary>
    /// The keys are ability ids. Twelve of these fifteen also appear in AutoBattlerAbilities;
    /// criticalStrike, doubleStrike and lastStrike are found only here.
    /// </summary>
    [Asset("AbilityIcons")]
    private static SpriteAtlas Abilities() => new()
    {
        ["criticalStrike"] = new Icon("Target"),
        ["dodge"] = new Icon("RunFast"),
        ["doubleStrike"] = new Icon("ChevronDoubleUp"),
        ["lastStrike"] = new Icon("Skull"),
        ["burningStrike"] = new Icon("Fire"),
        ["freezingStrike"] = new Icon("Snowflake"),
        ["multiStrike"] = new Icon("CallSplit"),
        ["explosiveStrike"] = new Icon("Bomb"),
        ["protectionShield"] = new Icon("ShieldHalfFull"),
        ["suppression"] = new Icon("TimerSand"),
        ["reinforcement"] = new Icon("PlusThick"),
        ["stun"] = new Icon("LightningBolt"),
        ["accelerator"] = new Icon("RocketLaunch"),
        ["vampirism"] = new Icon("HeartPlus"),
        ["energyWave"] = new Icon("AccessPoint"),
    };

    /// <summary>The abilities of the auto-battle, which are buttons there.</summary>
    [Asset("AutoBattlerAbilityIcons")]
    private static SpriteAtlas AutoBattlerAbilities() => new((((string Id, Artwork Picture)[])
        [("explosiveStrike", "Bomb"), ("burningStrike", "Meteor"), ("freezingStrike", "Frost"), ("multiStrike", "Rockets"),
            ("energyWave", "Power"), ("protectionShield", "Shield"), ("reinforcement", "Repair"), ("vampirism", "Heart"),
            ("accelerator", "Boost"), ("dodge", "Dodge"), ("suppression", "Weaken"), ("stun", "Stun")])
        .Select(ability => (ability.Id, new Func<Sprite>(() => ability.Picture.Render(abilityIconSize)))));

    [Asset(UnitAbilityView.OutlineMaterial)]
    private static TextOutline ValueOutline() => Small.Outline!;

    /// <summary>
    /// The position in Rarities is cast to RareType, so the order of the colours must follow the
    /// numeric values of that enum. The index is also the number of sparkles: none for the first
    /// rarity, one for the second, and so on.
    /// </summary>
    [Asset("UnitRaritiesData")]
    private static UnitRaritiesData Looks() => new([.. Rarities.Select((color, index) => new UnitRarityData(
        (RareType)index,
        IconFrame: color,
        FieldFrame: Inset with { BorderColor = color.Top },
        Flag: Ornaments.Pennant(color, 320, 64),
        ShopOfferBackground: color,
        OfferFrameParticle: () => Sparkles(Stretch(), count: index, size: 44),
        FieldHeaderColor: color.Top,
        TextColor: color.Top,
        AbilityFrameColor: color.Top,
        UnknownIcon: Ornaments.Hexagon(color),
        UnknownCardRangeTextColor: color.Top))]);

    /// <summary>
    /// Called with a type's name, which doubles as a unit id; a new UnitType therefore needs a unit
    /// with that id.
    /// </summary>
    private static Sprite TypeIcon(string type) => Artwork.Unit(type).Render(typeIconSize);

    private static SpriteAtlas Renders() => Atlas(Battle.Units.Ids, "Render", id => Artwork.UnitOnStand(id).Render(renderSize));

    /// <summary>
    /// The lambda captures the id, so each entry renders its own picture. An id "abc" with the
    /// suffix "Icon" gives the key "abcIcon"; an empty suffix leaves the id as the key.
    /// </summary>
    private static SpriteAtlas Atlas(IEnumerable<string> ids, string suffix, Func<string, Sprite> render) =>
        new(ids.Select(id => (id + suffix, new Func<Sprite>(() => render(id)))));
}
