using Skirmish.Templates.Kit;

namespace Skirmish.Templates.Events;

internal static class QuestIcons
{
    private const float Size = 180;

    /// <summary>The names are the "icon" values of the quests in the configuration.</summary>
    [Asset("QuestIcons")]
    private static SpriteAtlas Atlas() => new(
    [
        Icon("default", "Star"),
        Icon("login", "Clock"),
        Icon("battle", "Swords"),
    ]);

    private static (string, Func<Sprite>) Icon(string name, Artwork artwork) => (name, () => artwork.Render(new Vector2(Size)));
}
