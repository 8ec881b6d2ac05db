/*
 * Answers two questions about a change: whether it still has something to act on, and how it reads
 * as text. TargetObject follows Type to the scene object behind the target, directly or through
 * TargetComponent, and IsEmpty rests on the result. ReadableDescription checks IsEmpty first and
 * only then lets Wording read the values that the impact selects. The impact switches mirror those
 * in StateProcessor, so a new impact needs an arm in both places.
 */
using Target = Skirmish.Ui.Toolkit.Stateful.States.StateDescriptionTargetType;

namespace Skirmish.Ui.Toolkit.Stateful.States;

public sealed partial class StateDescription
{
    /// <summary>True if the target is missing or destroyed. Such a change is skipped.</summary>
    public bool IsEmpty => Type == Target.EngineEvent ? EngineEvent == null : !TargetObject.IsAlive();

    /// <summary>
    /// The empty check comes first, which lets the arms read the clip and the target without null
    /// checks. Events need their own arm because asking for their TargetObject would throw. A live
    /// group named Panel with an alpha of 0.5 reads "Panel set alpha 0.5".
    /// </summary>
    public string ReadableDescription => IsEmpty ? "empty" : Type switch
    {
        Target.EngineEvent => "add listener",
        Target.Animation => $"{(AnimationImpactType == AnimationImpactType.StartAnimation ? "start" : "stop")} animation"
            + $" {AnimationClip!.Name} on {TargetObject!.Name}",
        _ => $"{TargetObject!.Name} {Wording}",
    };

    /// <summary>
    /// Null means that there is nothing to act on. An animation needs both a clip and a target, so
    /// a missing clip makes the change empty even if the target is alive. For components, the check
    /// for being alive has to come before Object is read.
    /// </summary>
    private SceneObject? TargetObject => Type switch
    {
        Target.SceneObject => SceneObject,
        Target.RectTransform => RectTransform?.Object,
        Target.Animation => AnimationClip == null ? null : AnimationTarget,
        _ => TargetComponent.IsAlive() ? TargetComponent.Object : null,
    };

