namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Updates its object from the state of the nearest <see cref="StateView{TState}"/> above it.</summary>
public sealed class StateBinding<TState>(Action<TState> apply) : Component where TState : struct, Enum
{
    public void Apply()
    {
        var view = Object.FindInParents<StateView<TState>>()
            ?? throw new InvalidOperationException($"{Object.Path} is not inside a view with a {typeof(TState).Name}.");
        apply(view.State);
    }

    protected override void OnCreated() => Apply();
}
