/*
 * Turns the log's entries into rows, one for each line of text, and hands them to the scroller,
 * which asks for cells by index into the lines list. Refresh is the only place that rebuilds this
 * list; it runs when the text filter or a chip changes, and when a regular check finds a new
 * Version in the log. Chips for tags are created during a refresh, as their tags first appear.
 */
using Skirmish.Ui.Toolkit.Scrolling;

namespace Skirmish.Debug.Logs;

/// <summary>The log as a list that can be filtered by level, tag and text. A click copies an entry.</summary>
public sealed class LogsView : Control, IUpdatedScrollerDelegate
{
    private const float RefreshSeconds = 0.25f, LineHeight = 42;
    private const string LineTemplate = "Console/LogLine";

    public UpdatedScroller list = null!;
    public TextField filter = null!;
    public Button copyBtn = null!, shareBtn = null!, clearBtn = null!;
    public FilterChip info = null!, warning = null!, error = null!;
    public Control tags = null!;

    /// <summary>Colours that tell the tags apart, used in turn.</summary>
    public IReadOnlyList<Color> tagColors = [];

    private readonly Dictionary<string, FilterChip> tagChips = [];
    private readonly List<LogLine> lines = [];
    private ShareLogsController controller = null!;
    /// <summary>
    /// No Version is negative, so the first check refreshes even if the log is still empty.
    /// </summary>
    private long shownVersion = -1;

    public void Initialize(ShareLogsController controller) => this.controller = controller;

    int IUpdatedScrollerDelegate.GetNumberOfCells(UpdatedScroller scroller) => lines.Count;

    float IUpdatedScrollerDelegate.GetCellViewSize(UpdatedScroller scroller, int dataIndex) => LineHeight;

    UpdatedScrollerCeilView IUpdatedScrollerDelegate.GetCellView(UpdatedScroller scroller, int dataIndex, int cellIndex)
    {
        var cell = (LogLineView)scroller.GetCellView(Host.Current.Assets.Get<LogLineView>(LineTemplate));
        var line = lines[dataIndex];
        cell.Show(line, tagChips.TryGetValue(line.Entry.Tag, out var chip) ? chip.color : Color.White);
        return cell;
    }

    protected override void OnCreated()
    {
        list.Delegate = this;
        filter.Changed.Subscribe(_ => Refresh()).UntilDestroyed(this);
        foreach (var chip in (FilterChip[])[info, warning, error])
            chip.IsOn.Skip(1).Subscribe(_ => Refresh()).UntilDestroyed(this);
        // An entry with several rows occurs once for each of them in the list; Distinct copies it
        // only once. Entries that are filtered out are not copied.
        copyBtn.OnClick.Subscribe(_ =>
            Host.Current.Display.Clipboard = string.Join('\n', lines.Select(line => line.Entry).Distinct()));
        shareBtn.OnClick.Subscribe(_ => controller.Share());
        clearBtn.OnClick.Subscribe(_ => controller.Logs.Clear());
    }

    /// <summary>
    /// The first check comes at once and the others every quarter of a second, so a burst of
    /// entries costs one refresh. Clearing also raises Version, which is how the rows disappear
    /// after a click on the clear button.
    /// </summary>
    protected override void OnEnabled() => RealTime.Every(RefreshSeconds).StartWith(0).Subscribe(_ =>
    {
        if (controller.Logs.Version != shownVersion) Refresh();
    }).UntilDisabled(this);

    private void AddTag(string tag)
    {
        if (tagChips.ContainsKey(tag)) return;
        var chip = Host.Current.Assets.Instantiate<FilterChip>("Console/TagChip", tags.Object);
        // The colours repeat: with five of them, the sixth tag finds five chips and gets index 5 %
        // 5 = 0. At least one colour must be set before a tagged entry is shown.
        chip.Initialize(tag, tagColors[tagChips.Count % tagColors.Count]);
        // Skip(1) drops the current value sent on subscription. Without it, Refresh would start
        // again from inside itself before the chip is in the dictionary, and would add the same
        // tag over and over.
        chip.IsOn.Skip(1).Subscribe(_ => Refresh()).UntilDestroyed(this);
        tagChips[tag] = chip;
    }

    private void Refresh()
    {
        if (!IsActive) return;
        // The newest line stays visible unless the list has been scrolled up.
        var isAtEnd = lines.Count == 0 || list.NormalizedScrollPosition > 0.99f || list.ScrollSize <= 0;
        // Read before the entries: one written in between is then at worst shown twice as a
        // refresh, whereas the opposite order could leave it out until the next one arrives.
        shownVersion = controller.Logs.Version;
        var entries = controller.Logs.GetEntries();
        // Counts cover the whole log, whatever the filters hide.
        foreach (var (chip, levels) in LevelChips) chip.SetCount(entries.Count(entry => levels.Contains(entry.Type)));
        foreach (var tag in entries.Select(entry => entry.Tag).Where(tag => tag.Length > 0).Distinct()) AddTag(tag);
        lines.Clear();
        foreach (var entry in entries.Where(IsShown))
            foreach (var (i, text) in entry.Lines.Index()) lines.Add(new LogLine(entry, text, i == 0));
        list.ForceInit();
        list.ReloadData(isAtEnd ? 1 : list.NormalizedScrollPosition);
    }

    private (FilterChip Chip, LogLevel[] Levels)[] LevelChips =>
    [
        (info, [LogLevel.Log]), (warning, [LogLevel.Warning]),
        (error, [LogLevel.Error, LogLevel.Assert, LogLevel.Exception]),
    ];

    /// <summary>
    /// An entry must pass its level's chip, its tag's chip and the text filter. One without a tag
    /// has no chip and passes the second test; an empty filter matches everything. The text is
    /// searched in the message with its tag, not in the stack trace.
    /// </summary>
    private bool IsShown(LogsRepository.LogData entry) =>
        LevelChips.Any(level => level.Chip.IsOn.Value && level.Levels.Contains(entry.Type))
        && (!tagChips.TryGetValue(entry.Tag, out var chip) || chip.IsOn.Value)
        && entry.Condition.Contains(filter.Value.Trim(), StringComparison.OrdinalIgnoreCase);
}

/// <param name="IsFirst">Whether the line begins an entry, and not one of its later lines.</param>
public readonly record struct LogLine(LogsRepository.LogData Entry, string Text, bool IsFirst);
