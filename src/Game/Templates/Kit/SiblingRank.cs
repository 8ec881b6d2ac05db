namespace Skirmish.Templates.Kit;

/// <summary>Reports the normalized sibling index of its object's parent: 0 for the first, 1 for the last.</summary>
internal sealed class SiblingRank(Action<float> apply) : Component
{
    protected override void OnStarted()
    {
        if (Object.Parent is { Parent.Children.Count: > 1 and var count } item) apply(item.SiblingIndex / (count - 1f));
    }
}
