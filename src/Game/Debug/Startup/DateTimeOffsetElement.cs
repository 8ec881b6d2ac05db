using System.Globalization;

namespace Skirmish.Debug.Startup;

/// <summary>A whole number between two buttons that change it by one.</summary>
public sealed class DateTimeOffsetElement : Control
{
    public Button addButton = null!, subtractButton = null!;
    public TextField inputField = null!;

    /// <summary>Text that is not a whole number leaves the value unchanged.</summary>
    public int Value
    {
        get;
        set
        {
            field = value;
            inputField.Value = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    protected override void OnCreated()
    {
        addButton.OnClick.Subscribe(_ => Value++);
        subtractButton.OnClick.Subscribe(_ => Value--);
        inputField.Changed.Subscribe(text =>
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number != Value) Value = number;
        });
    }
}
