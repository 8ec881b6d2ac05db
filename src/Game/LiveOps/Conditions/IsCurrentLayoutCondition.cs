using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Conditions;

/// <summary>True if the exact class of the top screen is in the list. An overlay counts as the top screen.</summary>
public sealed class IsCurrentLayoutCondition(params Type[]? layoutTypes) : ICondition<IsCurrentLayoutCondition>
{
    public string Key => "is_current_layout";
    [JsonProperty("layoutTypes")] public IReadOnlyList<Type> LayoutsTypes { get; } = layoutTypes ?? [];
}

public sealed class IsCurrentLayoutConditionProcessor(ITopLayoutSource screens) : IConditionProcessor<IsCurrentLayoutCondition>
{
    public bool Check(IsCurrentLayoutCondition condition) =>
        screens.TopLayoutType is { } type && condition.LayoutsTypes.Contains(type);
}
