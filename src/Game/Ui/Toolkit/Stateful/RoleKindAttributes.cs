/*
 * Declares one empty marker attribute for each kind of role. The markers hold no data: their type
 * alone tells the kinds apart. A RoleAttribute on a Role property names a marker, and the enum
 * with the same marker gives the role numbers their names. The same number can therefore mean
 * different roles in two kinds.
 */
namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>Marks the enum of one kind of role. <see cref="RoleUtils"/> identifies a kind by its marker type.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public abstract class RoleKindAttribute : Attribute;

public sealed class AnimatorRoleAttribute : RoleKindAttribute;
public sealed class ButtonRoleAttribute : RoleKindAttribute;
public sealed class ContainerRoleAttribute : RoleKindAttribute;
public sealed class DropdownRoleAttribute : RoleKindAttribute;
public sealed class ImageRoleAttribute : RoleKindAttribute;
public sealed class InnerComponentRoleAttribute : RoleKindAttribute;
public sealed class ObjectRoleAttribute : RoleKindAttribute;
public sealed class ScrollerItemRoleAttribute : RoleKindAttribute;
public sealed class ScrollerRoleAttribute : RoleKindAttribute;
public sealed class SliderRoleAttribute : RoleKindAttribute;
public sealed class StateRoleAttribute : RoleKindAttribute;
public sealed class TextInputRoleAttribute : RoleKindAttribute;
public sealed class TextRoleAttribute : RoleKindAttribute;
public sealed class ToggleRoleAttribute : RoleKindAttribute;
public sealed class VideoPlayerRoleAttribute : RoleKindAttribute;
