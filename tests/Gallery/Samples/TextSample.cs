/*
 * Puts the cases that are hard for text rendering on one page, to be judged by eye. The column has
 * a line per size, markup with a tag that should stay visible, right-to-left scripts mixed with
 * digits and Latin words, and scripts with combining marks or without spaces. The boxes below it
 * have fixed sizes, and their strings say what should happen in them.
 */
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

/// <summary>Text sizes, rich text and scripts. The scripts need matching fonts on the machine.</summary>
internal static class TextSample
{
    /// <summary>
    /// Keep the long strings longer than their boxes, or wrapping and cutting off are no longer
    /// exercised.
    /// </summary>
    [Template("Kit/Text")]
    private static void Texts(CanvasRoot page) => page.Has(Page(BluePage,
        Column(
            Text(Title, "Title"),
            Text(Heading, "Heading"),
            Text(Large, "Large"),
            Text(Medium, "Medium, with <i>italic</i>, <u>underline</u>, <color=orange>orange</color>, m<sup>2</sup>"),
            Text(Small, "Small, with an unknown tag: <none>"),
            Text(Heading, "مرحبا بالعالم 123 قوة +50%"),
            Text(Heading, "say שלום עולם, 45 times"),
            Text(Heading, "สวัสดีชาวโลก ที่นี่มีน้ำ"),
            Text(Heading, "नमस्ते दुनिया क्षत्रिय हिन्दी"),
            Text(Heading, "你好世界。日本語のテキスト")).At(Top(540)),
        Text(Large, Top(1160).Sized(900, 110), "Long text wraps, and it shrinks before it overflows, so all of it is readable."),
        Text(Medium, Top(1320).Sized(600, 80),
            "Text that does not fit at the minimum font size is cut off with an ellipsis, as smaller text is unreadable."),
        Text(Medium, Top(1440).Sized(900, 60), "Left-aligned").AlignLeft(),
        Button(Gold, "SHRINKS TO FIT").At(Bottom(260))));
}
