using Skirmish.Templates.Kit.Style;

namespace Skirmish.Templates.App;

internal static class Avatars
{
    /// <summary>The names are the icon ids in <c>config/profile_settings.json</c>; this order is the display order.</summary>
    [Asset("UserIcons")]
    private static SpriteAtlas Atlas() => new(
    [
        Entry("Default", "Swords"),
        Entry("Tank", Artwork.Unit("Bastion")),
        Entry("Star", "Star"),
        Entry("Helicopter", Artwork.Unit("Dragonfly")),
        Entry("Anchor", Artwork.Unit("Breaker")),
        Entry("Rocket", Artwork.Unit("Comet")),
        Entry("Flame", Artwork.Unit("Volcano")),
        Entry("Snowflake", Artwork.Unit("Glacier")),
        Entry("Shield", "Medal"),
        Entry("Crown", "Crown"),
        Entry("Bolt", "Power"),
        Entry("Skull", Artwork.Unit("Stomper")),
    ]);

    private static (string, Func<Sprite>) Entry(string id, Artwork artwork) => (id, () => artwork.Render(new Vector2(220)));
}
