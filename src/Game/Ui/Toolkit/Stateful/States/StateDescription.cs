namespace Skirmish.Ui.Toolkit.Stateful.States;

public enum StateDescriptionTargetType
{
    SceneObject, Animator, Image, RichText, RectTransform, Button, CanvasGroup, Animation, LayoutGroup, State, LayoutElement,
    Component, Graphic, RichTextInputField, EngineEvent, Timeline,
}

/// <summary>One immediate change that a state makes to one target. The static methods create every kind of change.</summary>
public sealed partial class StateDescription
{
    private readonly Func<StateReference, float> apply;
    private readonly string wording;

    private StateDescription(StateDescriptionTargetType type, object? target, string wording,
        Func<StateReference, float> apply) =>
        (Type, Target, this.wording, this.apply) = (type, target, wording, apply);

    public StateDescriptionTargetType Type { get; }

    /// <summary>True if the target is missing or destroyed. Such a change is skipped.</summary>
    public bool IsEmpty => Type != StateDescriptionTargetType.EngineEvent && !TargetObject.IsAlive();

    public string ReadableDescription => IsEmpty ? "empty" : Type switch
    {
        StateDescriptionTargetType.EngineEvent => wording,
        StateDescriptionTargetType.Animation => $"{wording} on {TargetObject!.Name}",
        _ => $"{TargetObject!.Name} {wording}",
    };

    internal object? Target { get; }

    /// <summary>The text that a <see cref="SetPhrase"/> change writes.</summary>
    internal string? PhraseCode { get; private set; }

    private SceneObject? TargetObject => Target switch
    {
        Component component => component.IsAlive() ? component.Object : null,
        Transform transform => transform.Object,
        _ => Target as SceneObject,
    };

    public override string ToString() => $"{nameof(StateDescription)} - {ReadableDescription}";

    /// <summary>Returns the seconds that the change takes to finish.</summary>
    internal float Apply(StateReference state) => apply(state);

    private static StateDescription Change(StateDescriptionTargetType type, object? target, string wording, Action change) =>
        new(type, target, wording, _ =>
        {
            change();
            return 0;
        });
}
