using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

public sealed class Toggle() : ValueControl<bool>(false), IClickHandler
{
    /// <summary>Shown only while the toggle is on.</summary>
    public Control? OnIndicator { get; set; }

    /// <summary>Shown only while the toggle is off.</summary>
    public Control? OffIndicator { get; set; }

    void IClickHandler.OnClick(Finger finger)
    {
        if (IsUsable) Value = !Value;
    }

    protected override void UpdateVisuals()
    {
        OnIndicator?.Object.SetActive(Value);
        OffIndicator?.Object.SetActive(!Value);
    }
}
