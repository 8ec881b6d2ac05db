namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>A control with a visual state, which each <see cref="StateBinding{TState}"/> below it applies.</summary>
public class StateView<TState> : Control where TState : struct, Enum
{
    public TState State
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    protected void Refresh()
    {
        foreach (var binding in Object.FindAllInChildren<StateBinding<TState>>(includeInactive: true)) binding.Apply();
    }
}
