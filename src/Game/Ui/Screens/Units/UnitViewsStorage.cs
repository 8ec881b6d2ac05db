using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Storage.Locators;

namespace Skirmish.Ui.Screens.Units;

/// <summary>The pictures of units for all menus. Each picture is rendered on first use.</summary>
public sealed class UnitViewsStorage(IDataContentService contentService) : IStorage
{
    private Dictionary<string, UnitData> units = [];
    private SpriteAtlas unitsIconsAtlas = null!, unitTypeIconsAtlas = null!;

    public async Task Initialize()
    {
        units = contentService.GetUnits().ToDictionary(unit => unit.Id);
        unitsIconsAtlas = (await Host.Current.Assets.Load<SpriteAtlas>("UnitIconsAtlas")).Value;
        unitTypeIconsAtlas = (await Host.Current.Assets.Load<SpriteAtlas>("UnitTypeIconsAtlas")).Value;
    }

    public Sprite? GetIcon(string id) => units.ContainsKey(id) ? unitsIconsAtlas[$"{id}Icon"] : null;

    public Sprite? GetTypeIcon(UnitType unitType) => unitTypeIconsAtlas[$"{unitType}"];

    /// <summary>The large picture of a unit, or null if it has none. Throws for an unknown id.</summary>
    public Task<Sprite?> GetRender(string id) => Task.FromResult(
        Host.Current.Assets.TryGet<SpriteAtlas>($"{units[id].UnitType}RenderAtlas", out var atlas) ? atlas[$"{id}Render"] : null);
}
