using System.Reactive.Subjects;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>Base of controls that edit a value.</summary>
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
            if (TrySet(value)) changed.OnNext(this.value);
        }
    }

    /// <summary>Emits when input or code sets a different value.</summary>
    public IObservable<T> Changed => changed;

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetWithoutNotify(T value) => TrySet(value);

    /// <summary>Returns the nearest valid value.</summary>
    protected virtual T Coerce(T value) => value;

    /// <summary>Updates the visuals to match the value.</summary>
    protected abstract void UpdateVisuals();

    protected override void OnCreated() => UpdateVisuals();

    private bool TrySet(T requested)
    {
        var coerced = Coerce(requested);
        if (EqualityComparer<T>.Default.Equals(value, coerced)) return false;
        value = coerced;
        UpdateVisuals();
        return true;
    }
}
