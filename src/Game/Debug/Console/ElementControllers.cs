/*
 * Implements the kinds of console elements, each connecting one view with the caller's delegates.
 * The base constructor calls OnInitialize, where most controllers subscribe to their controls;
 * toggle and slider subscribe in SetListener instead. The setters run afterwards and return the
 * controller for chaining. Whenever the view becomes visible, OnShown fetches the current value
 * through enableCall, if there is one. The selectors share the asynchronous implementation, and
 * plain functions are wrapped in completed tasks for it.
 */
using System.Globalization;

namespace Skirmish.Debug.Console;

public sealed class ElementButtonController() : ElementBaseController<ElementButtonView>(DebugConsoleModel.Button)
{
    private Action? action;

    public ElementButtonController SetListener(Action? clickEvent)
    {
        action = clickEvent;
        return this;
    }

    /// <summary>
    /// Runs inside the base constructor, before SetListener. The lambda therefore reads the field
    /// at each click, and a listener set later, or replaced, takes effect.
    /// </summary>
    protected override void OnInitialize() => View.button.OnClick.Subscribe(_ => action?.Invoke());
}

public sealed class ElementInputController() : ElementBaseController<ElementInputView>(DebugConsoleModel.Input)
{
    private Action<string>? action;

    public ElementInputController SetListener(Action<string>? endEditEvent)
    {
        action = endEditEvent;
        return this;
    }

    protected override void OnInitialize() => View.inputField.Submitted.Subscribe(text => action?.Invoke(text));
}

public sealed class ElementLabelController() : ElementBaseController<ElementLabelView>(DebugConsoleModel.Label)
{
    private Func<string>? enableCall;

    /// <summary>
    /// The base constructor reads this property, so it must not depend on anything set after
    /// construction.
    /// </summary>
    public override LayoutType DefaultLayoutType => LayoutType.Line;

    public ElementLabelController SetEnableCall(Func<string>? enableCall)
    {
        this.enableCall = enableCall;
        return this;
    }

    protected override void OnShown()
    {
        base.OnShown();
        // Comes after the base call, so this text wins over one from a label function.
        if (enableCall != null) View.SetLabel(enableCall());
    }
}

public sealed class ElementToggleController() : ElementBaseController<ElementToggleView>(DebugConsoleModel.Toggle)
{
    private bool startValue;
    private Func<bool>? enableCall;

    public ElementToggleController SetStartValue(bool value)
    {
        // Also remembered as the value to which ResetToDefault returns.
        View.toggle.Value = startValue = value;
        return this;
    }

    public ElementToggleController SetListener(Action<bool>? changeValueEvent)
    {
        // Each call adds a subscription, so a second listener runs beside the first, whereas the
        // button's SetListener replaces it.
        View.toggle.Changed.Subscribe(value => changeValueEvent?.Invoke(value));
        return this;
    }

    public ElementToggleController SetEnableCall(Func<bool>? enableCall)
    {
        this.enableCall = enableCall;
        return this;
    }

    /// <summary>
    /// Expects a boxed bool; another type fails the cast.
    /// </summary>
    public override void SetValue(object value) => View.toggle.Value = (bool)value;

    public override void ResetToDefault() => SetStartValue(startValue);

    protected override void OnShown()
    {
        base.OnShown();
        // Changes the toggle but not startValue, so a reset still leads back to the configured
        // value.
        if (enableCall != null) SetValue(enableCall());
    }
}

/// <summary>Edits a number in a range.</summary>
public class ElementSliderController() : ElementBaseController<ElementSliderView>(DebugConsoleModel.Slider)
{
    private float startValue;
    private Func<float>? enableCall;

    public override LayoutType DefaultLayoutType => LayoutType.Line;

