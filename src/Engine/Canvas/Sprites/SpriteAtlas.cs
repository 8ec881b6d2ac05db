using System.Collections;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>A named set of sprites, enumerated in insertion order.</summary>
public sealed class SpriteAtlas : IEnumerable<Sprite>
{
    private readonly List<(string Name, Lazy<Sprite> Sprite)> sprites = [];

    public SpriteAtlas()
    {
    }

    /// <summary>Each sprite is created when it is first read.</summary>
    public SpriteAtlas(IEnumerable<(string Name, Func<Sprite> Create)> factories) =>
        sprites.AddRange(factories.Select(entry =>
            (entry.Name, new Lazy<Sprite>(() => entry.Create() with { Name = entry.Name }))));

    /// <summary>Returns null for an unknown name. An added sprite is renamed to its key.</summary>
    public Sprite? this[string name]
    {
        get => sprites.Find(entry => entry.Name == name).Sprite?.Value;
        init => sprites.Add((name, new Lazy<Sprite>(value! with { Name = name })));
    }

    /// <summary>
    /// For names from content: logs an error and returns the default if the name is unknown or its sprite cannot be created.
    /// </summary>
    public Sprite Get(string name, Sprite defaultSprite)
    {
        try
        {
            if (this[name] is { } sprite) return sprite;
            Host.Current.Log.Error($"There is no picture \"{name}\".");
        }
        catch (Exception error) { Host.Current.Log.Exception(error, $"The picture \"{name}\" cannot be created"); }
        return defaultSprite;
    }

    /// <summary>Reading the names creates no sprite.</summary>
    public IEnumerable<string> Names => sprites.Select(entry => entry.Name);

    public bool Contains(string name) => sprites.Exists(entry => entry.Name == name);

    public IEnumerator<Sprite> GetEnumerator() => sprites.Select(entry => entry.Sprite.Value).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
