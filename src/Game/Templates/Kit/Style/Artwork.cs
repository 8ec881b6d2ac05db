using System.Buffers.Binary;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Models;
using static System.FormattableString;

namespace Skirmish.Templates.Kit.Style;

/// <summary>A model and the angles, in degrees, from which it is rendered as an outlined picture.</summary>
public sealed record Artwork(string Name, Func<Model> Create, float Yaw, float Pitch)
{
    private const string DefaultName = "Gift";
    private const float PixelsPerUnit = 1.5f;

    private static readonly HostLocal<Dictionary<(string Name, Vector2 Size, float Scale), (ArtworkUse Use, Picture Picture)>>
        cache = new(() => []);

    /// <summary>The names that convert to artwork: currencies, chests and symbols.</summary>
    public static IEnumerable<string> PictureNames => PictureModels.Recipes.Keys;

    /// <summary>The pictures that this run has needed so far.</summary>
    public static IEnumerable<ArtworkUse> Used => cache.Value.Values.Select(entry => entry.Use);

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
        new(Invariant($"{id} {yaw}"), () => Units.Vehicle(id, PlayerLook).Root, yaw, 24);

    /// <summary>The vehicle in the first enemy's colour, looking to the left.</summary>
    public static Artwork EnemyUnit(string id, float yaw = -35) =>
        new(Invariant($"Enemy {id} {yaw}"), () => Units.Vehicle(id, new Look { Tint = Color.Hex("#E0241E") }).Root, yaw, 24);

    public static Artwork UnitOnStand(string id) =>
        new($"{id} on a stand", () => new Model(PictureModels.Stand()).Has(Units.Vehicle(id, PlayerLook).Root), 42, 20);

    public static Artwork Plane => new("Plane", () => Units.Plane(PlayerLook), 35, 42);

    /// <summary>Returns the picture for a size in page units. Pictures are cached.</summary>
    /// <param name="scale">How much larger the picture is drawn than its size. It gets as many more pixels.</param>
    public Picture Render(Vector2 size, float scale = 1)
    {
        if (cache.Value.TryGetValue((Name, size, scale), out var cached)) return cached.Picture;
        var use = new ArtworkUse(this, size, scale);
        var picture = ReadFile(use.File) ?? RenderModel(size, scale);
        cache.Value[(Name, size, scale)] = (use, picture);
        return picture;
    }

    private Picture? ReadFile(string file)
    {
        if (!Host.Current.Assets.TryGet<byte[]>(file, out var bytes)) return null;
        if (IsComplete(bytes)) return new Picture(Name, bytes);
        Host.Current.Log.Error($"\"{file}\" is damaged. Install the game again.");
        return null;
    }

    // Decoding it would take too long, and accepts a file that ends early. The second number of a WebP file is the length of the rest.
    private static bool IsComplete(byte[] webp) =>
        webp.Length > 8 && webp.AsSpan().StartsWith("RIFF"u8) && BinaryPrimitives.ReadUInt32LittleEndian(webp.AsSpan(4)) == webp.Length - 8;

    private Picture RenderModel(Vector2 size, float scale)
    {
        var pixelsPerUnit = PixelsPerUnit * scale;
        var outlineWidth = Math.Clamp(2.2f + Math.Min(size.X, size.Y) * 0.01f, 3, 7) * pixelsPerUnit;
        var pixels = Vector2.Max(size * pixelsPerUnit - new Vector2(2 * Sticker.Margin(outlineWidth)), Vector2.One);
        using var portrait = Portrait.Render(Create().Object, (int)pixels.X, (int)pixels.Y, yaw: Yaw, pitch: Pitch);
        return new Picture(Name, Sticker.Create(portrait, Theme.OutlineColor, outlineWidth));
    }
}

/// <summary>An artwork at one size, which is a picture of its own.</summary>
public sealed record ArtworkUse(Artwork Artwork, Vector2 Size, float Scale)
{
    /// <summary>The content file that replaces rendering the model.</summary>
    public string File { get; } =
        Invariant($"pictures/{Artwork.Name} {Size.X:0.#}x{Size.Y:0.#}") + (Scale == 1 ? "" : Invariant($" x{Scale}")) + ".webp";

    public Picture Render() => Artwork.Render(Size, Scale);
}
