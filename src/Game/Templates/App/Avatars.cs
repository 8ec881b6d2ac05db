namespace Skirmish.Templates.App;

internal static class Avatars
{
    /// <summary>The names are the icon ids in <c>config/profile_settings.json</c>; this order is the display order.</summary>
    [Asset("UserIcons")]
    private static SpriteAtlas Atlas() => new()
    {
        ["Default"] = new Icon("AccountCowboyHat"),
        ["Tank"] = new Icon("Tank"),
        ["Star"] = new Icon("Star"),
        ["Helicopter"] = new Icon("Helicopter"),
        ["Anchor"] = new Icon("Anchor"),
        ["Rocket"] = new Icon("RocketLaunch"),
        ["Flame"] = new Icon("Fire"),
        ["Snowflake"] = new Icon("Snowflake"),
        ["Shield"] = new Icon("ShieldStar"),
        ["Crown"] = new Icon("Crown"),
        ["Bolt"] = new Icon("LightningBolt"),
        ["Skull"] = new Icon("Skull"),
    };
}
