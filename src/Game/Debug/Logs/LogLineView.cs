/*
 * Shows one line of a log entry, with time and tag only on the entry's first line. Show sets all
 * parts anew, so one view can display different lines in turn.
 */
using System.Globalization;
using Skirmish.Ui.Toolkit.Scrolling;

namespace Skirmish.Debug.Logs;

public sealed class LogLineView : UpdatedScrollerCeilView
{
    public Label time = null!, tag = null!, message = null!;
    public Button copy = null!;

    /// <summary>Sets the colours of the line's level.</summary>
    public Action<LogLevel> showLevel = null!;

    private LogLine line;

    public void Show(LogLine line, Color tagColor)
    {
        // Kept for the copy button, which copies the whole entry even from one of its later lines.
        this.line = line;
        time.Text = line.IsFirst ? line.Entry.Time.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture) : "";
        (tag.Text, tag.Color) = (line.IsFirst ? line.Entry.Tag : "", tagColor);
        time.Object.SetActive(time.Text.Length > 0);
        tag.Object.SetActive(tag.Text.Length > 0);
        // Later lines get four spaces in place of their own indentation.
        message.Text = line.IsFirst ? line.Text : "    " + line.Text.TrimStart();
        showLevel(line.Entry.Type);
    }

    protected override void OnCreated() =>
        copy.OnClick.Subscribe(_ => Host.Current.Display.Clipboard = line.Entry.ToString());
}
