/*
 * Pairs integer roles with the controls of a stateful view. Each role record derives from
 * RoleReference, which exposes the role through IRole, so code can search entries of different
 * kinds by number alone. A timeline entry has no role and derives from BaseReference directly.
 */
using System.Reactive;
using Skirmish.Ui.Toolkit.Stateful.States;

namespace Skirmish.Ui.Toolkit.Stateful;

public interface IRole
{
    int CurrentRole { get; }
}

/// <summary>An entry of a <see cref="StatefulComponent"/>.</summary>
public abstract record BaseReference
{
    public string Comment { get; init; } = "";
}

/// <summary>A role and the control that has it.</summary>
public abstract record RoleReference : BaseReference, IRole
{
    /// <summary>
    /// Abstract so that the positional Role parameter of each record overrides it and carries that
    /// record's own RoleAttribute.
    /// </summary>
    public abstract int Role { get; init; }

    public int CurrentRole => Role;
}

/// <summary>
/// The "property:" target puts the attribute on the generated property. RoleAttribute is valid only
/// on properties, so without the target this would not compile.
/// </summary>
public sealed record ButtonReference([property: Role(typeof(ButtonRoleAttribute))] int Role, Button Button) : RoleReference
{
    public IObservable<Unit> OnClick => Button.OnClick;
}

public sealed record ImageReference([property: Role(typeof(ImageRoleAttribute))] int Role, Image Image) : RoleReference;

public sealed record ObjectReference([property: Role(typeof(ObjectRoleAttribute))] int Role, SceneObject Object) : RoleReference;

public sealed record SliderReference([property: Role(typeof(SliderRoleAttribute))] int Role, Slider Slider) : RoleReference;

public sealed record ToggleReference([property: Role(typeof(ToggleRoleAttribute))] int Role, Toggle Toggle) : RoleReference;

/// <summary>An action on a timeline.</summary>
public sealed record TimelineReference : BaseReference
{
    public TimelineImpactType impactType;
    public required Timeline timeline;
}

public sealed record VideoPlayerReference([property: Role(typeof(VideoPlayerRoleAttribute))] int Role, VideoPlayer VideoPlayer)
    : RoleReference;

public sealed record InnerComponentReference(
    [property: Role(typeof(InnerComponentRoleAttribute))] int Role, StatefulComponent InnerComponent) : RoleReference;

public sealed record ContainerReference([property: Role(typeof(ContainerRoleAttribute))] int Role, ContainerView Container)
    : RoleReference
{
    /// <summary>
    /// Read from the container on each call, so a template assigned later is seen here too.
    /// </summary>
    public Template? Template => Container.Template;
}

/// <summary>Parameters are ignored while the animator's object is inactive.</summary>
public sealed record AnimatorReference([property: Role(typeof(AnimatorRoleAttribute))] int Role, Animator Animator) : RoleReference
{
    /// <summary>
    /// Evaluated again for each parameter change. IsAlive is tested first, so the object of a
    /// destroyed animator is not read; null makes the setters skip the call.
    /// </summary>
    private Animator? Active => Animator.IsAlive() && Animator.Object.IsActive ? Animator : null;

    /// <summary>See <see cref="Animator.GetParameterId"/>.</summary>
    public void SetBool(int parameter, bool value) => Active?.SetParameter(parameter, value);

    /// <inheritdoc cref="SetBool"/>
    public void SetTrigger(int parameter) => Active?.SetParameter(parameter, true);

    /// <summary>
    /// Takes the parameter's name, where the overload above takes its id.
    /// </summary>
    public void SetTrigger(string parameter) => Active?.SetTrigger(parameter);
}
