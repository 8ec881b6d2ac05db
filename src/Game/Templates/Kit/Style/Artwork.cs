using Skirmish.Templates.Battle;
using Skirmish.Templates.Models;

namespace Skirmish.Templates.Kit.Style;

/// <summary>A model and the angles, in degrees, from which it is rendered as an outlined picture.</summary>
public sealed record Artwork(string Name, Func<Model> Create, float Yaw, float Pitch)
{
    private const string DefaultName = "Gift";
    private const float PixelsPerUnit = 1.5f;

    private static readonly HostLocal<Dictionary<(string Name, Vector2 Size, float Scale), Picture>> cache = new(() => []);

    /// <summary>The names that convert to artwork: currencies, chests and symbols.</summary>
    public static IEnumerable<string> PictureNames => PictureModels.Recipes.Keys;

    /// <summary>The pictures that this run had to render, by the name of the content file that would replace each.</summary>
    public static IEnumerable<(string File, Picture Picture)> Rendered => cache.Value
        .Select(entry => (File: FileFor(entry.Key.Name, entry.Key.Size, entry.Key.Scale), entry.Value))
        .Where(entry => !Host.Current.Assets.Contains(entry.File));

    private static Look PlayerLook => new() { Tint = Color.Hex("#1F6AE6") };

    public static implicit operator Artwork(string name)
    {
        if (!PictureModels.Recipes.TryGetValue(name, out var recipe))
        {
            Host.Current.Log.Error($"There is no picture model \"{name}\".");
            return DefaultName;
        }
        return new Artwork(name, Build, recipe.Yaw, recipe.Pitch);

        Model Build()
        {
            var builder = new MeshBuilder();
            recipe.Build(builder);
            return new Model(builder.Build(name));
        }
    }

    /// <summary>The vehicle of a unit or boss id, in the player's colour.</summary>
    public static Artwork Unit(string id, float yaw = 35) =>
        new($"{id} {yaw}", () => Units.Vehicle(id, PlayerLook).Root, yaw, 24);

    /// <summary>The vehicle in the first enemy's colour, looking to the left.</summary>
    public static Artwork EnemyUnit(string id, float yaw = -35) =>
        new($"Enemy {id} {yaw}", () => Units.Vehicle(id, new Look { Tint = Color.Hex("#E0241E") }).Root, yaw, 24);

    public static Artwork UnitOnStand(string id) =>
        new($"{id} on a stand", () => new Model(PictureModels.Stand()).Has(Units.Vehicle(id, PlayerLook).Root), 42, 20);

    public static Artwork Plane => new("Plane", () => Units.Plane(PlayerLook), 35, 42);

    /// <summary>Returns the picture for a size in page units. Pictures are cached.</summary>
    /// <param name="scale">How much larger the picture is drawn than its size. It gets as many more pixels.</param>
    public Picture Render(Vector2 size, float scale = 1)
    {
        if (cache.Value.TryGetValue((Name, size, scale), out var cached)) return cached;
        if (Host.Current.Assets.TryGet<byte[]>(FileFor(Name, size, scale), out var file))
            return cache.Value[(Name, size, scale)] = new Picture(Name, file);

        var pixelsPerUnit = PixelsPerUnit * scale;
        var outlineWidth = Math.Clamp(2.2f + Math.Min(size.X, size.Y) * 0.01f, 3, 7) * pixelsPerUnit;
        var pixels = Vector2.Max(size * pixelsPerUnit - new Vector2(2 * Sticker.Margin(outlineWidth)), Vector2.One);
        using var portrait = Portrait.Render(Create().Object, (int)pixels.X, (int)pixels.Y, yaw: Yaw, pitch: Pitch);
        return cache.Value[(Name, size, scale)] = new Picture(Name, Sticker.Create(portrait, Theme.OutlineColor, outlineWidth));
    }

    // The pictures that are needed until the first battle have a file, because rendering them takes half a second.
    private static string FileFor(string name, Vector2 size, float scale) =>
        FormattableString.Invariant($"pictures/{name} {size.X:0.#}x{size.Y:0.#}{(scale == 1 ? "" : $" x{scale}")}.webp");
}
