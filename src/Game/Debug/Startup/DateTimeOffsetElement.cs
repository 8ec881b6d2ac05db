using System.Globalization;

namespace Skirmish.Debug.Startup;

/// <summary>An integer field with plus and minus buttons. Text that is not an integer leaves the value unchanged.</summary>
public sealed class DateTimeOffsetElement : Control
{
    public Label label = null!;
    public Button addButton = null!, subtractButton = null!;
    public TextField inputField = null!;

    private int currentValue;

    /// <summary>Called with each new value.</summary>
    public Action<int>? Callback { get; set; }

    public void Reset() => SetValue(0);

    protected override void OnCreated()
    {
        Reset();
        addButton.OnClick.Subscribe(_ => SetValue(currentValue + 1));
        subtractButton.OnClick.Subscribe(_ => SetValue(currentValue - 1));
        inputField.Changed.Subscribe(SetCallback);
    }

    private void SetValue(int value) => inputField.Value = value.ToString(CultureInfo.InvariantCulture);

    private void SetCallback(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var value)) Callback?.Invoke(currentValue = value);
    }
}
