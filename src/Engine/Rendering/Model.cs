namespace Skirmish.Engine.Rendering;

/// Shows a mesh at its object's place. Thousands may share one mesh.
public sealed class Model(Mesh? mesh) : WorldPart
{
    public Model() : this(null)
    {
    }

    public Mesh? Mesh
    {
        get;
        set
        {
            if (field == value) return;
            if (IsRunning) Register(Host.Current, false);
            field = value;
            if (IsRunning) Register(Host.Current, true);
        }
    } = mesh;

    /// Its own, until it is given that of another model.
    public Look Look { get; set; } = new();

    public Color Tint
    {
        get => Look.Tint;
        set => Look.Tint = value;
    }

    /// The place among the models of the same mesh.
    internal int Index { get; set; }

    internal override void Register(Host host, bool isOn)
    {
        if (Mesh == null) return;
        if (isOn) host.World.Crowd.Add(this, Mesh);
        else host.World.Crowd.Remove(this, Mesh);
    }
}

public static class ModelExtensions
{
    /// Has all models of this tree wear one look.
    public static void Wear(this SceneObject tree, Look look)
    {
        foreach (var model in tree.FindAll<Model>(includeInactive: true)) model.Look = look;
    }
}
