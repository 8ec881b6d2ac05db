/*
 * Checks rich text parsing, bidirectional reordering, measuring, wrapping and font lookup. The
 * layout tests put a label into a headless host with Show, change its text or size and read back
 * what the label reports; the width test also renders the canvas and compares pixels. The parser,
 * Bidi and one FontList are called directly, without a scene. xUnit creates a new instance for
 * each test case, so each one has its own host, which Dispose ends.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Canvas;

public sealed class TextTests : IDisposable
{
    private readonly Host host = new(new HostOptions { OpenDisplay = () => new HeadlessDisplay(1080, 1920) });

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Pins the label to the top left corner of a new canvas: anchors and pivot are all (0, 1), so
    /// a changed size extends it to the right and down only. Tests that pass a size of zero set the
    /// real one after measuring the text.
    /// </summary>
    private Label Show(string text, Vector2 size)
    {
        var label = new Label { Text = text, Align = TextAlign.Left, VerticalAlign = VerticalTextAlign.Top };
        host.Scenes.Active.Add(new CanvasRoot()).Has(label);
        label.Transform.AnchorMin = label.Transform.AnchorMax = label.Transform.Pivot = new Vector2(0, 1);
        label.Transform.Size = size;
        return label;
    }

    /// <summary>
    /// A size in percent refers to the base size, not to the enclosing tag: inside size=50, 200% of
    /// the base 40 gives 80, not 100. Tags may close in another order than they were opened, and an
    /// unclosed tag lasts to the end of the text.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a <b>b</b> c", "[a ][b:Black][ c]")]
    [InlineData("<color=#FF0000>r</color><color=\"blue\">b", "[r:#FF0000][b:#0060FF]")]
    [InlineData("<size=50>A<size=200%>B</size>C</size>D", "[A:50][B:80][C:50][D]")]
    [InlineData("<b><u>x</b>y</u>z", "[x:Black_][y:_][z]")]
    [InlineData("m<sup>2</sup>", "[m][2:24^]")]
    [InlineData("1 < 2 > 0 <win> </b> <size=big> <color=mud> <", "1 < 2 > 0 <win> </b> <size=big> <color=mud> <")]
    [InlineData("<material=\"No Such One\">x</material>", "x")]
    public void Valid_tags_set_the_style_and_invalid_ones_stay_in_the_text(string text, string expected)
    {
        var spans = new List<TextSpan>();
        var baseStyle = new TextStyle(host.Fonts.Medium, 40);
        var plainText = RichTextParser.Parse(text, baseStyle, spans);
        // A single span in the base style is compared as plain text, so rows without an effective
        // tag need no brackets.
        Assert.Equal(expected,
            spans.Count == 1 && spans[0].Style == baseStyle ? plainText : string.Concat(spans.Select(Describe)));

        // Lists only what differs from the base style, in a fixed order: font, colour, size,
        // underline, raised baseline. The raised 2 therefore reads [2:24^].
        string Describe(TextSpan span)
        {
            var style = span.Style;
            var description = "";
            if (style.Font != baseStyle.Font) description += style.Font.Name.Replace("Roboto-", "");
            if (style.Color is { } color) description += $"#{(uint)(SKColor)color & 0xFFFFFF:X6}";
            if (style.Size != baseStyle.Size) description += style.Size;
            if (style.IsUnderlined) description += "_";
            if (style.BaselineOffset > 0) description += "^";
            return $"[{plainText[span.Start..span.End]}{(description == "" ? "" : ":" + description)}]";
        }
    }

    [Theory]
    [InlineData("abc 12", "abc 12")]
    [InlineData("אבג דה 12.5 ו", "ו 12.5 הד גבא")]
    [InlineData("say אבג דה, now", "say הד גבא, now")]
    [InlineData("אבג abc def דה", "הד abc def גבא")]
    [InlineData("אב\nab אב", "בא\nab בא")]
    public void Bidirectional_text_is_reordered_for_display(string text, string expected)
    {
        var levels = Bidi.GetLevels(text);
        var lines = text.Split('\n').Select(line =>
        {
            // The levels cover the whole text while reordering works line by line, hence from +
            // index below. IndexOf finds the first occurrence, so no line of the test data may
            // also occur earlier in its text.
            var from = text.IndexOf(line, StringComparison.Ordinal);
            var letters = line.Select((letter, index) => (letter, Level: levels?[from + index] ?? 0)).ToList();
            Bidi.Reorder(letters, letter => letter.Level);
            return string.Concat(letters.Select(letter => letter.letter));
        });
        Assert.Equal(expected, string.Join('\n', lines));
    }

    /// <summary>Finds the last glyph's right edge in the rendered bitmap, so kerning, tags and sizes must all match.</summary>
    [Theory]
    [InlineData("AVATAR To. WAVE ")]
    [InlineData("12 480 <size=90>BIG</size> <i>tall</i> ")]
    [InlineData("Żółć Ωμέγα Жук — ")]
    [InlineData("odd\t\ud83d\u200b\u0301\U0001F600 ")]
    public void Drawn_width_matches_measured_width(string text)
    {
        var label = Show(text + "H", new Vector2(1080, 200));
        label.FontSize = 60;
        var end = RightEdge();
        var measured = label.PreferredSize().X;
        // The width of the H and the gap to its right are in both measurements and cancel out,
        // which leaves the advance of the text before it. The first edge and width have to be
        // taken before this change.
        label.Text = "H";
        Assert.Equal(measured - label.PreferredSize().X, end - RightEdge(), 1f);

        int RightEdge()
        {
            using var bitmap = CanvasPainter.RenderToBitmap(Color.Black);
            // Goes from the right edge to the left, through the 200 rows that the label covers.
            // Faint pixels of smoothed edges do not count.
            for (var x = bitmap.Width - 1; x > 0; x--)
                for (var y = 0; y < 200; y++)
                    if (bitmap.GetPixel(x, y).Red > 127) return x;
            return 0;
        }
    }

    /// <summary>
    /// A size of -1 stands for any size strictly between the full 36 and the minimum of 26. The
    /// last row reaches 26 and still does not fit, so its text is cut off after two lines.
    /// </summary>
    [Theory]
    [InlineData("short", 400, 60, 1, 36)]
    [InlineData("one two three four five", 250, 90, 2, 36)]
    [InlineData("one two three four five", 330, 60, 1, -1)] // Shrinks to fit on one line.
    [InlineData("indivisible", 150, 400, 1, -1)] // A word shrinks instead of being split.
    [InlineData("first\n\nthird", 400, 400, 3, 36)]
    [InlineData("so much more than this little place can ever hold of it", 200, 70, 2, 26)]
    public void Text_wraps_then_shrinks_then_truncates(string text, float width, float height, int lines, float size)
    {
        var label = Show(text, new Vector2(width, height));
        if (size > 0) Assert.Equal(size, label.DrawnFontSize);
        else Assert.InRange(label.DrawnFontSize, 26.1f, 35.9f);
        Assert.Equal(lines, label.LineCount);
    }

    [Theory]
    [InlineData("word word word word", "word word\nword word")]
    [InlineData("word word word word\n\nword word", "word word\nword word\n\nword word")]
    [InlineData("word word word word\n", "word word\nword word\n")]
    public void Centred_text_leaves_no_word_alone_on_the_last_line(string text, string expected)
    {
        var label = Show("word word word word", Vector2.Zero);
        label.Align = TextAlign.Center;
        // At 90% of the full width three words fit on a line, so plain wrapping would leave the
        // fourth alone. The expected text breaks after two words by itself and must cover the same
        // bounds.
        label.Transform.Size = new Vector2(label.PreferredSize().X * 0.9f, 400);
        label.Text = text;
        var bounds = label.PaintBounds;
        label.Text = expected;
        Assert.Equal(label.PaintBounds, bounds);
    }

    [Fact]
    public void Chinese_text_wraps_between_characters()
    {
        // The glyph widths depend on the installed fonts, so the label's width is derived from them.
        var label = Show("中文字体测试你好世界", Vector2.Zero);
        // With glyphs of equal width, 65% of ten characters holds six, so the text needs two lines
        // and no shrinking.
        label.Transform.Size = new Vector2(label.PreferredSize().X * 0.65f, 400);
        Assert.Equal((2, 36f), (label.LineCount, label.DrawnFontSize));
    }

    [Fact]
    public void Fallback_fonts_are_removed_on_restart()
    {
        // An empty typeface has no glyphs, so the lookup for 'A' has to go on to the fallback
        // fonts.
        var preferred = new Font("Empty", SKTypeface.Empty);
        var fallback = host.Fonts.AddFallback(Path.Combine(AppContext.BaseDirectory, "fonts", "Roboto-Medium.ttf"));
        Assert.Same(fallback, host.Fonts.GetFontFor('A', preferred));
        host.Restart();
        host.Step();
        Assert.NotSame(fallback, host.Fonts.GetFontFor('A', preferred));
    }

    [Fact]
    public void Missing_font_files_are_logged_once_and_a_fallback_is_used()
    {
        var entries = new List<LogEntry>();
        var log = new Log { PrintToConsole = false };
        // The handler is attached first because the list reports missing files while it is
        // constructed.
        log.Written += entries.Add;
        var fonts = new FontList(log, Path.Combine(AppContext.BaseDirectory, "nowhere"));
        Assert.Contains("Roboto-Black.ttf", Assert.Single(entries).Text);
        Assert.NotNull(fonts.GetFontFor('A', fonts.Black));
    }
}
