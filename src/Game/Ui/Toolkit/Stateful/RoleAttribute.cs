namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>Names the enum of an integer role by the marker of its kind.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class RoleAttribute(Type type) : Attribute
{
    public Type Type => type;
}

/// <summary>For a role of a nested view.</summary>
public sealed class InnerRoleAttribute(Type type) : RoleAttribute(type);
