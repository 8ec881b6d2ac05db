namespace Skirmish.Engine.Canvas;

/// Named values by which graphics are drawn beyond their colour. A value that was never set is 0.
public sealed class Material(string name)
{
    private readonly Dictionary<string, Color> values = [];

    public string Name { get; } = name;

    /// Grows with every change, for painters that keep what they made.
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
