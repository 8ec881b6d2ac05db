/*
 * Holds the reference types of each kind and two replaceable hooks, shared through Instance.
 * StatefulComponent calls the validation hook from OnCreated, after it has collected its roles, so
 * the hook must be set before the views it should check are created. InstantiateTemplate tries the
 * custom method and otherwise creates the object the default way.
 */
using Skirmish.Ui.Toolkit.Stateful.States;

namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>Lists the kinds of references, and has the hooks for creating views.</summary>
public sealed class StatefulUiManager
{
    private static readonly HostLocal<StatefulUiManager> instance = new(() => new StatefulUiManager());

    public static StatefulUiManager Instance => instance.Value;

    public Type AnimatorReferenceType { get; } = typeof(AnimatorReference);
    public Type ButtonReferenceType { get; } = typeof(ButtonReference);
    public Type ContainerReferenceType { get; } = typeof(ContainerReference);
    public Type DropdownReferenceType { get; } = typeof(DropdownReference);
    public Type ImageReferenceType { get; } = typeof(ImageReference);
    public Type InnerComponentReferenceType { get; } = typeof(InnerComponentReference);
    public Type ObjectReferenceType { get; } = typeof(ObjectReference);
    public Type SliderReferenceType { get; } = typeof(SliderReference);
    public Type StateReferenceType { get; } = typeof(StateReference);
    public Type TextInputReferenceType { get; } = typeof(TextInputReference);
    public Type TextReferenceType { get; } = typeof(TextReference);
    public Type ToggleReferenceType { get; } = typeof(ToggleReference);
    public Type VideoPlayerReferenceType { get; } = typeof(VideoPlayerReference);

    /// <summary>Checks every view when it is created.</summary>
    public Action<StatefulComponent>? ValidateStatefulComponent { get; set; }

    /// <summary>Replaces <see cref="DefaultInstantiateMethod"/>.</summary>
    public Func<Template, SceneObject>? CustomInstantiateMethod { get; set; }

    public static SceneObject DefaultInstantiateMethod(Template template, SceneObject? parent = null) =>
        template.Instantiate(parent);

    /// <summary>
    /// The custom method receives just the template, so parent takes effect only on the default
    /// path. A custom method may return null to decline a template, which then goes to the default
    /// method.
    /// </summary>
    public SceneObject InstantiateTemplate(Template template, SceneObject? parent = null) =>
        CustomInstantiateMethod?.Invoke(template) ?? DefaultInstantiateMethod(template, parent);
}
