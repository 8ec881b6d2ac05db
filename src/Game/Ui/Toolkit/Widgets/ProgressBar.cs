namespace Skirmish.Ui.Toolkit.Widgets;

public sealed class ProgressBar : Control
{
    public required Image Fill { get; init; }

    public required Label Label { get; init; }

    /// <summary>The filled fraction, clamped to [0, 1].</summary>
    public float Value
    {
        get => Fill.FillAmount;
        set => Fill.FillAmount = value;
    }

    /// <summary>Sets the fill and writes "current / goal" on the bar. A goal of 0 counts as reached.</summary>
    public ProgressBar Set(int current, int goal)
    {
        Value = goal > 0 ? current / (float)goal : 1;
        Label.Text = $"{current} / {goal}";
        return this;
    }
}