    /// <summary>
    /// Call it before SetStartValue, because the range sets the decimals of the shown value: 0 to
    /// 10 gives two, 0 to 50 one and 0 to 500 none.
    /// </summary>
    public ElementSliderController SetMinMax(float minValue, float maxValue)
    {
        (View.slider.MaxValue, View.slider.MinValue) = (maxValue, minValue);
        (View.minTxt.Text, View.maxTxt.Text) = (Format(minValue), Format(maxValue));
        return this;
    }

    public ElementSliderController SetStartValue(float value)
    {
        View.slider.Value = startValue = value;
        // Needed here because the text has no subscription until SetListener is called. It is read
        // back from the slider, so the text matches what the control holds.
        ShowValue(View.slider.Value);
        return this;
    }

    public ElementSliderController SetListener(Action<float>? changeValueEvent)
    {
        // Subscribes even without a listener, since this handler also keeps the displayed number
        // up to date.
        View.slider.Changed.Subscribe(value =>
        {
            changeValueEvent?.Invoke(value);
            ShowValue(value);
        });
        return this;
    }

    public ElementSliderController SetEnableCall(Func<float>? enableCall)
    {
        this.enableCall = enableCall;
        return this;
    }

    public override void ResetToDefault() => SetStartValue(startValue);

    protected override void OnShown()
    {
        base.OnShown();
        if (enableCall != null) View.slider.Value = enableCall();
    }

    /// <summary>
    /// Gives 0.5 on each device, even where the system's language writes a decimal comma.
    /// </summary>
    private static string Format(float value) => value.ToString(CultureInfo.InvariantCulture);

    // A wide range needs no decimals.
    private void ShowValue(float value) => View.curTxt.Text = View.slider.IsInteger ? Format(value)
        : value.ToString((View.slider.MaxValue - View.slider.MinValue) switch { <= 10 => "N2", <= 100 => "N1", _ => "N0" },
            CultureInfo.InvariantCulture);
}

public sealed class ElementSliderIntController : ElementSliderController
{
    /// <summary>
    /// The explicit float parameter selects the base class's method. With an untyped lambda the
    /// call would resolve to this method again and never end.
    /// </summary>
    public ElementSliderController SetListener(Action<int>? changeValueEvent) =>
        SetListener((float value) => changeValueEvent?.Invoke((int)value));

    /// <summary>
    /// Null stays null, so that OnShown skips the reading. The cast to float makes the lambda fit
    /// only the base class's method.
    /// </summary>
    public ElementSliderController SetEnableCall(Func<int>? enableCall) =>
        SetEnableCall(enableCall == null ? null : () => (float)enableCall());

    /// <summary>
    /// Runs during construction, so the slider is in integer mode before it gets its range and
    /// start value.
    /// </summary>
    protected override void OnInitialize() => View.slider.IsInteger = true;
}

/// <summary>Switches between values with two buttons, which are disabled while the next value is being loaded.</summary>
public class ElementAsyncSelectorController<TView>(string template) : ElementBaseController<TView>(template)
    where TView : ElementSelectorView
{
    private const string Loading = "Load";

    private Func<Task<string>>? prevFunc, nextFunc;
    private Func<string>? enableCall;

    public ElementAsyncSelectorController<TView> SetStartValue(string value)
    {
        View.valueTxt.Text = value;
        return this;
    }

    public ElementAsyncSelectorController<TView> SetListener(Func<Task<string>>? prevFunc, Func<Task<string>>? nextFunc)
    {
        (this.prevFunc, this.nextFunc) = (prevFunc, nextFunc);
        return this;
    }

    public ElementAsyncSelectorController<TView> SetEnableCall(Func<string>? enableCall)
    {
        this.enableCall = enableCall;
        return this;
    }

    protected override void OnInitialize()
    {
        // The fields are read at each click, because SetListener runs only after this
        // subscription.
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
        // Kept for failure: if loading throws, this old text returns.
        var value = View.valueTxt.Text;
        // Happens before the first await, so a second click cannot start an overlapping load,
        // which would take the loading text for the old value.
        SetInteractable(false);
        try
        {
            View.valueTxt.Text = Loading;
            value = await load();
        }
        finally
        {
            // Runs after success and failure alike, with the new or the old value. An exception
            // then continues to the task that Select returned.
            View.valueTxt.Text = value;
            SetInteractable(true);
        }
    }

    private void SetInteractable(bool isInteractable) =>
        View.prevBtn.IsInteractable = View.nextBtn.IsInteractable = isInteractable;
}

