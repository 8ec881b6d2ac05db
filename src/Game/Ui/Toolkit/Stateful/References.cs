using System.Reactive;
using Skirmish.Ui.Toolkit.Stateful.States;

namespace Skirmish.Ui.Toolkit.Stateful;

public interface IRole
{
    int CurrentRole { get; }
}

/// <summary>An entry of a <see cref="StatefulComponent"/>: a role and the control that has it.</summary>
public abstract record BaseReference(int Role) : IRole
{
    public int CurrentRole => Role;
}

public sealed record ButtonReference(int Role, Button Button) : BaseReference(Role)
{
    public IObservable<Unit> OnClick => Button.OnClick;
}

public sealed record ImageReference(int Role, Image Image) : BaseReference(Role);

public sealed record ObjectReference(int Role, SceneObject Object) : BaseReference(Role);

public sealed record SliderReference(int Role, Slider Slider) : BaseReference(Role);

public sealed record ToggleReference(int Role, Toggle Toggle) : BaseReference(Role);

/// <summary>An action on a timeline. It has no role.</summary>
public sealed record TimelineReference(TimelineImpactType ImpactType, Timeline Timeline) : BaseReference(Role: 0);

public sealed record VideoPlayerReference(int Role, VideoPlayer VideoPlayer) : BaseReference(Role);

public sealed record InnerComponentReference(int Role, StatefulComponent InnerComponent) : BaseReference(Role);

public sealed record ContainerReference(int Role, ContainerView Container) : BaseReference(Role)
{
    public Template? Template => Container.Template;
}

/// <summary>Parameters are ignored while the animator's object is inactive.</summary>
public sealed record AnimatorReference(int Role, Animator Animator) : BaseReference(Role)
{
    private Animator? Active => Animator.IsAlive() && Animator.Object.IsActive ? Animator : null;

    public void SetBool(string parameter, bool value) => Active?.SetParameter(parameter, value);
    public void SetTrigger(string parameter) => Active?.SetTrigger(parameter);
}

/// <summary>A reference whose setters do nothing once its control is destroyed.</summary>
public abstract record ControlReference(int Role, Control Control) : BaseReference(Role)
{
    public bool IsEmpty => !Control.IsAlive();

    public void SetActive(bool isActive)
    {
        if (!IsEmpty) Control.Object.SetActive(isActive);
    }
}

public sealed record DropdownReference(int Role, Dropdown DropdownField) : ControlReference(Role, DropdownField)
{
    public int Value { get => DropdownField.Value; set => SetValue(value); }

    public void SetValue(int index)
    {
        if (!IsEmpty) DropdownField.Value = index;
    }
}

public sealed record TextInputReference(int Role, TextField InputField) : ControlReference(Role, InputField)
{
    public string Text() => InputField.Value;

    public void SetText(string text)
    {
        if (!IsEmpty) InputField.Value = text;
    }
}

/// <param name="Identificator">The localization key, or empty.</param>
/// <param name="Localize">Whether <see cref="StatefulComponent.Localize"/> writes the key's phrase into the label.</param>
public sealed record TextReference(int Role, Label Text, string Identificator = "", bool Localize = false)
    : ControlReference(Role, Text)
{
    public string Value => IsEmpty ? "[empty]" : Text.Text;

    internal bool IsLocalizable => Localize && Identificator != "" && !IsEmpty;

    /// <summary>Null leaves the label unchanged.</summary>
    public void SetText(object? text)
    {
        if (text != null && !IsEmpty) Text.Text = $"{text}";
    }
}
