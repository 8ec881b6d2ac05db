namespace Skirmish.Engine.Physics;

/// A room in the world that notices what else comes into it. Its layer is its object's.
public abstract class Collider : Tangible
{
    private readonly Action changed;
    private Shape shape;
    private int measuredVersion = -1;

    protected Collider() => changed = Changed;

    /// The middle, as seen from the object.
    public Vector3 Center { get; set => Change(ref field, value); }

    /// Triggers notice everything; two colliders that are none do not notice each other.
    public bool IsTrigger { get; set => Change(ref field, value); } = true;

    public Bounds Bounds
    {
        get
        {
            Measure();
            return shape.Bounds;
        }
    }

    /// The body that this is a part of.
    public Body? Body => Object.FindAbove<Body>();

    /// As it was when last measured.
    internal ref readonly Shape Shape => ref shape;

    // What the overlap tester notes about this collider.
    internal Area Area { get; set; }
    internal long Search { get; set; }
    internal bool IsStale { get; set; }
    internal bool HasMoved { get; set; }

    internal void Measure()
    {
        if (measuredVersion == Transform.Version) return;
        shape = MakeShape();
        measuredVersion = Transform.Version;
    }

    private protected abstract Shape MakeShape();

    /// Sets something that decides what touches this.
    private protected void Change<T>(ref T setting, T value)
    {
        setting = value;
        measuredVersion = -1;
        Changed();
    }

    internal override void Register(Host host, bool isOn)
    {
        base.Register(host, isOn);
        Transform.Changed -= changed;
        if (isOn)
        {
            Transform.Changed += changed;
            Changed();
        }
        else host.Overlaps.Remove(this);
    }

    private void Changed()
    {
        if (Life > 0 && !IsStale) Host.Current.Overlaps.MarkStale(this);
    }
}
