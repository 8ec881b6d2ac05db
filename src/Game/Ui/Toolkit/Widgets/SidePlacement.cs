namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Moves a dialog to the side of a wide window, so that the battle behind it stays visible.</summary>
/// <param name="arrange">Gets true for the place at the side.</param>
public sealed class SidePlacement(Action<bool> arrange) : Component
{
    private bool isWide, isAside;

    /// <summary>Has no effect in a narrow window.</summary>
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            Update();
        }
    }

    public void SetWide(bool value)
    {
        isWide = value;
        Update();
    }

    private void Update()
    {
        if (isAside == (IsOn && isWide)) return;
        isAside = !isAside;
        arrange(isAside);
    }
}
