using Skirmish.Ui.Toolkit.Stateful.States;

namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>The table of reference kinds, and the hooks for creating views.</summary>
public sealed class StatefulUiManager
{
    public static Type AnimatorReferenceType => typeof(AnimatorReference);
    public static Type ButtonReferenceType => typeof(ButtonReference);
    public static Type ContainerReferenceType => typeof(ContainerReference);
    public static Type DropdownReferenceType => typeof(DropdownReference);
    public static Type ImageReferenceType => typeof(ImageReference);
    public static Type InnerComponentReferenceType => typeof(InnerComponentReference);
    public static Type ObjectReferenceType => typeof(ObjectReference);
    public static Type SliderReferenceType => typeof(SliderReference);
    public static Type StateReferenceType => typeof(StateReference);
    public static Type TextInputReferenceType => typeof(TextInputReference);
    public static Type TextReferenceType => typeof(TextReference);
    public static Type ToggleReferenceType => typeof(ToggleReference);
    public static Type VideoPlayerReferenceType => typeof(VideoPlayerReference);

    /// <summary>The word for each kind in error messages, and its role marker. A miss is not logged without a word.</summary>
    internal static readonly IReadOnlyDictionary<Type, (string? Word, Type Marker)> ReferenceKinds =
        new Dictionary<Type, (string?, Type)>
        {
            [AnimatorReferenceType] = ("animator", RoleUtils.AnimatorRoleType),
            [ButtonReferenceType] = ("button", RoleUtils.ButtonRoleType),
            [ContainerReferenceType] = ("container", RoleUtils.ContainerRoleType),
            [DropdownReferenceType] = (null, RoleUtils.DropdownRoleType),
            [ImageReferenceType] = ("image", RoleUtils.ImageRoleType),
            [InnerComponentReferenceType] = ("inner reference view", RoleUtils.InnerComponentRoleType),
            [ObjectReferenceType] = ("object", RoleUtils.ObjectRoleType),
            [SliderReferenceType] = ("slider", RoleUtils.SliderRoleType),
            [StateReferenceType] = ("state", RoleUtils.StateRoleType),
            [TextInputReferenceType] = (null, RoleUtils.TextInputRoleType),
            [TextReferenceType] = ("text", RoleUtils.TextRoleType),
            [ToggleReferenceType] = ("toggle", RoleUtils.ToggleRoleType),
            [VideoPlayerReferenceType] = ("video player", RoleUtils.VideoPlayerRoleType),
        };

    private static readonly HostLocal<StatefulUiManager> instance = new(() => new StatefulUiManager());

    public static StatefulUiManager Instance => instance.Value;

    /// <summary>Checks every view when it is created.</summary>
    public Action<StatefulComponent>? ValidateStatefulComponent { get; set; }

    /// <summary>Replaces the plain instantiation of item templates.</summary>
    public Func<Template, SceneObject>? CustomInstantiateMethod { get; set; }

    public SceneObject InstantiateTemplate(Template template, SceneObject? parent = null) =>
        CustomInstantiateMethod?.Invoke(template) ?? template.Instantiate(parent);
}
