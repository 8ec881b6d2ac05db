using Skirmish.Ui.Toolkit.Stateful.States;

namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>The table of reference kinds, and the hook through which containers instantiate their items.</summary>
public sealed class StatefulUiManager
{
    /// <summary>The word for each kind in error messages, and its role marker. A miss is not logged without a word.</summary>
    internal static readonly IReadOnlyDictionary<Type, (string? Word, Type Marker)> ReferenceKinds =
        new Dictionary<Type, (string?, Type)>
        {
            [typeof(AnimatorReference)] = ("animator", RoleUtils.AnimatorRoleType),
            [typeof(ButtonReference)] = ("button", RoleUtils.ButtonRoleType),
            [typeof(ContainerReference)] = ("container", RoleUtils.ContainerRoleType),
            [typeof(DropdownReference)] = (null, RoleUtils.DropdownRoleType),
            [typeof(ImageReference)] = ("image", RoleUtils.ImageRoleType),
            [typeof(InnerComponentReference)] = ("inner reference view", RoleUtils.InnerComponentRoleType),
            [typeof(ObjectReference)] = ("object", RoleUtils.ObjectRoleType),
            [typeof(SliderReference)] = ("slider", RoleUtils.SliderRoleType),
            [typeof(StateReference)] = ("state", RoleUtils.StateRoleType),
            [typeof(TextInputReference)] = (null, RoleUtils.TextInputRoleType),
            [typeof(TextReference)] = ("text", RoleUtils.TextRoleType),
            [typeof(ToggleReference)] = ("toggle", RoleUtils.ToggleRoleType),
            [typeof(VideoPlayerReference)] = ("video player", RoleUtils.VideoPlayerRoleType),
        };

    private static readonly HostLocal<StatefulUiManager> instance = new(() => new StatefulUiManager());

    public static StatefulUiManager Instance => instance.Value;

    /// <summary>Replaces the plain instantiation of item templates.</summary>
    public Func<Template, SceneObject>? CustomInstantiateMethod { get; set; }

    public SceneObject InstantiateTemplate(Template template, SceneObject? parent = null) =>
        CustomInstantiateMethod?.Invoke(template) ?? template.Instantiate(parent);
}
