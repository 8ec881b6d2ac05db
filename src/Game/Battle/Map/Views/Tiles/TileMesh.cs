namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>A biome's tile model and its colours.</summary>
public sealed class TileMesh : Component
{
    /// <summary>The tinted models. Defaults to all models of the object.</summary>
    public Model[] MeshesToRender = null!;

    /// <summary>The models that flash when the tile is captured. Defaults to all models of the object.</summary>
    public Model[] MeshesToHighlight = null!;

    /// <summary>Colours of neutral ground, by height. The list repeats for greater heights.</summary>
    public IReadOnlyList<Color> heightColors = [Color.White];

    /// <summary>Each tile is darkened by a random fraction up to this value.</summary>
    public float brightnessVariation;

    /// <summary>The line along the top of a cliff.</summary>
    public Color rimColor = Color.Black;

    private Color[] startColors = [];

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public void SetParent(Transform parent)
    {
        if (Transform.Parent != parent) Object.SetParent(parent.Object);
    }

    /// <summary>Restores the tints that the highlighted models had at their creation.</summary>
    public void SetStartColors()
    {
        foreach (var (model, color) in MeshesToHighlight.Zip(startColors)) model.Tint = color;
    }

    public void SetFlash(float strength)
    {
        foreach (var model in MeshesToHighlight) model.Look.Flash = strength;
    }

    public Color ColorAt(int height, RandomSource random) =>
        heightColors[height % heightColors.Count].MultiplyRgb(1 - brightnessVariation * random.Range(0f, 1f));

    protected override void OnCreated() => startColors = [.. MeshesToHighlight.Select(model => model.Tint)];
}
