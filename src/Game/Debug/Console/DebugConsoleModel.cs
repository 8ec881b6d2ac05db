/*
 * Gathers the asset paths given to Instantiate: one for the window, one for named groups and one
 * for each kind of element. They are plain strings, so a wrong path shows only at run time.
 */
namespace Skirmish.Debug.Console;

/// <summary>The templates of the console.</summary>
public static class DebugConsoleModel
{
    public const string
        Menu = "Console/DebugConsole",
        Button = "Console/ElementButtonView",
        Toggle = "Console/ElementToggleView",
        Slider = "Console/ElementSliderView",
        Label = "Console/ElementLabelView",
        Selector = "Console/ElementSelectorView",
        Input = "Console/ElementInputView",
        Currency = "Console/ElementCurrencyView",
        Dropdown = "Console/ElementDropdownView",
        Group = "Console/Group";
}
