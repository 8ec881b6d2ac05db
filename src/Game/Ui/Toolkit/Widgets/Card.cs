namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>A picture on a coloured background.</summary>
public abstract class Card<TState> : StateView<TState> where TState : struct, Enum
{
    public required Image Picture { get; init; }

    /// <summary>Usually the colour of a rarity. Some states draw their own colour instead.</summary>
    public Plate Background
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = new(Color.White);
}
