using Skirmish.Engine.Device;

namespace Skirmish.Ui.Toolkit.Overlays;

/// <summary>Shows the frame rate with its lowest and highest values. The button on its object toggles the details.</summary>
public sealed class FpsCounter : Control
{
    /// <summary>The seconds over which one rate is measured.</summary>
    public float pollingTime = 0.3f;

    public Label currentText = null!, fpsTextMax = null!, fpsTextMin = null!, fpsTextStatic = null!;
    public SceneObject additionalInfo = null!;

    /// <summary>Colours a rate by its fraction of <see cref="MaxFps"/>.</summary>
    public Gradient gradient = Color.White;

    private float accumulatedDeltaTime;
    private int accumulatedFrameCount, minFps, maxFps;

    /// <summary>The higher of the target frame rate and the screen's refresh rate.</summary>
    public int MaxFps { get; private set; }

    protected override void OnStarted()
    {
        minFps = MaxFps = Math.Max(Display.TargetFrameRate, Host.Current.Display.RefreshRate);
        WriteDetails();
        GetComponent<Button>()!.OnClick.Subscribe(_ =>
        {
            additionalInfo.SetActive(!additionalInfo.IsActive);
            WriteDetails();
        }).UntilDestroyed(this);
    }

    protected override void OnUpdate()
    {
        accumulatedDeltaTime += RealTime.Delta;
        accumulatedFrameCount++;
        if (accumulatedDeltaTime < pollingTime) return;

        var fps = (int)MathF.Round(accumulatedFrameCount / accumulatedDeltaTime);
        (accumulatedDeltaTime, accumulatedFrameCount) = (0, 0);
        WriteRate(currentText, "", fps);
        if (fps > maxFps) WriteRate(fpsTextMax, "max: ", maxFps = fps);
        if (fps < minFps) WriteRate(fpsTextMin, "min: ", minFps = fps);
    }

    private void WriteDetails()
    {
        WriteRate(fpsTextMin, "min: ", minFps);
        WriteRate(fpsTextMax, "max: ", maxFps);
        fpsTextStatic.Text = $"target: {Display.TargetFrameRate}\nscreen: {MaxFps}\n";
    }

    private void WriteRate(Label label, string prefix, int fps)
    {
        label.Text = $"{prefix}{fps}";
        label.Color = gradient.Evaluate(Math.Clamp(fps / (float)MaxFps, 0, 1));
    }
}
