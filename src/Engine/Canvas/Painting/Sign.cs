namespace Skirmish.Engine.Canvas.Painting;

/// A small page that stands at a point of the world and always faces the player: numbers over buildings, words that rise
/// from a blow. 100 of its units are 1 of the world. It lies over all that is in the world, and below every canvas.
public sealed class Sign : Component
{
    /// It becomes no smaller than this with distance, so that it can still be read.
    public float LeastScale { get; init; } = 0.75f;

    public new RectTransform Transform => (RectTransform)Object.Transform;

    protected internal override bool BringsObject => true;

    protected override Transform MakeTransform() => new RectTransform();

    internal override void Register(Host host, bool isOn)
    {
        if (isOn) host.Canvases.Signs.Add(this);
        else host.Canvases.Signs.Remove(this);
    }
}
