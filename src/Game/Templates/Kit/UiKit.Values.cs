/*
 * Builds the small parts that show a value: amounts, chips, badges, old prices, progress bars and
 * stat tiles. Callers pass in label and picture slots, which the methods style with a text preset
 * and place inside a box of default size. Where a method takes a preset or a size, its inner
 * distances derive from that, so the part keeps its proportions. ProgressSlider wraps the bar from
 * ProgressBar and StatTile contains an Emblem; otherwise the methods stand alone and keep no state
 * between calls.
 */
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Amounts, timers, progress and other read-only values.
public static partial class UiKit
{
    /// <summary>A picture followed by a single line of text, centred together.</summary>
    public static Row Amount(ImageSlot? picture, LabelSlot text, TextPreset? preset = null)
    {
        preset ??= Medium;
        // Gap, row height and picture all follow the font size: at size 40 the gap is 7.2, the row
        // 60 high and the picture 52 square.
        var row = new Row { Spacing = preset.Size * 0.18f }.At(Box(300, preset.Size * 1.5f));
        if (picture != null) row.Has(picture.Fit(Box(preset.Size * 1.3f, preset.Size * 1.3f)));
        text.Label.IsWrapped = false;
        return row.Has(text.Fit(preset, Center()));
    }

    /// <summary>Lines the amounts of a column up at their pictures.</summary>
    public static Row StartingLeft(this Row amount)
    {
        // Rows of equal width then start at the same x however long their texts are; centred, each
        // picture would shift with its text.
        amount.Alignment = new Vector2(0, 0.5f);
        return amount;
    }

    /// <summary>A dark pill with a picture on its left end.</summary>
    public static Image Chip(ImageSlot picture, LabelSlot text, TextPreset? preset = null)
    {
        preset ??= Medium;
        // At font size 40 the pill is 62 high, the picture 83.7 square, so it sticks out above and
        // below, and the text starts 55.8 from the left.
        var height = preset.Size + 22;
        return Decoration(Pill, Box(260, height)).Has(
            picture.Fit(Left(height * 0.3f, 2).Sized(height * 1.35f, height * 1.35f)),
            text.Fit(preset, Stretch(height * 0.9f, 0, 14, 0)));
    }

    public static Image TimerChip(LabelSlot time) => Chip("Clock", time);

    /// <summary>A currency balance for the top bar, optionally with an <see cref="AddButton"/>.</summary>
    public static Image Counter(ImageSlot currency, LabelSlot amount, Control? add = null)
    {
        // The right inset grows from 16 to 68 when there is a button, so that a long amount does
        // not run beneath it.
        var counter = Panel(Inset with { Radius = 22 }, Box(290, 68),
            currency.Fit(Left(14).Sized(92, 92)),
            amount.Fit(Medium with { Size = 40 }, Stretch(62, 0, add == null ? 16 : 68, 0)));
        return add == null ? counter : counter.Has(add.At(Right(30)));
    }

    /// <summary>
    /// At the default size of 112 the font size is 49.28 and the inset 15.68, which leaves a square
    /// of 80.64 for the level.
    /// </summary>
    public static Image LevelBadge(Plate color, LabelSlot level, float size = 112) =>
        Decoration(Ornaments.Hexagon(color), Box(size, size))
            .Has(level.Fit(Large.On(color) with { Size = size * 0.44f }, Stretch(size * 0.14f)));

    /// <summary>The value of an offer, such as "450%" over "VALUE".</summary>
    public static Image ProfitBadge(LabelSlot value, LabelSlot caption, float size = 200)
    {
        var valuePreset = Heading.On(Violet) with { Size = size * 0.235f, Color = Color.Hex("#FFF07A") };
        // A small badge would make the caption unreadable, so its font size stops shrinking at
        // MinFontSize. At size 200 the other candidate is 30.
        var captionPreset = Small.On(Violet) with { Size = Math.Max(MinFontSize, size * 0.15f) };
        var paper = new Plate(Color.Hex("#B05CFF"), Color.Hex("#6428D0"));
        return Decoration(Ornaments.Burst(paper), Box(size, size)).Tilted(-10).Has(
            value.Fit(valuePreset, Fraction(0.1f, 0.42f, 0.9f, 0.74f)),
            caption.Fit(captionPreset, Fraction(0.1f, 0.25f, 0.9f, 0.5f)));
    }

