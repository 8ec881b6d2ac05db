using System.Collections;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>A named set of sprites, enumerated in insertion order.</summary>
public sealed class SpriteAtlas : IEnumerable<Sprite>
{
    private readonly List<Sprite> sprites = [];

    /// <summary>Returns null for an unknown name. An added sprite is renamed to its key.</summary>
    public Sprite? this[string name]
    {
        get => sprites.Find(sprite => sprite.Name == name);
        init => sprites.Add(value! with { Name = name });
    }

    public IEnumerator<Sprite> GetEnumerator() => sprites.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
