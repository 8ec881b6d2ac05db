using Skirmish.Debug.Console;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Debug.DebugKit;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Debug;

/// <summary>The elements of the developers' console.</summary>
internal static class ConsoleElements
{
    private const float Margin = 16, ValueWidth = 180, InputWidth = 90;

    [Template(DebugConsoleModel.Label)]
    private static void Label(ElementLabelView view)
    {
        view.label = Caption("", Stretch(Margin, 0, Margin, 0));
        view.Measured(2 * Margin).Has(view.label);
    }

    [Template(DebugConsoleModel.Button)]
    private static void Button(ElementButtonView view)
    {
        view.label = Caption("", Stretch(14, 0, 14, 0), align: TextAlign.Center);
        view.Measured(28).Has((view.button = Flat(Raised)).Has(view.label));
    }

    [Template(DebugConsoleModel.Toggle)]
    private static void Toggle(ElementToggleView view)
    {
        var toggle = new Toggle { OnIndicator = Switch(Accent, 13), OffIndicator = Switch(Line, -13) };
        view.label = Caption("", Stretch(Margin, 0, 92, 0));
        view.Measured(108).Has((view.toggle = toggle.At(Stretch()))
            .Has(Face(Surface), view.label, toggle.OnIndicator, toggle.OffIndicator));
    }

    [Template(DebugConsoleModel.Input)]
    private static void Input(ElementInputView view)
    {
        view.label = Caption("", Stretch(Margin, 0, InputWidth, 0), Muted);
        view.Measured(2 * Margin + InputWidth).Has((view.inputField = Field(RightPart(InputWidth, Margin))).Has(view.label));
    }

    [Template(DebugConsoleModel.Dropdown)]
    private static void Dropdown(ElementDropdownView view)
    {
        const float listWidth = 420;
        var dropdown = new Dropdown
        {
            Label = Caption("", RightPart(ValueWidth, 52), align: TextAlign.Right),
            Scroll = new ScrollView().At(BottomRight(listWidth / 2, -4).Sized(listWidth, 0)),
            List = Fill(Surface, TopStrip(0, 0))
                .With(new Column { StretchesChildren = true }, new ContentFitter { Height = true }),
            CreateOption = option => Flat(Surface).At(Box(listWidth, LineHeight))
                .Has(Caption(option, Stretch(Margin, 0, Margin, 0), align: TextAlign.Right)),
        };
        dropdown.Scroll.Transform.Pivot = new Vector2(0.5f, 1);
        view.label = Caption("", Stretch(Margin, 0, ValueWidth, 0), Muted);
        view.Measured(Margin + ValueWidth + 52).Has((view.dropdown = dropdown.At(Stretch())).Has(
            Face(Surface), view.label, dropdown.Label, UiKit.Icon("ChevronDown", Right(28).Sized(32, 32), Muted),
            dropdown.Scroll.Has(dropdown.List)));
    }

    [Template(DebugConsoleModel.Slider)]
    private static void Slider(ElementSliderView view)
    {
        var slider = new Slider { Fill = Fill(Accent, Stretch()), Handle = Fill(Color.White, Left(0).Sized(28, 28), 14) };
        view.label = Caption("", Stretch(Margin, 0, 0, 0), Muted);
        view.Measured(640).Has(Fill(Surface, Stretch()), view.label,
            view.minTxt = Caption("", Right(460).Sized(90, LineHeight), Muted, TextAlign.Right),
            (view.slider = slider.At(Right(290).Sized(220, LineHeight)))
                .Has(Fill(Line, Stretch(0, 24, 0, 24)).Has(slider.Fill), slider.Handle),
            view.maxTxt = Caption("", Right(120).Sized(90, LineHeight), Muted),
            view.curTxt = Caption("", Right(60).Sized(100, LineHeight), align: TextAlign.Right));
    }

    [Template(DebugConsoleModel.Selector)]
    private static void Selector(ElementSelectorView view) => AddArrows(view, Fill(Surface, Stretch()));

    [Template(DebugConsoleModel.Currency)]
    private static void Currency(ElementCurrencyView view)
    {
        AddArrows(view, view.inputField = Field(RightPart(InputWidth, Margin))
            .At(Stretch(0, 0, ValueWidth + 2 * LineHeight, 0)));
        view.controlWidth += InputWidth;
    }

    private static void AddArrows(ElementSelectorView view, Control back)
    {
        view.label = Caption("", Stretch(Margin, 0, 0, 0), Muted);
        view.Measured(Margin + ValueWidth + 2 * LineHeight + 20).Has(back, view.label,
            view.valueTxt = Caption(
                "", Right(LineHeight + ValueWidth / 2).Sized(ValueWidth, LineHeight), align: TextAlign.Center),
            view.prevBtn = IconButton("ChevronLeft").At(Right(LineHeight * 1.5f + ValueWidth)),
            view.nextBtn = IconButton("ChevronRight").At(Right(LineHeight / 2)));
    }

    // A text field over the whole element, with the text at its right end.
    private static TextField Field(Place text)
    {
        var field = new TextField { Label = Caption("", text, align: TextAlign.Right) };
        return field.At(Stretch()).Has(Face(Back, Raised), field.Label);
    }

    private static Place RightPart(float width, float margin) => new(
        Vector2.UnitX, Vector2.One, new Vector2(-margin - width / 2, 0), new Vector2(width, 0));

    private static T Measured<T>(this T view, float controlWidth) where T : ElementBaseView
    {
        (view.controlWidth, view.minHeight) = (controlWidth, LineHeight);
        return view.At(Box(300, LineHeight));
    }
}
