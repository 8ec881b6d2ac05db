/*
 * Decides whether a screen may open by asking the restrictions in order and stopping at the first
 * that applies, which alone may show its message.
 */
namespace Skirmish.Ui.Screens.Commands;

public interface ILayoutRestrictionsManager
{
    bool CanShowLayout<T>();

    /// <summary>Like <see cref="CanShowLayout{T}"/>, but the first restriction that applies shows its message.</summary>
    bool CheckLayoutAndShowRestriction<T>();
}

public sealed class LayoutRestrictionsManager(IEnumerable<ILayoutRestriction> restrictions) : ILayoutRestrictionsManager
{
    /// <summary>
    /// Copied once, so a lazy sequence is not enumerated again per check; its order decides which
    /// message wins.
    /// </summary>
    private readonly ILayoutRestriction[] restrictions = [.. restrictions];

    public bool CanShowLayout<T>() => FindRestriction<T>() == null;

    public bool CheckLayoutAndShowRestriction<T>()
    {
        var restriction = FindRestriction<T>();
        restriction?.Show<T>();
        return restriction == null;
    }

    private ILayoutRestriction? FindRestriction<T>() => restrictions.FirstOrDefault(item => item.CanShowRestriction<T>());
}
