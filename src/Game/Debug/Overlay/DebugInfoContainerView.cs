using System.Globalization;
using Skirmish.Data.Debugging;

namespace Skirmish.Debug.Overlay;

/// <summary>The information overlay. It does nothing while its object is inactive.</summary>
public sealed class DebugInfoContainerView : Component
{
    private const float RefreshSeconds = 0.25f;
    private const int FrameCount = 120;

    public Label frameRate = null!, frameTime = null!, worstTime = null!;
    public Control frames = null!, lines = null!;
    public Button collapseButton = null!;

    /// <summary>Sets the colour of the frame rate.</summary>
    public Action<float> showFrameRate = null!;

    /// <summary>The duration of the last frames in milliseconds, the newest last.</summary>
    public readonly List<float> times = [];

    private IReadOnlyList<IDebugInfoPresenter> presenters = [];
    private IDebugService debugService = null!;
    private bool isCollapsed;

    public void Initialize(IReadOnlyList<IDebugInfoPresenter> presenters, IDebugService debugService) =>
        (this.presenters, this.debugService) = (presenters, debugService);

    protected override void OnCreated() => collapseButton.OnClick.Subscribe(_ => ToggleCollapse());

    protected override void OnEnabled() =>
        RealTime.Every(RefreshSeconds).StartWith(0).Subscribe(_ => Refresh()).UntilDisabled(this);

    protected override void OnUpdate()
    {
        times.Add(RealTime.Delta * 1000);
        if (times.Count > FrameCount) times.RemoveAt(0);
    }

    private void ToggleCollapse()
    {
        isCollapsed = !isCollapsed;
        Refresh();
    }

    private void Refresh()
    {
        var shown = presenters
            .Where(presenter => !isCollapsed && debugService.IsConcreteOverlayEnabled(presenter.Id)).ToList();
        frames.Object.SetActive(shown.Exists(presenter => presenter is FPSDebugInfoPresenter));
        if (times.Count > 0) ShowFrameTimes();

        var values = shown.SelectMany(presenter => presenter.Read()).ToList();
        while (lines.Object.Children.Count < values.Count)
            Host.Current.Assets.Instantiate<DebugTextView>("Console/InfoLine", lines.Object);
        foreach (var (i, child) in lines.Object.Children.Index())
        {
            child.SetActive(i < values.Count);
            if (i < values.Count) child.GetComponent<DebugTextView>()!.Show(values[i]);
        }
    }

    private void ShowFrameTimes()
    {
        var average = times.Average();
        var rate = 1000 / Math.Max(average, 0.1f);
        frameRate.Text = Format($"<size=52><b>{rate:F0}</b></size> fps");
        showFrameRate(rate);
        frameTime.Text = Format($"{average:F1} ms");
        worstTime.Text = Format($"worst {times.Max():F0} ms");
    }

    private static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}

public sealed class DebugTextView : Control
{
    public Label label = null!, value = null!;

    /// <summary>Sets the colour of the value.</summary>
    public Action<DebugInfoLevel> showLevel = null!;

    public void Show(DebugInfo info)
    {
        (label.Text, value.Text) = (info.Name, info.Value);
        showLevel(info.Level);
    }
}
