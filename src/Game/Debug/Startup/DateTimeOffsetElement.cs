using System.Globalization;

namespace Skirmish.Debug.Startup;

/// <summary>An integer field with plus and minus buttons.</summary>
public sealed class DateTimeOffsetElement : Control
{
    public Button addButton = null!, subtractButton = null!;
    public TextField inputField = null!;

    /// <summary>Text that is not an integer leaves the value unchanged.</summary>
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
