/*
 * Turns rich text into plain text plus the styled spans that ShapedText.SetText shapes one after
 * the other. Parse walks the source once; at each '<' it lets Tag.Read cut out a candidate and
 * TryApplyTag check it and update the list of open tags. The current style is that list applied to
 * the base style by ApplyStyle, from the outermost tag to the innermost. No state survives a call,
 * but the material tag needs a current Host to look up its outline.
 */
using System.Globalization;
using System.Text;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>
/// Parses the rich text tags listed at <see cref="Label.Text"/>. Tags may nest; unknown or malformed ones stay in the text.
/// </summary>
internal static class RichTextParser
{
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

    /// <summary>Returns the text without tags and fills <paramref name="spans"/> with its runs of equal style.</summary>
    public static string Parse(string text, TextStyle baseStyle, List<TextSpan> spans)
    {
        // The caller's list is reused, so spans of an earlier text must go first.
        spans.Clear();
        if (!text.Contains('<'))
        {
            spans.Add(new TextSpan(0, text.Length, baseStyle));
            return text;
        }

        var output = new StringBuilder(text.Length);
        var openTags = new List<Tag>();
        var style = baseStyle;
        var start = 0;
        for (var i = 0; i < text.Length;)
        {
            if (text[i] == '<' && Tag.Read(text, i) is { } tag && TryApplyTag(openTags, tag, baseStyle))
            {
                // Span bounds index the output, not the source, since ShapedText uses them on
                // PlainText. "a<b>b</b>" gives 0 to 1 in the base style and 1 to 2 in bold; tags
                // with nothing between them add no empty span.
                if (output.Length > start) spans.Add(new TextSpan(start, output.Length, style));
                start = output.Length;
                style = openTags.Aggregate(baseStyle, (outer, inner) => ApplyStyle(outer, inner, baseStyle)!.Value);
                i += tag.Length;
            }
            else output.Append(text[i++]);
        }
        // At least one span is returned, even for "<b></b>", which gives 0 to 0.
        if (output.Length > start || spans.Count == 0) spans.Add(new TextSpan(start, output.Length, style));
        return output.ToString();
    }

    // Returns false for an unknown, invalid or unmatched tag.
    private static bool TryApplyTag(List<Tag> openTags, Tag tag, TextStyle baseStyle)
    {
        if (!tag.IsClosing)
        {
            // A trial run on the base style; a null result leaves the tag in the text. Parse
            // relies on this check when it unwraps the style of each open tag.
            if (ApplyStyle(baseStyle, tag, baseStyle) == null) return false;
            openTags.Add(tag);
            return true;
        }
        // Tags may close out of order, since the latest one with the same name is removed wherever
        // it stands. The value of a closing tag is ignored.
        var last = openTags.FindLastIndex(opened => opened.Name == tag.Name);
        if (last >= 0) openTags.RemoveAt(last);
        return last >= 0;
    }

    /// <summary>
    /// Superscript builds on the outer style, so it nests: from size 100, one level gives size 60
    /// raised by 33, and two give 36 raised by 52.8.
    /// </summary>
    private static TextStyle? ApplyStyle(TextStyle outer, Tag tag, TextStyle baseStyle) => tag.Name switch
    {
        "b" => outer with { Font = outer.Font.Bold },
        "i" => outer with { Font = outer.Font.Italic },
        "u" => outer with { IsUnderlined = true },
        "sup" => outer with { Size = outer.Size * 0.6f, BaselineOffset = outer.BaselineOffset + outer.Size * 0.33f },
        "size" => Size(tag.Value, baseStyle.Size) is { } size ? outer with { Size = size } : null,
        "color" => colors.TryGetValue(tag.Value, out var color) || tag.Value.StartsWith('#') && Color.TryHex(tag.Value, out color)
            ? outer with { Color = color } : null,
        "material" => Host.Current.Assets.TryGet<TextOutline>(tag.Value, out var outline)
            ? outer with { Outline = outline } : outer,
        _ => null,
    };

    /// <summary>
    /// Percentages are taken of the base size, so nested ones do not multiply: "50%" inside "50%"
    /// is still half.
    /// </summary>
    private static float? Size(string value, float baseSize)
    {
        var isPercentage = value.EndsWith('%');
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || size <= 0)
            return null;
        return isPercentage ? baseSize * size / 100 : size;
    }

    private readonly record struct Tag(string Name, string Value, bool IsClosing, int Length)
    {
        public static Tag? Read(string text, int start)
        {
            // Without a '>' the rest holds no tag, and the '<' is shown as text.
            var end = text.IndexOf('>', start);
            if (end < 0) return null;
            var isClosing = text[start + 1] == '/';
            var inside = text[(start + (isClosing ? 2 : 1))..end];
            var equals = inside.IndexOf('=');
            var name = equals < 0 ? inside : inside[..equals];
            // Quotes around the value are optional: color="red" equals color=red.
            var value = equals < 0 ? "" : inside[(equals + 1)..].Trim('"');
            return new Tag(name.ToLowerInvariant(), value, isClosing, end + 1 - start);
        }
    }
}
