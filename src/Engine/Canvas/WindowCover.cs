using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas;

/// <summary>
/// Marks the background of a full-screen page, whose image must be opaque. While it fills the window, the world and the canvases
/// behind its own are not drawn.
/// </summary>
public sealed class WindowCover : Component
{
    internal DrawOrder? Canvas => Object.FindInParents<DrawOrder>();

    /// <summary>False while the page fades, slides or scales in.</summary>
    internal bool IsCovering
    {
        get
        {
            if (Object.GetComponent<Image>() is not { IsRunning: true, Color.A: >= 1, FillAmount: 1 } image) return false;
            for (var ancestor = Object; ancestor != null; ancestor = ancestor.Parent)
                if (TreePainter.AlphaOf(ancestor) < 1 || ancestor.GetComponent<Mask>() != null) return false;
            var window = Host.Current.Canvases.WindowSize;
            return image.Transform.ContainsScreenPoint(Vector2.Zero) && image.Transform.ContainsScreenPoint(window);
        }
    }

    internal override void SetRegistered(Host host, bool isOn)
    {
        if (isOn) host.Canvases.Add(this);
        else host.Canvases.Remove(this);
    }
}
