using System.Collections;

namespace Skirmish.Engine.Canvas.Painting;

/// Sprites that belong together, by name and in the order in which they were put in.
public sealed class Atlas : IEnumerable<Sprite>
{
    private readonly List<Sprite> sprites = [];

    /// Nothing where there is no sprite of that name. What is put in takes the name.
    public Sprite? this[string name]
    {
        get => sprites.Find(sprite => sprite.Name == name);
        init => sprites.Add(value! with { Name = name });
    }

    public IEnumerator<Sprite> GetEnumerator() => sprites.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
