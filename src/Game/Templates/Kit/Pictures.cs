using Skirmish.Templates.Models;

namespace Skirmish.Templates.Kit;

/// Things shown as outlined pictures of their models, each drawn once for the size that it is shown in.
public static class Pictures
{
    private const float Density = 1.5f;

    private static readonly HostLocal<Dictionary<(string, Vector2), Picture>> known = new(() => []);

    /// A currency, a chest or a sign by its name, or a unit. The place says how large.
    public static Image Art(Subject subject, Place place)
    {
        var size = place.Size ?? new Vector2(96);
        if (!known.Value.TryGetValue((subject.Name, size), out var picture)) known.Value[(subject.Name, size)] = picture = Draw(subject, size);
        return new Image { Sprite = picture, ReceivesPointer = false }.In(place, size.X, size.Y);
    }

    public static Subject Unit(Func<Look, Model> unit, float yaw = 35) => new($"{unit.Method.Name} {yaw}", () => unit(Player), yaw, 24);

    public static Subject OnStand(Func<Look, Model> unit) => new($"{unit.Method.Name} on a stand", () => new Model(Loot.Stand()).Has(unit(Player)), 42, 20);

    private static Look Player => new() { Tint = Color.Hex("#1F6AE6") };

    private static Picture Draw(Subject subject, Vector2 size)
    {
        var line = Math.Clamp(2.2f + Math.Min(size.X, size.Y) * 0.01f, 3, 7) * Density;
        var pixels = size * Density - new Vector2(2 * Sticker.Margin(line));
        using var portrait = Portrait.Of(subject.Make().Object, (int)pixels.X, (int)pixels.Y, yaw: subject.Yaw, pitch: subject.Pitch);
        return new Picture(subject.Name, Sticker.Of(portrait, Looks.Contour, line));
    }
}

/// What a picture shows, and from where.
public sealed record Subject(string Name, Func<Model> Make, float Yaw, float Pitch)
{
    public static IEnumerable<string> Names => Loot.Recipes.Keys;

    public static implicit operator Subject(string name)
    {
        var (make, yaw, pitch) = Loot.Recipes[name];
        return new Subject(name, Build, yaw, pitch);

        Model Build()
        {
            var builder = new MeshBuilder();
            make(builder);
            return new Model(builder.Build(name));
        }
    }
}
