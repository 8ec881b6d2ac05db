namespace Skirmish.Engine.Canvas;

/// <summary>Named effect parameters of a graphic. Unset values are 0.</summary>
public sealed class Material(string name)
{
    private readonly Dictionary<string, Color> values = [];

    public string Name { get; } = name;

    /// <summary>Incremented on every change, so that painters can invalidate their caches.</summary>
    public int Version { get; private set; }

    public float this[string key]
    {
        get => GetColor(key).R;
        set => SetColor(key, new Color(value, 0, 0, 0));
    }

    public Color GetColor(string key) => values.GetValueOrDefault(key);

    public void SetColor(string key, Color color)
    {
        values[key] = color;
        Version++;
    }

    public Material Copy()
    {
        var copy = new Material(Name);
        foreach (var (key, value) in values) copy.values[key] = value;
        return copy;
    }
}
