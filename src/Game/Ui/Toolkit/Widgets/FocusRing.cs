using Skirmish.Framework.SceneObjects;

namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Surrounds the control that has the keyboard focus. Belongs on a canvas of its own.</summary>
public sealed class FocusRing : Component
{
    public Control frame = null!;

    protected override void OnCreated() => Object.KeepAcrossSceneLoads();

    protected override void OnLateUpdate()
    {
        var focused = Host.Current.KeyboardFocus.Control;
        frame.Object.SetActive(focused != null);
        if (focused == null) return;
        var area = ((RectTransform)Transform).RectOf(focused.Transform);
        (frame.Transform.AnchoredPosition, frame.Transform.Size) = (area.Center, area.Size);
    }
}
