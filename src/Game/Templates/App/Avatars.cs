/*
 * Derives the list of avatar ids, the atlas of their pictures and their colours from one table, so
 * that a new row reaches all three. Each id must be unique, or building the colours throws.
 */
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Arena;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.App;

internal static class Avatars
{
    /// <summary>The names are the icon ids in <c>config/profile_settings.json</c>; this order is the display order.</summary>
    private static readonly (string Id, Artwork Picture, Plate Color)[] avatars =
    [
        ("Default", "Swords", Blue),
        ("Badger", Artwork.Unit("Badger"), Green),
        ("Swift", Artwork.Unit("Swift"), Orange),
        ("Otter", Artwork.Unit("Otter"), Teal),
        ("Beacon", Artwork.Unit("Beacon"), Purple),
        ("Tank", Artwork.Unit("Bastion"), Red),
        ("Star", "Star", Violet),
        ("Helicopter", Artwork.Unit("Dragonfly"), Pink),
        ("Anchor", Artwork.Unit("Breaker"), Lagoon),
        ("Rocket", Artwork.Unit("Comet"), Violet),
        ("Flame", Artwork.Unit("Volcano"), Orange),
        ("Snowflake", Artwork.Unit("Glacier"), Teal),
        ("Shield", "Medal", Green),
        ("Crown", "Crown", Purple),
        ("Bolt", "Power", Indigo),
        ("Skull", Artwork.Unit("Stomper"), Pink),
    ];

    public static IEnumerable<string> Ids => avatars.Select(avatar => avatar.Id);

    /// <summary>
    /// The atlas is looked up when the function is called, not when it is created, so a caller can
    /// hold it before the assets exist.
    /// </summary>
    public static Func<Sprite> Picture(string id) => () => Host.Current.Assets.Get<SpriteAtlas>("UserIcons")[id]!;

    /// <summary>
    /// Each picture is wrapped in a function, so that creating the atlas renders nothing by itself.
    /// </summary>
    [Asset("UserIcons")]
    private static SpriteAtlas Atlas() =>
        new(avatars.Select(avatar => (avatar.Id, new Func<Sprite>(() => avatar.Picture.Render(new Vector2(220))))));

    [Asset("AvatarColors")]
    private static AvatarColors Colors() => new(avatars.ToDictionary(avatar => avatar.Id, avatar => avatar.Color.Top));
}
