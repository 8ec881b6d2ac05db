namespace Skirmish.Engine.Physics;

/// <summary>A volume that reports overlaps with other colliders. It uses the layer of its object.</summary>
public abstract class Collider : ContactSource
{
    private readonly Action onChanged;
    private Shape shape;
    private int shapeVersion = -1;

    protected Collider() => onChanged = OnChanged;

    /// <summary>In local space.</summary>
    public Vector3 Center { get; set => SetAndInvalidate(ref field, value); }

    /// <summary>
    /// A sensor detects other colliders, but no collider detects a sensor. Use it for ranges, which overlap in many pairs.
    /// </summary>
    public bool IsSensor { get; init; }

    public Bounds Bounds
    {
        get
        {
            UpdateShape();
            return shape.Bounds;
        }
    }

    /// <summary>The nearest body on this object or an ancestor, as of the last activation.</summary>
    public Body? Body { get; private set; }

    /// <summary>The world-space shape, cached by the last <see cref="UpdateShape"/>.</summary>
    internal ref readonly Shape Shape => ref shape;

    // Bookkeeping of the overlap tester.
    internal CellRange Cells { get; set; }
    internal long LastQueryId { get; set; }
    internal bool IsStale { get; set; }
    internal bool HasMoved { get; set; }

    internal void UpdateShape()
    {
        if (shapeVersion == Transform.Version) return;
        shape = CreateShape();
        shapeVersion = Transform.Version;
    }

    private protected abstract Shape CreateShape();

    /// <summary>Sets a property and invalidates the cached shape and the contacts.</summary>
    private protected void SetAndInvalidate<T>(ref T setting, T value)
    {
        setting = value;
        shapeVersion = -1;
        OnChanged();
    }

    internal override void SetRegistered(Host host, bool isOn)
    {
        base.SetRegistered(host, isOn);
        if (isOn) Body = Object.FindInParents<Body>();
        Transform.Changed -= onChanged;
        if (isOn)
        {
            Transform.Changed += onChanged;
            OnChanged();
        }
        else host.Overlaps.Remove(this);
    }

    private void OnChanged()
    {
        if (ActivationId > 0 && !IsStale) Host.Current.Overlaps.MarkStale(this);
    }
}
