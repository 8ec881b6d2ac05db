using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery.Samples;

/// What text can do, in as many scripts as the machine has fonts for.
internal static class TextSample
{
    [Template("Samples/Text")]
    private static void Texts(CanvasRoot page) => page.Has(
        Panel(Night, Whole(40),
            Text(Huge, Top(90), "Huge"),
            Text(Title, Top(200), "Title"),
            Text(Heading, Top(290), "Heading"),
            Text(Plain, Top(370), "Body with <b>bold</b>, <i>slanted</i>, <u>lined</u>, <color=orange>orange</color>, m<sup>2</sup>"),
            Text(Small, Top(430), "Small, and a tag that is <none>"),
            Text(OnButton, Top(530), "مرحبا بالعالم 123 قوة +50%"),
            Text(OnButton, Top(620), "say שלום עולם, 45 times"),
            Text(OnButton, Top(710), "สวัสดีชาวโลก ที่นี่มีน้ำ"),
            Text(OnButton, Top(800), "नमस्ते दुनिया क्षत्रिय हिन्दी"),
            Text(OnButton, Top(890), "你好世界。日本語のテキスト"),
            Text(Plain, Top(1040).Sized(900, 160), "A long text wraps over several lines, and it shrinks before it overflows, so that all of it can be read."),
            Text(Plain, Top(1210).Sized(900, 80), "What still does not fit is cut, because there is a least size: below it nobody could read a word of it on a phone, and so it makes no sense to go on."),
            Text(Plain, Top(1330).Sized(900, 60), "To the left").ToTheLeft(),
            Press(Gold, Bottom(160), Text(OnButton, text: "SHRINKS TO FIT"))));
}
