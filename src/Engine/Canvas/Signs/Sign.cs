namespace Skirmish.Engine.Canvas.Signs;

/// <summary>
/// A camera-facing canvas at a world position, for power numbers and damage texts. 100 of its units are one world unit. Signs are
/// drawn over the world and under all other canvases. Their images and labels are cached in a <see cref="SignAtlas"/>, where a
/// <see cref="ControlGroup"/> fades each graphic separately. Masks and particles work, but make a sign several times slower.
/// </summary>
public sealed class Sign : Component
{
    /// <summary>The minimum scale relative to the screen's page, which keeps a distant sign readable.</summary>
    public float MinScale { get; init; } = 0.75f;

    /// <summary>A sign with a higher order is drawn in front. Signs of equal order are sorted by distance.</summary>
    public int Order { get; init; }

    public new RectTransform Transform => (RectTransform)Object.Transform;

    protected internal override bool HasOwnObject => true;

    protected override Transform CreateTransform() => new RectTransform();

    internal override void SetRegistered(Host host, bool isOn)
    {
        if (isOn) host.Canvases.Signs.Add(this);
        else host.Canvases.Signs.Remove(this);
    }
}
