using System.Globalization;

namespace Skirmish.Debug.Console;

public sealed class ElementButtonController : ElementBaseController<ElementButtonView>
{
    public ElementButtonController(Action? clickEvent) : base(DebugConsoleModel.Button) =>
        View.button.OnClick.Subscribe(_ => clickEvent?.Invoke());
}

public sealed class ElementInputController : ElementBaseController<ElementInputView>
{
    public ElementInputController(Action<string>? endEditEvent) : base(DebugConsoleModel.Input) =>
        View.inputField.Submitted.Subscribe(text => endEditEvent?.Invoke(text));
}

public sealed class ElementLabelController(Func<string>? enableCall)
    : ElementBaseController<ElementLabelView>(DebugConsoleModel.Label, LayoutType.Line)
{
    protected override void OnShown()
    {
        base.OnShown();
        if (enableCall != null) View.SetLabel(enableCall());
    }
}

public sealed class ElementToggleController : ElementBaseController<ElementToggleView>
{
    private readonly bool startValue;
    private readonly Func<bool>? enableCall;

    public ElementToggleController(bool startValue, Action<bool>? changeValueEvent, Func<bool>? enableCall)
        : base(DebugConsoleModel.Toggle)
    {
        (this.startValue, this.enableCall) = (startValue, enableCall);
        View.toggle.Value = startValue;
        View.toggle.Changed.Subscribe(value => changeValueEvent?.Invoke(value));
    }

    public override void ResetToDefault() => View.toggle.Value = startValue;

    protected override void OnShown()
    {
        base.OnShown();
        if (enableCall != null) View.toggle.Value = enableCall();
    }
}

/// <summary>Edits a number in a range.</summary>
public class ElementSliderController : ElementBaseController<ElementSliderView>
{
    private readonly float startValue;
    private readonly Func<float>? enableCall;

    public ElementSliderController(float minValue, float maxValue, float startValue, Action<float>? changeValueEvent,
        Func<float>? enableCall, bool isInteger = false) : base(DebugConsoleModel.Slider, LayoutType.Line)
    {
        (this.startValue, this.enableCall) = (startValue, enableCall);
        var slider = View.slider;
        (slider.IsInteger, slider.MaxValue, slider.MinValue) = (isInteger, maxValue, minValue);
        (View.minTxt.Text, View.maxTxt.Text) = (Format(minValue), Format(maxValue));
        slider.Value = startValue;
        ShowValue(slider.Value);
        slider.Changed.Subscribe(value =>
        {
            ShowValue(value);
            changeValueEvent?.Invoke(value);
        });
    }

    public override void ResetToDefault() => View.slider.Value = startValue;

    protected override void OnShown()
    {
        base.OnShown();
        if (enableCall != null) View.slider.Value = enableCall();
    }

    private static string Format(float value) => value.ToString(CultureInfo.InvariantCulture);

    // A wide range needs no decimals.
    private void ShowValue(float value) => View.curTxt.Text = View.slider.IsInteger ? Format(value)
        : value.ToString((View.slider.MaxValue - View.slider.MinValue) switch { <= 10 => "N2", <= 100 => "N1", _ => "N0" },
            CultureInfo.InvariantCulture);
}

public sealed class ElementSliderIntController(
    int minValue, int maxValue, int startValue, Action<int>? changeValueEvent, Func<int>? enableCall)
    : ElementSliderController(minValue, maxValue, startValue, value => changeValueEvent?.Invoke((int)value),
        enableCall == null ? null : () => enableCall(), isInteger: true);

/// <summary>Switches between values with two buttons, which are disabled while the next value is being loaded.</summary>
public class ElementAsyncSelectorController<TView> : ElementBaseController<TView> where TView : ElementSelectorView
{
    private const string Loading = "Load";

    private readonly Func<string>? enableCall;

    public ElementAsyncSelectorController(
        string template, string startValue, Func<Task<string>>? prevFunc, Func<Task<string>>? nextFunc, Func<string>? enableCall)
        : base(template)
    {
        this.enableCall = enableCall;
        View.valueTxt.Text = startValue;
        View.prevBtn.OnClick.Subscribe(_ => Select(prevFunc).Forget());
        View.nextBtn.OnClick.Subscribe(_ => Select(nextFunc).Forget());
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (enableCall != null) View.valueTxt.Text = enableCall();
    }

    private async Task Select(Func<Task<string>>? load)
    {
        if (load == null) return;
        var value = View.valueTxt.Text;
        SetInteractable(false);
        try
        {
            View.valueTxt.Text = Loading;
            value = await load();
        }
        finally
        {
            View.valueTxt.Text = value;
            SetInteractable(true);
        }
    }

    private void SetInteractable(bool isInteractable) =>
        View.prevBtn.IsInteractable = View.nextBtn.IsInteractable = isInteractable;
}

public sealed class ElementSelectorController(
    string startValue, Func<string>? prevFunc, Func<string>? nextFunc, Func<string>? enableCall)
    : ElementAsyncSelectorController<ElementSelectorView>(
        DebugConsoleModel.Selector, startValue, prevFunc.AsTask(), nextFunc.AsTask(), enableCall);

/// <summary>A selector whose value can also be typed.</summary>
public sealed class ElementCurrencyController : ElementAsyncSelectorController<ElementCurrencyView>
{
    public ElementCurrencyController(string startValue, Action<string>? endEditEvent,
        Func<string>? prevFunc, Func<string>? nextFunc, Func<string>? enableCall)
        : base(DebugConsoleModel.Currency, startValue, prevFunc.AsTask(), nextFunc.AsTask(), enableCall) =>
        View.inputField.Submitted.Subscribe(text =>
        {
            endEditEvent?.Invoke(text);
            View.valueTxt.Text = text;
        });
}

public sealed class ElementDropdownController : ElementBaseController<ElementDropdownView>
{
    public ElementDropdownController(IReadOnlyList<string>? dropdownOptions, Action<string>? valueChangedEvent, float height)
        : base(DebugConsoleModel.Dropdown)
    {
        UpdateDropDownOptions(dropdownOptions);
        if (height > 0) View.dropdown.ListHeight = height;
        View.dropdown.Changed.Subscribe(index => valueChangedEvent?.Invoke(View.dropdown.Options[index]));
    }

    /// <summary>Selects an option without calling the listener.</summary>
    public ElementDropdownController SetStartValue(string value)
    {
        View.dropdown.SetWithoutNotify(View.dropdown.Options.ToList().IndexOf(value));
        return this;
    }

    /// <summary>Ignores a missing list.</summary>
    public void UpdateDropDownOptions(IReadOnlyList<string>? dropdownOptions)
    {
        if (dropdownOptions == null) return;
        View.dropdown.Options = dropdownOptions;
        View.dropdown.Label.Object.SetActive(dropdownOptions.Count > 0);
    }
}

internal static class SelectorFunctions
{
    public static Func<Task<string>>? AsTask(this Func<string>? select) =>
        select == null ? null : () => Task.FromResult(select());
}
