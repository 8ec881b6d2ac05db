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
    private Control? focused;

    protected override void OnCreated() => Object.KeepAcrossSceneLoads();

    protected override void OnLateUpdate()
    {
        if (focused != Host.Current.KeyboardFocus.Control) Surround(Host.Current.KeyboardFocus.Control);
        if (focused == null) return;
        var (canvas, margin) = ((RectTransform)Transform, new Vector2(borderWidth));
        var (area, corner) = (canvas.RectOf(focused.Transform), canvas.FromScreen(Vector2.Zero));
        var opposite = canvas.FromScreen(Host.Current.Canvases.WindowSize);
        var min = Vector2.Max(area.Min, Vector2.Min(corner, opposite) + margin);
        var max = Vector2.Min(area.Min + area.Size, Vector2.Max(corner, opposite) - margin);
        (frame.Transform.AnchoredPosition, frame.Transform.Size) = ((min + max) / 2, max - min);
    }

    private void Surround(Control? control)
    {
        focused = control;
        frame.Object.SetActive(control != null);
        foreach (var component in raisedParts.Where(component => component.IsAlive())) component.Destroy();
        raisedParts.Clear();
        if (control == null) return;
        foreach (var part in FindOverhangingParts(FindLook(control), control).ToList())
        {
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

    /// <summary>Badges and labels on the edge of the control, which the frame must not cover.</summary>
    private IEnumerable<SceneObject> FindOverhangingParts(SceneObject parent, Control control)
    {
        foreach (var child in parent.Children)
        {
            // The list of a dropdown is in front already, and its options need their clicks.
            if (child.GetComponent<DrawOrder>() != null) continue;
            if (child.GetComponent<Graphic>() is { } graphic && IsSmall(graphic) && Overhangs(RectOf(graphic), RectOf(control)))
                yield return child;
            else if (child.GetComponent<Mask>() == null)
                foreach (var part in FindOverhangingParts(child, control)) yield return part;
        }

        bool IsSmall(Graphic part) => part.Size.X * part.Size.Y < MaxRaisedFraction * control.Size.X * control.Size.Y;
    }

    private static bool Overhangs(Rect part, Rect area) =>
        part.Left < area.Left - MinOverhang || part.Right > area.Right + MinOverhang
        || part.Bottom < area.Bottom - MinOverhang || part.Top > area.Top + MinOverhang;
}
