namespace Skirmish.Engine.Rendering;

/// <summary>Renders a mesh at its object's transform. Models that share a mesh are drawn with one instanced call.</summary>
public sealed class Model(Mesh? mesh) : WorldComponent
{
    public Model() : this(null)
    {
    }

    public Mesh? Mesh { get; set => SetAndRegister(ref field, value); } = mesh;

    /// <summary>Assign the same instance to several models to change them together.</summary>
    public Look Look { get; set => SetAndRegister(ref field, value); } = new();

    /// <summary>The copies are culled together with the model, so they must stay within a few units of it.</summary>
    public ModelCopies? Copies { get; set => SetAndRegister(ref field, value); }

    public Color Tint
    {
        get => Look.Tint;
        set => Look.Tint = value;
    }

    /// <summary>The index in its mesh's group in <see cref="Gpu.ModelBatches"/>.</summary>
    internal int BatchIndex { get; set; }

    internal override void SetRegistered(Host host, bool isOn)
    {
        if (Mesh == null) return;
        if (isOn) host.World.Models.Add(this, Mesh);
        else host.World.Models.Remove(this, Mesh);
    }

    // The model's batch refers to the transform.
    internal override void OnTransformReplaced()
    {
        if (!IsRunning) return;
        SetRegistered(Host.Current, false);
        SetRegistered(Host.Current, true);
    }

    // The model's batch has a copy of these settings.
    private void SetAndRegister<T>(ref T setting, T value) where T : class?
    {
        if (ReferenceEquals(setting, value)) return;
        if (IsRunning) SetRegistered(Host.Current, false);
        setting = value;
        if (IsRunning) SetRegistered(Host.Current, true);
    }
}
