namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>A biome's tile model and its colours.</summary>
public sealed class TileMesh : Component
{
    /// <summary>The tinted models. Defaults to all models of the object.</summary>
    public Model[] MeshesToRender = null!;

    /// <summary>Colours of neutral ground, by height. The list repeats for greater heights.</summary>
    public IReadOnlyList<Color> heightColors = [Color.White];

    /// <summary>Each tile is darkened by a random fraction up to this value.</summary>
    public float brightnessVariation;

    /// <summary>The line along the top of a cliff.</summary>
    public Color rimColor = Color.Black;

    public void SetFlash(float strength)
    {
        foreach (var model in MeshesToRender) model.Look.Flash = strength;
    }

    public Color ColorAt(int height, RandomSource random) =>
        heightColors[height % heightColors.Count].MultiplyRgb(1 - brightnessVariation * random.Range(0f, 1f));
}
