using System.Reactive.Subjects;

namespace Skirmish.Engine.Canvas;

/// A control that holds a value, which the player or the code changes.
public abstract class ValueControl<T> : InteractiveControl
{
    private readonly Subject<T> changed = new();
    private T value;

    protected ValueControl(T value)
    {
        this.value = value;
        changed.CompleteOnDestroy(this);
    }

    public T Value
    {
        get => value;
        set
        {
            if (Take(value)) changed.OnNext(this.value);
        }
    }

    /// Real changes only, whoever made them.
    public IObservable<T> Changed => changed;

    /// Sets the value without telling anybody.
    public void SetSilently(T value) => Take(value);

    /// The nearest value that is allowed.
    protected virtual T Allowed(T value) => value;

    /// Brings what can be seen in line with the value.
    protected abstract void Show();

    protected override void Created() => Show();

    private bool Take(T wanted)
    {
        var allowed = Allowed(wanted);
        if (EqualityComparer<T>.Default.Equals(value, allowed)) return false;
        value = allowed;
        Show();
        return true;
    }
}
