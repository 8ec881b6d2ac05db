using Skirmish.Storage.Locators;

namespace Skirmish.Events;

/// <summary>The sprites of one atlas by name. An empty or unknown name gives the atlas's default sprite.</summary>
public abstract class IconsStorage(string atlasKey) : IStorage<Sprite>
{
    public const string DEFAULT_ICON_NAME = "default";

    private SpriteAtlas atlas = new();

    /// <exception cref="AssetException">The atlas has no default sprite.</exception>
    public async Task Preload()
    {
        atlas = (await Host.Current.Assets.Load<SpriteAtlas>(atlasKey)).Value;
        if (!atlas.Contains(DEFAULT_ICON_NAME))
            throw new AssetException($"The atlas \"{atlasKey}\" has no sprite \"{DEFAULT_ICON_NAME}\".");
    }

    public Sprite Get(string? key)
    {
        var defaultIcon = atlas[DEFAULT_ICON_NAME]!;
        return string.IsNullOrEmpty(key) ? defaultIcon : atlas.Get(key, defaultIcon);
    }
}
