/*
 * Holds the avatars, built from a sprite atlas and the profile settings. Preload must finish
 * before any lookup, because the lookups read only the dictionary that it fills; until then GetAll
 * is empty and the other two throw.
 */
using Skirmish.Framework.Conditions;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;

namespace Skirmish.Data.Profiles;

public sealed class ProfileIconsStorage(IStorageService storageService, IConfigDataService configDataService)
    : IProfileIconsStorage
{
    public const string PROFILE_SETTINGS_KEY = "profile_settings";
    public const string USER_ICONS_ROOT_PATH = "UserIcons";
    public const string DEFAULT_ICON_NAME = "Default";

    private readonly OrderedDictionary<string, ProfileIconData> loadedIcons = [];

    /// <summary>Loads the sprites that the settings name. The default avatar is loaded even without an entry.</summary>
    public async Task Preload()
    {
        var settings = (configDataService.GetOrDefault<ProfileSettings>(PROFILE_SETTINGS_KEY) ?? new()).ProfileIconSettings;
        var atlas = await storageService.Get<SpriteAtlas>(USER_ICONS_ROOT_PATH);
        // Driven by the atlas, so a settings entry without a sprite is ignored and the avatars
        // keep the atlas order.
        foreach (var id in atlas.Names)
        {
            var entry = settings.FirstOrDefault(icon => icon.IconId == id);
            // The default avatar is kept without an entry because blank and unknown ids fall back
            // to it.
            if (entry == null && id != DEFAULT_ICON_NAME) continue;
            loadedIcons[id] = new ProfileIconData(id, atlas, entry?.OpenCondition);
        }
    }

    public IEnumerable<ProfileIconData> GetAll() => loadedIcons.Values;

    public ProfileIconData Get(string? key) =>
        loadedIcons.TryGetValue(string.IsNullOrWhiteSpace(key) ? DEFAULT_ICON_NAME : key, out var icon)
            ? icon
            : throw new InvalidDataException("Wrong icon id: " + key);

    /// <summary>
    /// Still throws if the atlas had no default sprite, because the fallback goes through Get.
    /// </summary>
    public ProfileIconData GetOrDefault(string? id) => loadedIcons.GetValueOrDefault(id ?? "") ?? Get("");
}

public sealed record ProfileSettings
{
    /// <summary>
    /// Empty by default, so missing settings leave just the default avatar.
    /// </summary>
    public IReadOnlyList<ProfileIconSettings> ProfileIconSettings { get; init; } = [];
}

public sealed record ProfileIconSettings(string IconId, ICondition? OpenCondition);
