/*
 * Turns auto-battle abilities into view data: a frame color by rarity, an icon from one atlas and
 * a description key that is not localized yet. GetIcon loads the atlas on first use and keeps it,
 * so PreloadAbilityIcons can move that wait ahead of GetAbilityDataAsync.
 */
using Skirmish.Data;
using Skirmish.Data.Units;

namespace Skirmish.Ui.Screens.Units;

public readonly record struct AutoBattlerUnitViewAbilityData(Color FrameColor, Sprite? Icon)
{
    public required string DescriptionKey { get; init; }
}

/// <summary>Lists a unit's auto-battle abilities as icons.</summary>
public sealed class AutoBattlerUnitAbilityView(UnitRaritiesData raritiesData)
{
    private SpriteAtlas? icons;

    public async Task<IReadOnlyList<AutoBattlerUnitViewAbilityData>> GetAbilityDataAsync(
        IAutoBattlerAbility[] abilities, RareType rareType)
    {
        var frameColor = raritiesData.Get(rareType).AbilityFrameColor;
        var views = new List<AutoBattlerUnitViewAbilityData>();
        // OfType drops null entries, so the result can be shorter than the input.
        foreach (var ability in abilities.OfType<IAutoBattlerAbility>())
            views.Add(new(frameColor, await GetIcon(ability.IconId))
            {
                DescriptionKey = $"auto_battler_ability_{ability.IconId}",
            });
        return views;
    }

    /// <summary>Draws the icons before the first card needs them.</summary>
    public Task PreloadAbilityIcons(IEnumerable<IAutoBattlerAbility> abilities) => Task.WhenAll(
        abilities.OfType<IAutoBattlerAbility>().Select(ability => ability.IconId).Distinct().Select(GetIcon));

    private async Task<Sprite?> GetIcon(string? id)
    {
        icons ??= (await Host.Current.Assets.Load<SpriteAtlas>("AutoBattlerAbilityIcons")).Value;
        // An ability without an icon id is still listed, with a null icon.
        return id == null ? null : icons[id];
    }
}
