namespace Skirmish.Framework.Collections;

/// <summary>A value that can be combined with another of its type, such as two coin rewards into one.</summary>
public interface IMergable<T>
{
    bool CanMerge(T mergeValue) => mergeValue?.GetType() == GetType();
    T Merge(T mergeValue);
}
