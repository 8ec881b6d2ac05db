namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Moves a dialog to the side of a wide window, and the battle behind it into the free part.</summary>
/// <param name="arrange">Gets true for the place at the side.</param>
public sealed class SidePlacement(Action<bool> arrange) : Component
{
    /// <summary>Per second, towards the new view.</summary>
    private const float ViewRate = 12;

    private const double ReturnSeconds = 0.25;

    private bool isWide, isAside;

    /// <summary>Has no effect in a narrow window.</summary>
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            Update();
        }
    }

    public void SetWide(bool value)
    {
        isWide = value;
        Update();
    }

    protected override void OnEnabled()
    {
        if (Camera.Main is { } camera) Tween.KillAll(camera);
    }

    protected override void OnUpdate()
    {
        if (Camera.Main is not { } camera) return;
        // The dialog's position is its centre, so the free part ends twice as far from the window's edge.
        var shift = isAside ? ((RectTransform)Transform).ToScreen(Vector2.Zero).X / Host.Current.Canvases.WindowSize.X - 1 : 0;
        camera.PictureShift = float.Lerp(camera.PictureShift, shift, 1 - MathF.Exp(-ViewRate * RealTime.Delta));
    }

    protected override void OnDisabled()
    {
        if (Camera.Main is not { PictureShift: not 0 } camera) return;
        Tween.To(camera.PictureShift, 0, ReturnSeconds, shift => camera.PictureShift = shift).WithTarget(camera).InRealTime();
    }

    private void Update()
    {
        if (isAside == (IsOn && isWide)) return;
        isAside = !isAside;
        arrange(isAside);
    }
}
