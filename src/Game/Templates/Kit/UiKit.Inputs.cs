using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;

namespace Skirmish.Templates.Kit;

// Input controls.
public static partial class UiKit
{
    private static Plate Knob => new(Color.White, Color.Hex("#D5DEF2")) { Radius = 50, ShadowOpacity = 0.4f };

    /// <summary>A name on the left and an input control on the right.</summary>
    public static Image SettingRow(LabelSlot name, Control input) => Panel(RowSurface, Box(ContentWidth, 124),
        name.Fit(Medium, Stretch(36, 0, input.Size.X + 64, 8)).AlignLeft(),
        input.At(Right(input.Size.X / 2 + 40, 4)));

    public static Slider Slider(float value = 0)
    {
        var slider = new Slider
        {
            Fill = Panel(Green with { Radius = 12, ShadowOpacity = 0, Gloss = 0.3f }, Stretch(0, 24, 0, 24)),
            Handle = Panel(Knob, Left(0).Sized(64, 64)),
            Value = value,
        };
        return slider.At(Box(380, 72)).Has(Panel(Inset, Stretch(-4, 20, -4, 20)), slider.Fill, slider.Handle);
    }

    public static Toggle Toggle(bool isOn = false)
    {
        var toggle = new Toggle
        {
            OnIndicator = Panel(Green.Outlined(0) with { Radius = 40 }, Stretch(), Panel(Knob, Right(38).Sized(58, 58))),
            OffIndicator = Panel(Inset with { Radius = 40 }, Stretch(), Panel(Knob, Left(38).Sized(58, 58))),
            Value = isOn,
        };
        return toggle.At(Box(150, 76)).Has(toggle.OnIndicator, toggle.OffIndicator);
    }

    public static TextField TextField(string placeholder = "", int maxLength = int.MaxValue)
    {
        var field = new TextField
        {
            Label = Text(Medium, Stretch(28, 0, 28, 0)).AlignLeft(),
            Placeholder = Text(Medium, Stretch(28, 0, 28, 0), placeholder).AlignLeft().Colored(Muted),
            MaxLength = maxLength,
        };
        return field.At(Box(480, 84)).Has(Panel(Inset, Stretch()), field.Label, field.Placeholder);
    }

    public static Dropdown Dropdown(params string[] options)
    {
        var dropdown = new Dropdown
        {
            Label = Text(Medium, Stretch(28, 0, 80, 0)).AlignLeft(),
            List = Panel(Night.Outlined(0) with { Radius = 28 }, BottomStrip(0, y: -8))
                .With(new Column { StretchesChildren = true, Padding = 14, Spacing = 14 }, new ContentFitter { Height = true }),
            CreateOption = option => CompactButton(Grey, option),
            Options = options,
        };
        dropdown.List.Transform.Pivot = new Vector2(0.5f, 1);
        return dropdown.At(Box(480, 84))
            .Has(Panel(Inset, Stretch()), dropdown.Label, Icon("ChevronDown", Right(44).Sized(56, 56)), dropdown.List);
    }
}
