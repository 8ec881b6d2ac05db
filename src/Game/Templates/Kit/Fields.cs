/*
 * Builds the controls that a player changes: slider, switch, text line and dropdown. Each method
 * first creates the control with the parts it drives, then adds those same parts as children in
 * drawing order, surface first. A part set on the control but left out of that second step would
 * not be on the screen.
 */
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Kit;

/// What the player sets: amounts, switches, texts and choices.
public static class Fields
{
    private static readonly Plate knob = new(Color.White, Color.Hex("#D5DEF2")) { Radius = 50, Shadow = 0.4f };

    public static Slider Slider(Place? place, float value = 0)
    {
        var slider = new Slider
        {
            Fill = Panel(new Plate(Done) { Radius = 12 }, Whole(0, 24, 0, 24)),
            Handle = Panel(knob, Left(0).Sized(64, 64)),
            Value = value,
        };
        // At a height of 72 the groove is 72 - 2 * 20 = 32 high and the fill 72 - 2 * 24 = 24,
        // which leaves a rim of 4 all round.
        return slider.In(place, 380, 72).Has(Panel(Hollow, Whole(-4, 20, -4, 20)), slider.Fill, slider.Handle);
    }

    public static Toggle Switch(Place? place, bool isOn = false)
    {
        // Two complete faces, each with its own knob, at the right for on and at the left for off.
        // No knob slides between them.
        var toggle = new Toggle
        {
            Mark = Panel(Green with { Radius = 40 }, Whole(), Panel(knob, Right(40).Sized(60, 60))),
            OffMark = Panel(Grey with { Radius = 40 }, Whole(), Panel(knob, Left(40).Sized(60, 60))),
            Value = isOn,
        };
        return toggle.In(place, 150, 80).Has(toggle.Mark, toggle.OffMark);
    }

    /// A line to write in. The hint says what belongs there while it is empty.
    public static TextField Line(Place? place, string hint = "", int mostLetters = int.MaxValue)
    {
        // Text and hint have the same margins, so writing starts exactly where the hint stood.
        var field = new TextField
        {
            Label = Text(Plain, Whole(28, 0, 28, 0)).ToTheLeft(),
            Hint = Text(Plain with { Color = Faded }, Whole(28, 0, 28, 0), hint).ToTheLeft(),
            MostLetters = mostLetters,
        };
        return field.In(place, 520, 92).Has(Panel(Hollow, Whole()), field.Label, field.Hint);
    }

    /// One of several words. They open below it.
    public static Dropdown Choice(Place? place, params string[] options)
    {
        const float height = 92;
        var choice = new Dropdown
        {
            Label = Text(Plain, Whole(28, 0, 80, 0)).ToTheLeft(),
            List = Panel(Night with { Radius = 24 }, new Place(Vector2.Zero, new Vector2(1, 0), new Vector2(0, -8), Vector2.Zero))
                .With(new Column { Stretches = true, Padding = 10, Spacing = 6 }, new FitsContent { Height = true }),
            MakeOption = option => Press(Grey with { Radius = 18 }, null, Text(Plain, Whole(18, 0, 18, 0), option).ToTheLeft())
                .With(new Sizing { Height = height - 10 }),
            Options = options,
        };
        // The list is anchored 8 below the field's lower edge. With the pivot on its top edge it
        // grows downwards as options are added, and does not cover the field.
        choice.List.Transform.Pivot = new Vector2(0.5f, 1);
        // The arrow takes 16 to 72 units from the right, inside the 80 that the label keeps free.
        // The list comes last, to lie above the rest.
        return choice.In(place, 420, height).Has(Panel(Hollow, Whole()), choice.Label, Icon("ChevronDown", Right(44).Sized(56, 56)), choice.List);
    }
}
