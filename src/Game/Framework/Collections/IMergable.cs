namespace Skirmish.Framework.Collections;

/// Can become one with another of its kind, as two rewards of ten coins become one of twenty.
public interface IMergable<T>
{
    bool CanMerge(T mergeValue) => mergeValue?.GetType() == GetType();
    T Merge(T mergeValue);
}
