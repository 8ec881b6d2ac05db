namespace Skirmish.Engine.Canvas;

/// Takes its object with all parts out of the tree's order of drawing and hits and gives them one of their own.
/// Added to a control at run time, it lifts that above a dimming layer; destroyed, it lets it sink back.
public class DrawOrder : Component
{
    /// What counts first; by default that of the canvas around it.
    public int? Layer { get; set; }

    /// What counts inside a layer. Equal ones go by their place in the tree.
    public int Order { get; set; }

    internal int EffectiveLayer =>
        Layer ?? Object.Parent?.FindAbove<DrawOrder>()?.EffectiveLayer ?? 0;

    protected override void Enabled() => Host.Current.Canvases.Add(this);
    protected override void Disabled() => Host.Current.Canvases.Remove(this);
}