    /// <summary>A crossed-out price.</summary>
    public static Label OldPrice(LabelSlot price) =>
        price.Fit(Heading with { Color = Color.Hex("#DDE5FA") }, Center()).With(new ContentFitter { Width = true, Height = true })
            .Has(Decoration(new Plate(Negative), Fraction(0, 0.5f, 1, 0.5f).Sized(20, 6)).Tilted(8));

    public static ProgressBar ProgressBar(Plate color, float value = 0, LabelSlot? text = null, float height = 44)
    {
        var fill = Decoration(color with { Radius = 15, ShadowOpacity = 0, Gloss = 0.3f }, Stretch(3));
        fill.FillMode = FillMode.Bar;
        // A missing text becomes an empty label, so the bar has one in either case. The label
        // extends 6 beyond the bar above and below, which gives it 56 at the default height.
        var label = (text ?? "").Fit(height < 50 ? Small : Medium, Stretch(0, -6, 0, -6));
        var bar = new ProgressBar { Fill = fill, Label = label, Value = value };
        return bar.At(Box(560, height)).Has(Decoration(ProgressTrack, Stretch()), fill, bar.Label);
    }

    /// <summary>A progress bar for code that sets a slider's value. The pointer cannot move it.</summary>
    public static Slider ProgressSlider(Plate color, LabelSlot text, Image track)
    {
        var bar = ProgressBar(color, 0, text, height: 56).At(Stretch());
        var slider = new Slider().At(Box(560, 56)).With(new ControlGroup { ReceivesPointer = false });
        // The bar has no link to the slider except this event: it starts at 0 and moves when the
        // slider reports a change.
        slider.Changed.Subscribe(value => bar.Value = value);
        return slider.Has(track.At(Stretch(-3)), bar);
    }

    /// <summary>A glyph on a small coloured square.</summary>
    public static Image Emblem(Plate color, string icon, float size = 76) =>
        Decoration(color.Outlined(0) with { Radius = size / 4, ShadowOpacity = 0, BorderWidth = 3 }, Box(size, size))
            .Has(EmbossedIcon(color, icon).At(Stretch(size * 0.13f)));

    /// <summary>One stat of a unit.</summary>
    /// <param name="gain">The increase at the next level.</param>
    /// <param name="effect">A line that explains the value.</param>
    public static Image StatTile(
        Plate color, string icon, LabelSlot name, LabelSlot value, LabelSlot? gain = null, LabelSlot? effect = null)
    {
        var main = Group(TopStrip(102, y: 51),
            Emblem(color, icon).At(Left(54)),
            name.Fit(Small with { Color = Muted, Outline = null }, Stretch(108, 7, 12, 55)).AlignLeft(),
            value.Fit(Large, Stretch(108, 40, 160, 4)).AlignLeft());
        // The value ends 160 before the right edge to leave room here: the gain covers 10 to 114
        // from that edge, and its arrow 120 to 160.
        if (gain != null)
            main.Has(gain.Fit(Medium with { Color = Positive }, BottomRight(62, 34).Sized(104, 50)).AlignLeft()
                .Has(Art("Up", Left(-26).Sized(40, 44))));
        if (effect == null) return Panel(Inset with { Radius = 24 }, Box(438, 102), main);
        // The effect line adds 42 to the height of 102. The main strip hangs from the top edge, so
        // it looks the same in both sizes.
        return Panel(Inset with { Radius = 24 }, Box(438, 144), main,
            effect.Fit(Small with { Color = Cream }, BottomStrip(42, y: 32, margin: 24)).AlignLeft());
    }
}
