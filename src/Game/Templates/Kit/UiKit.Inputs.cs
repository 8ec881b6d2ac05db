/*
 * Builds the input controls of forms and settings. Each factory creates a toolkit control, hands
 * it the parts it drives through properties such as Fill or Label, and adds the same parts as
 * children so that they are displayed. InputSurface and Knob attach watchers that react to
 * hovering and pressing, while WithDisabledLook fades and greys a whole input.
 */
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

public static partial class UiKit
{
    /// <summary>A name on the left and an input control on the right.</summary>
    public static Image SettingRow(LabelSlot name, Control input) => Panel(RowSurface, Box(ContentWidth, 124),
        name.Fit(Medium, Stretch(36, 0, input.Size.X + 64, 8)).AlignLeft(),
        input.At(Right(input.Size.X / 2 + 40, 4)));

    public static Slider Slider(float value = 0)
    {
        var slider = new Slider
        {
            Fill = Panel(Green with { Radius = 12, ShadowOpacity = 0, Gloss = 0.3f }, Stretch(0, 24, 0, 24)),
            Handle = Knob(Left(0).Sized(64, 64)),
            Value = value,
        };
        // The track is 72 - 2 * 20 = 32 high and the fill 24, which leaves a rim of 4. SettingRow
        // reads the width set here: 380 gives the name a right inset of 444.
        return slider.WithDisabledLook().At(Box(380, 72))
            .Has(InputSurface(Inset, Stretch(-4, 20, -4, 20)), slider.Fill, slider.Handle);
    }

    public static Toggle Toggle(bool isOn = false)
    {
        // Each knob is centred 38 from its end, half the height of 76, so its 58 leave a margin of
        // 9 at the end, above and below.
        var toggle = new Toggle
        {
            OnIndicator = InputSurface(Green.Outlined(0) with { Radius = 40 }, Stretch()).Has(Knob(Right(38).Sized(58, 58))),
            OffIndicator = InputSurface(Inset with { Radius = 40 }, Stretch()).Has(Knob(Left(38).Sized(58, 58))),
            Value = isOn,
        };
        return toggle.WithDisabledLook().At(Box(150, 76)).Has(toggle.OnIndicator, toggle.OffIndicator);
    }

    public static TextField TextField(
        string placeholder = "", int maxLength = int.MaxValue, bool hasDisabledLook = true, bool isMasked = false)
    {
        var field = new TextField
        {
            Label = Text(Medium, Stretch(28, 0, 28, 0)).AlignLeft(),
            Placeholder = Text(Medium, Stretch(28, 0, 28, 0), placeholder).AlignLeft().Colored(Muted),
            SelectionColor = Blue.Bottom,
            MaxLength = maxLength,
            IsMasked = isMasked,
        };
        // The result can be ignored because the components are attached to the field itself.
        if (hasDisabledLook) field.WithDisabledLook();
        return field.At(Box(480, 84)).Has(InputSurface(Inset, Stretch()), field.Label, field.Placeholder);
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
        // The list starts with no height and is sized by its fitter. With the pivot on its top
        // edge it grows downwards, away from the field.
        dropdown.List.Transform.Pivot = new Vector2(0.5f, 1);
        // The chevron covers 16 to 72 from the right edge, which is why the label keeps 80 free
        // there.
        return dropdown.WithDisabledLook().At(Box(480, 84))
            .Has(InputSurface(Inset, Stretch()), dropdown.Label, Icon("ChevronDown", Right(44).Sized(56, 56)), dropdown.List);
    }

    private static bool IsHighlighted(ControlState state) => state is ControlState.Hovered or ControlState.Pressed;

    // Its border lights up under the pointer.
    private static Image InputSurface(Plate normal, Place place)
    {
        var surface = Panel(normal, place);
        var highlighted = normal with { BorderWidth = 4, BorderColor = Cyan };
        return surface.With(new ControlStateWatcher(state => surface.Sprite = IsHighlighted(state) ? highlighted : normal));
    }

    private static Image Knob(Place place)
    {
        var knob = Panel(new Plate(Color.White, Color.Hex("#D5DEF2")) { Radius = 50, ShadowOpacity = 0.4f }, place);
        // The scale is absolute, so repeated state changes do not add up.
        return knob.With(new ControlStateWatcher(state => knob.Scaled(IsHighlighted(state) ? 1.08f : 1)));
    }

    private static T WithDisabledLook<T>(this T input) where T : InteractiveControl
    {
        var group = new ControlGroup();
        return input.With(group, new ControlStateWatcher(state =>
        {
            var isDisabled = state == ControlState.Disabled;
            // Alpha doubles as the record of the current look. Going from normal to hovered
            // compares false with false and returns, which spares the search through the children.
            if (isDisabled == group.Alpha < 1) return;
            group.Alpha = isDisabled ? 0.5f : 1;
            // The search runs at the moment of the change, so it finds children added after this
            // method was called. Inactive ones are included so that they match when shown later.
            foreach (var graphic in input.Object.FindAllInChildren<Graphic>(includeInactive: true))
                graphic.SetGreyscale(isDisabled);
        }));
    }
}
