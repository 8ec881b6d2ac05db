/*
 * Splits tagged text into the characters to show and a list of spans with one style each. Read
 * scans once from left to right and keeps a list of open tags: Tag.Read cuts out a candidate, Turn
 * decides whether it takes effect, and Styled translates it into a change of style. After each
 * accepted tag the style is built afresh from the plain one, so closing a tag needs no undo step.
 */
using System.Globalization;
using System.Text;

namespace Skirmish.Engine.Canvas.Text;

/// Reads the tags in a text: `b i u sup`, `color=red`, `color=#RRGGBB`, `size=40`, `size=75%` and `material=name`.
/// They may be nested; what is no such tag is shown as it stands.
internal static class Markup
{
    /// <summary>
    /// Keys are case-sensitive and only tag names are lowered, so "COLOR=red" works while
    /// "color=Red" stays in the text.
    /// </summary>
    private static readonly Dictionary<string, Color> colors = new()
    {
        ["black"] = Color.Black,
        ["white"] = Color.White,
        ["grey"] = Color.Hex("#808080"),
        ["gray"] = Color.Hex("#808080"),
        ["red"] = Color.Hex("#FF0000"),
        ["green"] = Color.Hex("#00C000"),
        ["blue"] = Color.Hex("#0060FF"),
        ["yellow"] = Color.Hex("#FFEB04"),
        ["orange"] = Color.Hex("#FF8000"),
        ["purple"] = Color.Hex("#A020F0"),
        ["cyan"] = Color.Hex("#00FFFF"),
        ["magenta"] = Color.Hex("#FF00FF"),
    };

    /// The text without its tags; fills in the spans that look alike.
    public static string Read(string text, TextStyle plain, List<TextSpan> spans)
    {
        spans.Clear();
        if (!text.Contains('<'))
        {
            spans.Add(new TextSpan(0, text.Length, plain));
            return text;
        }

        var shown = new StringBuilder(text.Length);
        var open = new List<Tag>();
        var (style, start) = (plain, 0);
        for (var i = 0; i < text.Length;)
        {
            // A rejected '<' is copied alone and the scan goes on at the next character, so "1 < 2
            // <b>x</b>" still gets its bold x.
            if (text[i] == '<' && Tag.Read(text, i) is { } tag && Turn(open, tag, plain))
            {
                if (shown.Length > start) spans.Add(new TextSpan(start, shown.Length, style));
                start = shown.Length;
                // The result cannot be null here: whether Styled accepts a tag depends on the tag
                // and the plain style, and Turn has already tried both.
                style = open.Aggregate(plain, (outer, inner) => Styled(outer, inner, plain)!.Value);
                i += tag.Length;
            }
            else shown.Append(text[i++]);
        }
        if (shown.Length > start || spans.Count == 0) spans.Add(new TextSpan(start, shown.Length, style));
        return shown.ToString();
    }

    // Whether the tag is one of ours, and so takes effect.
    private static bool Turn(List<Tag> open, Tag tag, TextStyle plain)
    {
        if (!tag.Closes)
        {
            if (Styled(plain, tag, plain) == null) return false;
            open.Add(tag);
            return true;
        }
        // Closes the latest open tag of that name, even if others were opened after it:
        // "<b><i>x</b>y" leaves y italic.
        var last = open.FindLastIndex(opened => opened.Name == tag.Name);
        if (last >= 0) open.RemoveAt(last);
        return last >= 0;
    }

    /// <summary>
    /// Null rejects the tag. An unknown material does not: its tag vanishes from the text and the
    /// outer outline stays.
    /// </summary>
    private static TextStyle? Styled(TextStyle outer, Tag tag, TextStyle plain) => tag.Name switch
    {
        "b" => outer with { Font = outer.Font.Bold },
        "i" => outer with { Font = outer.Font.Italic },
        "u" => outer with { IsUnderlined = true },
        "sup" => outer with { Size = outer.Size * 0.6f, Rise = outer.Rise + outer.Size * 0.33f },
        "size" => Size(tag.Value, plain.Size) is { } size ? outer with { Size = size } : null,
        "color" => colors.TryGetValue(tag.Value, out var color) || tag.Value.StartsWith('#') && Color.TryHex(tag.Value, out color)
            ? outer with { Color = color } : null,
        "material" => outer with { Outline = Host.Current.Assets.TryGet<TextOutline>(tag.Value, out var outline) ? outline : outer.Outline },
        _ => null,
    };

    /// <summary>
    /// A percentage refers to the plain size, not to the enclosing tag: with 40, "75%" gives 30 at
    /// any depth. Zero, negative and unreadable sizes return null.
    /// </summary>
    private static float? Size(string value, float whole)
    {
        var isPart = value.EndsWith('%');
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || size <= 0) return null;
        return isPart ? whole * size / 100 : size;
    }

    private readonly record struct Tag(string Name, string Value, bool Closes, int Length)
    {
        /// <summary>
        /// The index after '&lt;' is always valid, because a '&gt;' has been found behind it.
        /// </summary>
        public static Tag? Read(string text, int start)
        {
            var end = text.IndexOf('>', start);
            if (end < 0) return null;
            var closes = text[start + 1] == '/';
            var inside = text[(start + (closes ? 2 : 1))..end];
            var equals = inside.IndexOf('=');
            var name = equals < 0 ? inside : inside[..equals];
            var value = equals < 0 ? "" : inside[(equals + 1)..].Trim('"');
            return new Tag(name.ToLowerInvariant(), value, closes, end + 1 - start);
        }
    }
}