    /// <summary>
    /// Kinds that TargetObject resolves itself have no arm here, and neither has EngineEvent, for
    /// which IsEmpty tests the delegate instead. A new kind backed by a component must be added, or
    /// even IsEmpty throws for it.
    /// </summary>
    private Component? TargetComponent => Type switch
    {
        Target.Animator => Animator,
        Target.Image => Image,
        Target.RichText => RichText,
        Target.Button => Button,
        Target.CanvasGroup => CanvasGroup,
        Target.LayoutGroup => LayoutGroup,
        Target.State => InnerStatefulComponent,
        Target.LayoutElement => LayoutElement,
        Target.Component => Component,
        Target.Graphic => Graphic,
        Target.RichTextInputField => RichTextInputField,
        Target.Timeline => timeline,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, null),
    };

    /// <summary>
    /// ReadableDescription words events and animations itself, so the timeline is the one kind left
    /// for the last arm. A new kind without an arm here would be described as "play" or "stop".
    /// </summary>
    private string Wording => Type switch
    {
        Target.SceneObject => EnableWord(SceneObjectIsActive),
        Target.Animator => AnimatorWording,
        Target.Image => ImageWording,
        Target.RichText => RichTextWording,
        Target.RectTransform => RectTransformWording,
        Target.Button => $"set intaractible {ButtonInteractable}",
        Target.CanvasGroup => CanvasGroupWording,
        Target.LayoutGroup => LayoutGroupWording,
        Target.State => $"set state {RoleUtils.GetName(RoleUtils.StateRoleType, StateRole)}",
        Target.LayoutElement => LayoutElementWording,
        Target.Component => $"component {Component!.GetType().Name} {EnableWord(ComponentIsEnabled)}",
        Target.Graphic => $"set material {GraphicMaterial?.Name ?? "null"}",
        Target.RichTextInputField => $"set interactible {RichTextInputFieldInteractable}",
        _ => timelineImpactType == TimelineImpactType.Play ? "play" : "stop",
    };

    /// <summary>
    /// The parameter name comes from the property that belongs to the impact. For bools the value
    /// lies in the impact itself: SetBoolTrue with the name open gives "set bool 'open' to True",
    /// the same wording as the SetBool factory.
    /// </summary>
    private string AnimatorWording => AnimImpact switch
    {
        AnimatorImpactType.SetBoolTrue => $"set bool '{AnimParamSetBoolTrue}' to True",
        AnimatorImpactType.SetBoolFalse => $"set bool '{AnimParamSetBoolFalse}' to False",
        AnimatorImpactType.SetTrigger => $"set trigger '{AnimParamSetTrigger}'",
        AnimatorImpactType.ResetTrigger => $"reset trigger '{AnimParamResetTrigger}'",
        AnimatorImpactType.SetInteger => $"set integer '{AnimParamSetInteger}' to {AnimParamSetIntegerValue}",
        AnimatorImpactType.SetFloat => $"set float '{AnimParamSetFloat}' to {AnimParamSetFloatValue}",
        _ => "undefined",
    };

    /// <summary>
    /// An impact outside the enum reads as "undefined", and ApplyImage does nothing for it.
    /// </summary>
    private string ImageWording => ImageImpact switch
    {
        ImageImpactType.SetEnabled => $"set {EnableWord(ImageEnabled)}d",
        ImageImpactType.SetSprite => $"set sprite {ImageSetSprite}",
        ImageImpactType.SetColor => ColorWording(ImageSetColor),
        ImageImpactType.SetMaterialFloatValue =>
            $"set material float {ImageSetMaterialFloatParam} to {ImageSetMaterialFloatValue}",
        _ => "undefined",
    };

    /// <summary>
    /// Shows the stored value, not the one the label has now. Without a font the text ends after
    /// "set font", and ApplyRichText then keeps the label's own font.
    /// </summary>
    private string RichTextWording => RichTextImpact switch
    {
        RichTextImpactType.SetColor => ColorWording(RichTextColor),
        RichTextImpactType.SetPhrase => $"set phrase {RichTextPhraseCode}",
        RichTextImpactType.SetFontSize => $"set font size {RichTextFontSize}",
        RichTextImpactType.SetHorizontalAlignment => $"set h.align {RichTextTextHorizontalAlignment}",
        RichTextImpactType.SetFont => $"set font {RichTextFont}",
        RichTextImpactType.SetMaxFontSize => $"set max font size {RichTextMaxFontSize}",
        _ => "undefined",
    };

    /// <summary>
    /// The explicit Undefined value ends in the last arm, just as ApplyRectTransform has no arm for
    /// it.
    /// </summary>
    private string RectTransformWording => RectTransformImpactType switch
    {
        RectTransformImpactType.SetPosition => $"set position {RectTransformPosition}",
        RectTransformImpactType.SetSize => $"set size {RectTransformSize}",
        RectTransformImpactType.SetRotation => $"set rotation {RectTransformRotation}",
        RectTransformImpactType.SetScale => $"set scale {RectTransformScale}",
        RectTransformImpactType.SetWidth => $"set width {RectTransformWidth}",
        RectTransformImpactType.SetHeight => $"set height {RectTransformHeight}",
        RectTransformImpactType.SetTop => $"set top {RectTransformTop}",
        RectTransformImpactType.SetBottom => $"set bottom {RectTransformBottom}",
        RectTransformImpactType.SetLeft => $"set left {RectTransformLeft}",
        RectTransformImpactType.SetRight => $"set right {RectTransformRight}",
        RectTransformImpactType.SetAnchors => $"set anchors {RectTransformAnchorMin} {RectTransformAnchorMax}",
        RectTransformImpactType.SetPivot => $"set pivot {RectTransformPivot}",
        RectTransformImpactType.ForceRebuildLayout => "Force Rebuild Layout",
        _ => "undefined",
    };

    /// <summary>
    /// If neither impact nor value is set, this gives "set alpha 1", because SetAlpha is the zero
    /// value of the enum and the stored alpha starts at 1.
    /// </summary>
    private string CanvasGroupWording => CanvasGroupImpactType switch
    {
        CanvasGroupImpactType.SetAlpha => $"set alpha {CanvasGroupAlpha}",
        CanvasGroupImpactType.SetInteractable => $"set interactible {CanvasGroupInteractable}",
        _ => "undefined",
    };

    private string LayoutGroupWording => LayoutGroupImpactType switch
    {
        LayoutGroupImpactType.SetReverseArrangement => $"set reverse arrangement {IsLayoutGroupReversed}",
        LayoutGroupImpactType.BottomPadding => $"set bottom padding {PaddingValue}",
        _ => "undefined",
    };

    private string LayoutElementWording => LayoutElementImpactType switch
    {
        LayoutElementImpactType.LayoutElementPreferredWidth => $"set preferred width {LayoutElementPreferredWidth}",
        LayoutElementImpactType.LayoutElementPreferredHeight => $"set preferred height {LayoutElementPreferredHeight}",
        LayoutElementImpactType.LayoutElementMinWidth => $"set min width {LayoutElementMinWidth}",
        LayoutElementImpactType.LayoutElementMinHeight => $"set min height {LayoutElementMinHeight}",
        LayoutElementImpactType.LayoutElementFlexibleWidth => $"set flexible width {LayoutElementFlexibleWidth}",
        LayoutElementImpactType.LayoutElementFlexibleHeight => $"set flexible height {LayoutElementFlexibleHeight}",
        _ => "undefined",
    };

    /// <summary>
    /// Goes through the empty check, so a change whose target has been destroyed prints as
    /// "StateDescription - empty" and the target's name is not read.
    /// </summary>
    public override string ToString() => $"{nameof(StateDescription)} - {ReadableDescription}";

    private static string EnableWord(bool isEnabled) => isEnabled ? "enable" : "disable";

    private static string ColorWording(Color color) => $"set color #{uint.RotateLeft((uint)(SkiaSharp.SKColor)color, 8):X8}";
}
