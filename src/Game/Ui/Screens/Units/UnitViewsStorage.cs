/*
 * Looks up unit icons, type icons and large renders, and passes a unit's ability data to two view
 * builders together with its rarity. Initialize must finish first: it indexes the units by id,
 * loads the atlases and creates both builders from the same rarity data. After that the picture
 * lookups are synchronous, while the ability queries return the builders' tasks.
 */
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Storage.Locators;

namespace Skirmish.Ui.Screens.Units;

/// <summary>The pictures of units for all menus. Each picture is rendered on first use.</summary>
public sealed class UnitViewsStorage(IDataContentService contentService, Db db) : IStorage
{
    private Dictionary<string, UnitData> units = [];
    private SpriteAtlas unitsIconsAtlas = null!, unitTypeIconsAtlas = null!;
    private UnitAbilityView unitAbilityView = null!;
    private AutoBattlerUnitAbilityView autoBattlerUnitAbilityView = null!;

    public async Task Initialize()
    {
        // ToDictionary throws on a duplicate id, so ids must be unique.
        units = contentService.GetUnits().ToDictionary(unit => unit.Id);
        unitsIconsAtlas = (await Host.Current.Assets.Load<SpriteAtlas>("UnitIconsAtlas")).Value;
        unitTypeIconsAtlas = (await Host.Current.Assets.Load<SpriteAtlas>("UnitTypeIconsAtlas")).Value;
        var rarities = (await Host.Current.Assets.Load<UnitRaritiesData>("UnitRaritiesData")).Value;
        (unitAbilityView, autoBattlerUnitAbilityView) = (new(rarities), new(rarities));
        // Not awaited, so initialization can finish before the ability icons are loaded.
        autoBattlerUnitAbilityView
            .PreloadAbilityIcons(units.Values.SelectMany(unit => unit.AutoBattlerParameters.Abilities)).Forget();
    }

    /// <summary>
    /// An unknown id gives null, while a known unit passes the Help icon as the fallback for a
    /// missing picture.
    /// </summary>
    public Sprite? GetIcon(string id) => units.ContainsKey(id) ? unitsIconsAtlas.Get($"{id}Icon", new Icon("Help")) : null;

    public Sprite? GetTypeIcon(UnitType unitType) => unitTypeIconsAtlas[$"{unitType}"];

    /// <summary>The large picture of a unit, or null if it has none. Throws for an unknown id.</summary>
    public Sprite? GetRender(string id) =>
        Host.Current.Assets.TryGet<SpriteAtlas>($"{GetUnit(id).UnitType}RenderAtlas", out var atlas)
            ? atlas.Get($"{id}Render", new Icon("Help"))
            : null;

    /// <summary>Describes the abilities at the player's level of the unit, or for an offer at the highest level.</summary>
    public Task<IReadOnlyList<UnitViewAbilityData>> GetAbilityData(string unitId, bool isOffer)
    {
        var unit = GetUnit(unitId);
        var maxLevel = db.Content.Upgrades[unit.RareType].MaxLevel;
        // A unit that the player does not have counts as level 0. With a maximum of 10 and a level
        // of 3, an offer uses the parameters of level 10 but still passes level 3, and false for
        // having reached the maximum.
        var level = db.User.Value.UserUnits.GetValueOrDefault(unitId)?.Level ?? 0;
        return unitAbilityView.GetAbilityDataAsync(
            unit.AdditionalParameters.Upgrade(isOffer ? maxLevel : level), unit.RareType, isOffer, level >= maxLevel, level);
    }

    public Task<IReadOnlyList<AutoBattlerUnitViewAbilityData>> GetAutoBattlerAbilityData(string unitId)
    {
        var unit = GetUnit(unitId);
        return autoBattlerUnitAbilityView.GetAbilityDataAsync(unit.AutoBattlerParameters.Abilities, unit.RareType);
    }

    private UnitData GetUnit(string id) => units.GetValueOrDefault(id) ?? throw new ArgumentException($"Invalid unit id: {id}");
}
