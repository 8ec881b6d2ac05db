using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

public sealed class Toggle() : ValueControl<bool>(false), IClicked
{
    /// <summary>Shown only while the toggle is on.</summary>
    public Control? Mark { get; set; }

    /// <summary>Shown only while the toggle is off.</summary>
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
