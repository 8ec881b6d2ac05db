using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Buttons and tabs. Set IsInteractable to false for the disabled look.
public static partial class UiKit
{
    private const float HoverBrightness = 1.22f;

    /// <summary>One per screen. The picture, a currency or "Ad", is shown before the text.</summary>
    public static Button MainButton(LabelSlot text, ImageSlot? picture = null) =>
        TextButton(Gold, 640, 168, Title, text, picture);

    public static Button Button(Plate color, LabelSlot text, ImageSlot? picture = null) =>
        TextButton(color, 400, 120, Heading with { Size = 50 }, text, picture);

    public static Button CompactButton(Plate color, LabelSlot text, ImageSlot? picture = null) =>
        TextButton(color, 240, 84, Large with { Size = 40 }, text, picture);

    /// <summary>A main button with a second line, such as a price.</summary>
    public static Button TwoLineButton(Plate color, LabelSlot text, LabelSlot detail, ImageSlot? picture = null) =>
        CustomButton(color, 640, 168,
            text.Fit(Heading.On(color) with { Size = 64 }, Stretch(32, 4, 32, 62)),
            Amount(picture, detail, Large.On(color)).At(Stretch(32, 78, 32, 8)));

    /// <summary>Greys out the surface of a button that stays interactable.</summary>
    public static Button GreySurfaceIn(this Button button, params StateRole[] states)
    {
        button.GetComponent<Image>()!.GreyIn(states);
        return button;
    }

    public static Button IconButton(Plate color, string icon, float size = 88) =>
        CustomButton(color, size, size, EmbossedIcon(color, icon).At(Box(size * 0.68f, size * 0.68f)));

    public static Button CloseButton() => IconButton(Red, "CloseThick", 92).Cancels();

    public static Button HelpButton() => IconButton(Blue, "HelpCircle", 68);

    /// <summary>The "+" of a <see cref="Counter"/>.</summary>
    public static Button AddButton() => IconButton(Green, "PlusThick", 62);

    /// <summary>Looks like <see cref="AddButton"/>, for a counter that is a button as a whole.</summary>
    public static Image AddMarker() =>
        Decoration(ButtonSurface(Green, 62, 8), Box(62, 62)).Has(EmbossedIcon(Green, "PlusThick").At(Center(0, 2).Sized(42, 42)));

    /// <summary>A square button with a picture and a caption, for the sides of the menu.</summary>
    public static Button Shortcut(Plate color, ImageSlot picture, LabelSlot caption)
    {
        var button = CustomButton(color, 150, 150,
            picture.Fit(Stretch(16, 4, 16, 24)),
            Decoration(Pill, BottomStrip(42, y: 0, margin: -14)).Has(caption.Fit(Small, Stretch(6, 0, 6, 0))));
        // The caption of a locked one tells when it unlocks.
        button.CanHaveFocusWhileDisabled = true;
        return button;
    }

    /// <summary>The button surface with any content.</summary>
    public static Button CustomButton(Plate color, float width, float height, params ReadOnlySpan<Component> content)
    {
        var lip = Math.Clamp(MathF.Round(height / 11), 8, 15);
        var normal = ButtonSurface(color, height, lip);
        var disabled = ButtonSurface(Locked, height, lip / 2) with { Gloss = 0, EdgeHighlight = 0.12f, ShadowOpacity = 0 };
        var face = new Image { Sprite = normal };
        var inner = Group(Stretch(0, lip / 2, 0, lip), content);
        return new Button { IsDefault = width > height && (color == Gold || color == Green) }.At(Box(width, height))
            .With(face, new ControlStateWatcher(Show), new LockedFeedback(inner)).Has(inner);

        void Show(ControlState state)
        {
            face.Color = IsHighlighted(state) ? Color.White.MultiplyRgb(HoverBrightness) : Color.White;
            var isDisabled = state == ControlState.Disabled;
            if (ReferenceEquals(face.Sprite, disabled) == isDisabled) return;

            face.Sprite = isDisabled ? disabled : normal;
            foreach (var graphic in inner.Object.FindAllInChildren<Graphic>(includeInactive: true))
                graphic.SetGreyscale(isDisabled);
        }
    }

