/*
 * Presenters write into DebugTextView objects, which only mark the view as changed; OnLateUpdate
 * then rebuilds the visible lines once. Frame times take a separate path: they are recorded on
 * each update and summarised by a timer. Collapsing hides the texts but keeps them and their
 * switches.
 */
using System.Globalization;

namespace Skirmish.Debug.Overlay;

public interface IDebugInfoContainerView
{
    /// <summary>Returns the new texts in the order of the ids.</summary>
    IReadOnlyList<IDebugTextView> AddTexts(IEnumerable<string> ids);

    /// <summary>Shows or hides the whole overlay.</summary>
    void ChangeState(bool isActive);

    /// <summary>Shows or hides one text. An unknown id is ignored.</summary>
    void ChangeState(string id, bool isActive);

    void Clear();
}

/// <summary>The information overlay. The frame rate has a graph, and the other texts are a list.</summary>
public sealed class DebugInfoContainerView : Component, IDebugInfoContainerView
{
    private const float RefreshSeconds = 0.25f;
    /// <summary>
    /// At 60 frames a second this covers the last two seconds.
    /// </summary>
    private const int FrameCount = 120;

    public Label frameRate = null!, frameTime = null!, worstTime = null!;
    public Control frames = null!, container = null!;
    public Button collapseButton = null!;

    /// <summary>The duration of the last frames in milliseconds, the newest last.</summary>
    public readonly List<float> times = [];

    private readonly Dictionary<string, DebugTextView> debugTextViews = [];
    private bool isCollapsed, isChanged;

    /// <summary>
    /// The collection expression runs at once, so each text is registered under its id before the
    /// method returns. A new text stays inactive until ChangeState switches it on.
    /// </summary>
    public IReadOnlyList<IDebugTextView> AddTexts(IEnumerable<string> ids) =>
        [.. ids.Select(id => debugTextViews[id] = new DebugTextView(id, () => isChanged = true))];

    public void ChangeState(bool isActive) => Object.SetActive(isActive);

    public void ChangeState(string id, bool isActive)
    {
        if (debugTextViews.TryGetValue(id, out var text)) (text.IsActive, isChanged) = (isActive, true);
    }

    public void Clear()
    {
        debugTextViews.Clear();
        // Refreshes directly and doesn't wait for OnLateUpdate, so the old lines are gone when the
        // method returns.
        Refresh();
    }

    protected override void OnCreated() => collapseButton.OnClick.Subscribe(_ => ToggleCollapse());

    /// <summary>
    /// The timer starts on each enabling and ends on disabling, so timers don't pile up when the
    /// overlay is reopened.
    /// </summary>
    protected override void OnEnabled() =>
        RealTime.Every(RefreshSeconds).Subscribe(_ => ShowFrameTimes()).UntilDisabled(this);

    protected override void OnUpdate()
    {
        // Seconds become milliseconds: 0.02 is stored as 20. Beyond FrameCount entries the oldest
        // is removed.
        times.Add(RealTime.Delta * 1000);
        if (times.Count > FrameCount) times.RemoveAt(0);
    }

    protected override void OnLateUpdate()
    {
        if (isChanged) Refresh();
    }

    /// <summary>
    /// Keeps the decimal point independent of the device's language, as in "16.7 ms".
    /// </summary>
    private static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    private void ToggleCollapse()
    {
        isCollapsed = !isCollapsed;
        Refresh();
    }

    private void Refresh()
    {
        isChanged = false;
        // Collapsed, the list is empty, which also hides the graph and all lines below.
        var shown = debugTextViews.Values.Where(text => text.IsActive && !isCollapsed).ToList();
        var rate = shown.Find(text => text.Id == FPSDebugInfoPresenter.FPS);
        frames.Object.SetActive(rate != null);
        frameRate.Text = $"<size=52><b>{rate?.Text}</b></size> fps";

        var lines = shown.Where(text => text != rate).SelectMany(text => text.Text.Split('\n')).ToList();
        // Rows are added when needed and never removed. After eight lines, a refresh with five
        // shows the first five rows and switches the other three off for later use.
        while (container.Object.Children.Count < lines.Count)
            Host.Current.Assets.Instantiate<DebugLineView>("Console/InfoLine", container.Object);
        foreach (var (i, child) in container.Object.Children.Index())
        {
            child.SetActive(i < lines.Count);
            if (i < lines.Count) child.GetComponent<DebugLineView>()!.Show(lines[i]);
        }
    }

    private void ShowFrameTimes()
    {
        // Average and Max throw on an empty list.
        if (times.Count == 0) return;
        frameTime.Text = Format($"{times.Average():F1} ms");
        worstTime.Text = Format($"worst {times.Max():F0} ms");
    }
}

/// <summary>A text of the overlay, which can have several lines.</summary>
public sealed class DebugTextView(string id, Action changed) : IDebugTextView
{
    public string Id => id;
    public string Text { get; private set; } = "";
    public bool IsActive { get; set; }

    public void SetText(string text)
    {
        // An unchanged text causes no refresh, so presenters may write the same value repeatedly.
        if (Text == text) return;
        Text = text;
        changed();
    }
}

/// <summary>Shows the name at the left and the value at the right.</summary>
public sealed class DebugLineView : Control
{
    private const string Separator = ": ";

    public Label label = null!, value = null!;

    public void Show(string line)
    {
        // Splits at the first separator only, so a value may contain ": " itself. "Build: 42"
        // gives "Build" and "42"; a line without a separator gives one part, which both labels
        // show.
        var parts = line.Split(Separator, 2);
        (label.Text, value.Text) = (parts[0], parts[^1]);
    }
}
