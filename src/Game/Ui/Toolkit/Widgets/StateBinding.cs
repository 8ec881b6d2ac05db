namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>A view whose state the <see cref="StateBinding{TState}"/> components in it follow.</summary>
public interface IStateOwner<TState> where TState : struct, Enum
{
    /// <summary>Applies the current state now and after every change. False if the view lacks the binding's states.</summary>
    bool TryBind(StateBinding<TState> binding);
}

/// <summary>Updates its object from the nearest view, on that object or above, that has its states.</summary>
/// <param name="apply">Receives the state of the view.</param>
/// <param name="states">The states that it distinguishes; none means all.</param>
public sealed class StateBinding<TState>(Action<TState> apply, params TState[] states) : Component where TState : struct, Enum
{
    public IReadOnlyList<TState> States => states;

    public void Apply(TState state) => apply(state);

    protected override void OnCreated()
    {
        for (var ancestor = Object; ancestor != null; ancestor = ancestor.Parent)
            if (ancestor.GetComponent<IStateOwner<TState>>()?.TryBind(this) == true) return;
        throw new InvalidOperationException(
            $"{Object.Path} is not inside a view with the {typeof(TState).Name} {string.Join(", ", states)}.");
    }
}