/// <summary>
/// Its tasks are complete from the start, so Select runs to its end within the click and does not
/// wait at the await.
/// </summary>
public sealed class ElementSelectorController() : ElementAsyncSelectorController<ElementSelectorView>(DebugConsoleModel.Selector)
{
    public ElementAsyncSelectorController<ElementSelectorView> SetListener(Func<string>? prevFunc, Func<string>? nextFunc) =>
        SetListener(prevFunc.AsTask(), nextFunc.AsTask());
}

/// <summary>A selector whose value can also be typed.</summary>
public sealed class ElementCurrencyController() : ElementAsyncSelectorController<ElementCurrencyView>(DebugConsoleModel.Currency)
{
    private Action<string>? action;

    public ElementAsyncSelectorController<ElementCurrencyView> SetListener(
        Action<string>? endEditEvent, Func<string>? prevFunc, Func<string>? nextFunc)
    {
        action = endEditEvent;
        return SetListener(prevFunc.AsTask(), nextFunc.AsTask());
    }

    protected override void OnInitialize()
    {
        // Keeps the subscriptions of the two buttons, which would otherwise do nothing.
        base.OnInitialize();
        View.inputField.Submitted.Subscribe(text =>
        {
            // The listener runs first. The text then appears as typed, whatever the listener made
            // of it.
            action?.Invoke(text);
            View.valueTxt.Text = text;
        });
    }
}

public sealed class ElementDropdownController() : ElementBaseController<ElementDropdownView>(DebugConsoleModel.Dropdown)
{
    private Action<string>? action;

    /// <summary>Ignores a missing list.</summary>
    public ElementDropdownController SetDropdownOptions(IReadOnlyList<string>? dropdownOptions)
    {
        UpdateDropDownOptions(dropdownOptions);
        return this;
    }

    /// <param name="height">The height above which the open list scrolls; 0 shows all options.</param>
    public ElementDropdownController SetDropdownContentHeight(float height)
    {
        // A negative height is ignored like 0.
        if (height > 0) View.dropdown.ListHeight = height;
        return this;
    }

    /// <summary>Selects an option without calling the listener.</summary>
    public ElementDropdownController SetStartValue(string value)
    {
        // The options must be set before. With a, b and c, the value b selects index 1; a value
        // not in the list gives -1.
        View.dropdown.SetWithoutNotify(View.dropdown.Options.ToList().IndexOf(value));
        return this;
    }

    public ElementDropdownController SetListener(Action<string>? valueChangedEvent)
    {
        action = valueChangedEvent;
        return this;
    }

    /// <summary>Ignores a missing list.</summary>
    public void UpdateDropDownOptions(IReadOnlyList<string>? dropdownOptions)
    {
        if (dropdownOptions == null) return;
        View.dropdown.Options = dropdownOptions;
        // An empty list hides the label, and a later list with entries brings it back.
        View.dropdown.Label.Object.SetActive(dropdownOptions.Count > 0);
    }

    /// <summary>
    /// Looks the index up in the options at the time of the change, so it also fits a list replaced
    /// by UpdateDropDownOptions.
    /// </summary>
    protected override void OnInitialize() =>
        View.dropdown.Changed.Subscribe(index => action?.Invoke(View.dropdown.Options[index]));
}

internal static class SelectorFunctions
{
    /// <summary>
    /// Null passes through, so the check in Select still makes the button do nothing. The function
    /// itself runs only when the result is called, not here.
    /// </summary>
    public static Func<Task<string>>? AsTask(this Func<string>? select) =>
        select == null ? null : () => Task.FromResult(select());
}
