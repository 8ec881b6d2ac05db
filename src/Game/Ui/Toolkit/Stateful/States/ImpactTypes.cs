/*
 * Names the kinds of target that a state change can have and the operations on them, which
 * StateDescription stores as a target type plus an impact and StateProcessor turns into a call or
 * an assignment.
 */
namespace Skirmish.Ui.Toolkit.Stateful.States;

public enum StateDescriptionTargetType
{
    SceneObject, Animator, Image, RichText, RectTransform, Button, CanvasGroup, Animation, LayoutGroup, State, LayoutElement,
    Component, Graphic, RichTextInputField, EngineEvent, Timeline,
}

/// <summary>
/// Undefined is -1, so the members after it start at 0. An impact that is never set is therefore
/// SetPosition, not Undefined, and Undefined has to be chosen explicitly.
/// </summary>
public enum RectTransformImpactType
{
    Undefined = -1, SetPosition, SetSize, SetRotation, SetScale, SetWidth, SetHeight, SetTop, SetBottom, SetLeft, SetRight,
    SetAnchors, SetPivot, ForceRebuildLayout,
}

public enum LayoutElementImpactType
{
    LayoutElementPreferredWidth, LayoutElementPreferredHeight, LayoutElementMinWidth, LayoutElementMinHeight,
    LayoutElementFlexibleWidth, LayoutElementFlexibleHeight,
}

public enum ImageImpactType { SetEnabled, SetSprite, SetColor, SetMaterialFloatValue }

public enum RichTextImpactType { SetColor, SetPhrase, SetFontSize, SetHorizontalAlignment, SetFont, SetMaxFontSize }

public enum TextColorImpactType { SetColorByName }

public enum AnimatorImpactType { SetBoolTrue, SetBoolFalse, SetTrigger, ResetTrigger, SetInteger, SetFloat }

public enum AnimationImpactType { StartAnimation, StopAnimation }

public enum TimelineImpactType { Play, Stop }

public enum CanvasGroupImpactType { SetAlpha, SetInteractable }

public enum LayoutGroupImpactType { SetReverseArrangement, BottomPadding }
