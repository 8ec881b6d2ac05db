using Skirmish.Framework;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Surrounds the control that has the keyboard focus. Belongs on a canvas of its own.</summary>
public sealed class FocusRing : Component
{
    // A larger part that extends beyond the control is a glow.
    private const float MaxRaisedFraction = 0.6f;
    private const float MinOverhang = 4, MaxParentSize = 1.5f;

    public Control frame = null!;

    /// <summary>How far the frame's border extends beyond the control.</summary>
    public float borderWidth;

    private readonly List<Component> raisedParts = [];
    private readonly List<Label> captions = [];
    private Control? focused;

    protected override void OnCreated() => Object.KeepAcrossSceneLoads();

    protected override void OnLateUpdate()
    {
        // A tutorial already draws a frame around the suggested control.
        var focus = Host.Current.KeyboardFocus;
        var control = focus.Control == focus.Suggested ? null : focus.Control;
        if (focused != control) Surround(control);
        if (focused == null) return;
        var area = FindArea(focused);
        (frame.Transform.AnchoredPosition, frame.Transform.Size) = (area.Center, area.Size);
    }

    /// <summary>The control with its captions, as far as the border around them is inside the window.</summary>
    private Rect FindArea(Control control)
    {
        var canvas = (RectTransform)Transform;
        var area = RectOf(control);
        foreach (var caption in captions.Where(caption => caption is { IsActive: true, IsFadedOut: false }))
        {
            var (top, bottom) = (Math.Max(area.Top, RectOf(caption).Top), Math.Min(area.Bottom, RectOf(caption).Bottom));
            area = new Rect(area.X, bottom, area.Width, top - bottom);
        }
        var (corner, opposite) = (canvas.FromScreen(Vector2.Zero), canvas.FromScreen(Host.Current.Canvases.WindowSize));
        var window = new Rect(Vector2.Min(corner, opposite), Vector2.Abs(opposite - corner));
        return area.Intersected(window.Inflated(new Vector2(-borderWidth)));
    }

    private void Surround(Control? control)
    {
        focused = control;
        frame.Object.SetActive(control != null);
        foreach (var component in raisedParts.Where(component => component.IsAlive())) component.Destroy();
        raisedParts.Clear();
        captions.Clear();
        if (control == null) return;
        foreach (var part in FindOverhangingParts(FindLook(control), FindArea(control)).ToList())
        {
            if (part.GetComponent<Label>() is { } caption) captions.Add(caption);
            raisedParts.Add(part.AddComponent(new DrawOrder { Layer = CanvasLayers.Focus, Order = 1 }));
            // In front of the control, a part would take its clicks.
            if (part.GetComponent<ControlGroup>() == null)
                raisedParts.Add(part.AddComponent(new ControlGroup { ReceivesPointer = false }));
        }
    }

    private Rect RectOf(Control control) => ((RectTransform)Transform).RectOf(control.Transform);

    /// <summary>The control, or its parent if the control is only a transparent area on top of it.</summary>
    private SceneObject FindLook(Control control) =>
        control.GetComponent<Graphic>() == null && control.Object.Parent is { Transform: RectTransform parent }
            && parent.Size.X * parent.Size.Y < MaxParentSize * control.Size.X * control.Size.Y ? parent.Object : control.Object;

    /// <summary>Badges and labels on the edge of the area, which the frame must not cover.</summary>
    private IEnumerable<SceneObject> FindOverhangingParts(SceneObject parent, Rect area)
    {
        foreach (var child in parent.Children)
        {
            // The list of a dropdown is in front already, and its options need their clicks.
            if (child.GetComponent<DrawOrder>() != null) continue;
            if (child.GetComponent<Graphic>() is { } graphic && IsSmall(graphic) && Overhangs(RectOf(graphic), area))
                yield return child;
            else if (child.GetComponent<Mask>() == null)
                foreach (var part in FindOverhangingParts(child, area)) yield return part;
        }

        bool IsSmall(Graphic part) => AreaOf(RectOf(part)) < MaxRaisedFraction * AreaOf(area);

        static float AreaOf(Rect rect) => rect.Width * rect.Height;
    }

    private static bool Overhangs(Rect part, Rect area) =>
        part.Left < area.Left - MinOverhang || part.Right > area.Right + MinOverhang
        || part.Bottom < area.Bottom - MinOverhang || part.Top > area.Top + MinOverhang;
}
