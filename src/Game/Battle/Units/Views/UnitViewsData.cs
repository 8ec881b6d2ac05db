using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Squad colours by owner.</summary>
public sealed class UnitViewsData(IEnumerable<UnitOwnerRendererData> data)
{
    public IReadOnlyDictionary<Owner, UnitViewData> Data =>
        field ??= data.ToDictionary(entry => entry.Owner, entry => entry.ViewData);
}

public sealed record UnitOwnerRendererData(Owner Owner, UnitViewData ViewData);

/// <summary>One owner's squad colours: the model tint, the power label's foreground and background, and the path line.</summary>
public sealed record UnitViewData(Color Material, Color PowerForegroundColor, Color PowerBackgroundColor, Color PathColor)
{
    public Gradient PathGradient { get; } = PathColor;
}