    /// <summary>A red dot with a count or "!", on the top right corner of its parent.</summary>
    public static Image Badge(LabelSlot? count = null) =>
        Decoration(new Plate(Red.Top, Negative) { BorderWidth = 4, Radius = 30 }, TopRight(8, 8).Sized(46, 46))
            .Has((count ?? "!").Fit(PlateNumber, Stretch(-4)));

    /// <summary>A count such as "3/5", on the top right corner of its parent.</summary>
    public static Image CountPill(Plate color, LabelSlot count, float width = 124) =>
        Decoration(color.Outlined(0) with { Radius = 34, BorderColor = Color.White }, TopRight(width * 0.3f, 6).Sized(width, 66))
            .Has(count.Fit(Large, Stretch(10, 0, 10, 0)));

    public static TabBar Tabs(params Tab[] tabs) => new TabBar { Tabs = tabs }.At(Box(ContentWidth, 108))
        .With(new Image { Sprite = Inset }).Has(new Row { ExpandsChildren = true, Spacing = 8 }.At(Stretch(12)).Has(tabs));

    public static Tab Tab(LabelSlot text) =>
        CreateTab(84, Decoration(ButtonSurface(Blue, 84, 8), Stretch()), TabLabel(text, Large, Stretch(24, 0, 24, 4)));

    /// <summary>A tab with a surface of its own, for use outside <see cref="Tabs"/>.</summary>
    public static Tab PictureTab(ImageSlot picture, LabelSlot text) => CreateTab(96,
            Decoration(ButtonSurface(Blue, 96, 8), Stretch()),
            picture.Fit(Left(40, 4).Sized(60, 54)).Wide(Left(70, 4).Sized(92, 76)),
            TabLabel(text, Large, Stretch(74, 0, 22, 4)).Wide(Stretch(120, 0, 24, 4)))
        .With(new Image { Sprite = Inset });

    /// <summary>The raised surface behind the selected button of the <see cref="BottomBar"/>.</summary>
    public static Image MenuHighlight() =>
        Decoration(Blue.Outlined(0) with { Radius = 44, EdgeHighlight = 0.55f }, Stretch(0, -30, 0, -50));

    /// <summary>Sets the tab that is selected at first.</summary>
    public static TabBar Selecting(this TabBar bar, int index)
    {
        bar.Selected.Value = index;
        return bar;
    }

    private static Button TextButton(
        Plate color, float width, float height, TextPreset preset, LabelSlot text, ImageSlot? picture)
    {
        var margin = height * 0.22f;
        return CustomButton(color, width, height, Amount(picture, text, preset.On(color)).At(Stretch(margin, 0, margin, 0)));
    }

    public static Plate ButtonSurface(Plate color, float height, float lip) =>
        color.Outlined(lip) with { Radius = Math.Min(height * 0.27f, 48), Gloss = 0.2f, EdgeHighlight = 0.55f };

    private static Control EmbossedIcon(Plate background, string icon) =>
        Group(Box(96, 96), Icon(icon, Stretch(0, 4, 0, -4), background.Bottom.MultiplyRgb(0.45f)), Icon(icon, Stretch()));

    private static Tab CreateTab(float height, Image highlight, params ReadOnlySpan<Component> parts)
    {
        var tab = new Tab { Button = new Button() }.At(Box(0, height));
        tab.OnState((TabState state) => tab.Button.IsSelected = state == TabState.Selected);
        return tab.With(tab.Button).Has(highlight.VisibleIn(TabState.Selected)).Has(parts).Has(HoverHighlight());
    }

    // The hover look of tabs and cards, whose surface depends on their state.
    internal static Image HoverHighlight()
    {
        var overlay = Decoration(new Plate(Color.White) { Radius = 26 }, Stretch());
        return overlay.With(new ControlStateWatcher(state =>
            overlay.Color = Color.White.WithAlpha(IsHighlighted(state) ? 0.12f : 0)));
    }

    private static Label TabLabel(LabelSlot text, TextPreset preset, Place place) =>
        text.Fit(preset, place).OnState((Label label, TabState state) =>
            label.Styled(state == TabState.Selected ? preset.On(Blue) : preset with { Color = Muted }));
}
