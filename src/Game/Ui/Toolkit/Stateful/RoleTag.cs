namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>Gives a control its role in the nearest <see cref="StatefulComponent"/> on its object or above.</summary>
public sealed class RoleTag(RoleReference reference) : Component
{
    public RoleReference Reference => reference;

    /// <summary>A nested view's own object and inner component roles belong to the view around it.</summary>
    internal StatefulComponent? Owner =>
        (reference is InnerComponentReference or ObjectReference ? Object.Parent : Object)?.FindInParents<StatefulComponent>();
}
