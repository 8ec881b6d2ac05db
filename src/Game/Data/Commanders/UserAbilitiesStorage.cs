/*
 * Finds the current commander in the content, takes the first ability and loads its asset into a
 * one-entry dictionary.
 */
using Skirmish.Data.Settings;

namespace Skirmish.Data.Commanders;

public sealed class UserAbilitiesStorage
{
    /// <summary>The first ability of the current commander; empty until loaded.</summary>
    public IReadOnlyDictionary<CommanderAbility, AbilityData> Abilities { get; private set; } =
        new Dictionary<CommanderAbility, AbilityData>();

    /// <summary>
    /// An unknown commander and one without abilities raise the same exception. Abilities is
    /// replaced after the asset has loaded, so a failed load keeps the previous entry.
    /// </summary>
    public async Task Load()
    {
        var id = Db.Instance.User.Value.CurrentCommander;
        var ability = Db.Instance.Content.Commanders.FirstOrDefault(commander => commander.Id == id)?.Abilities.FirstOrDefault()
            ?? throw new AssetException($"\"{PathsStorage.commandersPath}\" has no ability for the commander '{id}'.");
        var asset = await Host.Current.Assets.Load<AbilityAsset>($"Abilities/{ability.Name}.asset");
        // CommanderAbility is a class without its own equality, so lookups need this same
        // instance, not an equal copy.
        Abilities = new Dictionary<CommanderAbility, AbilityData> { [ability] = asset.Value.AbilityData };
    }
}
