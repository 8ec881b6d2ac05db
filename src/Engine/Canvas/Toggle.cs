using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// On or off, changed by a click.
public sealed class Toggle() : ValueControl<bool>(false), IClicked
{
    /// What is seen only while it is on.
    public Control? Mark { get; set; }

    /// What is seen only while it is off.
    public Control? OffMark { get; set; }

    void IClicked.Clicked(Finger finger)
    {
        if (IsUsable) Value = !Value;
    }

    protected override void Show()
    {
        Mark?.Object.SetActive(Value);
        OffMark?.Object.SetActive(!Value);
    }
}
