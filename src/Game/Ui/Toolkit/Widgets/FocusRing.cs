using Skirmish.Framework;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Surrounds the control that has the keyboard focus. Belongs on a canvas of its own.</summary>
public sealed class FocusRing : Component
{
    public Control frame = null!;

    /// <summary>How far the frame's border extends beyond the control.</summary>
    public float borderWidth;

    private readonly List<DrawOrder> raisedBadges = [];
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
        foreach (var order in raisedBadges.Where(order => order.IsAlive())) order.Destroy();
        raisedBadges.Clear();
        if (control == null) return;
        foreach (var badge in control.Object.FindAllInChildren<AboveFocusRing>(includeInactive: true))
            raisedBadges.Add(badge.Object.AddComponent(new DrawOrder { Layer = CanvasLayers.Focus, Order = 1 }));
    }
}
