/*
 * Keeps the data of one change in a flat object, with a group of properties for each kind of
 * target. StateProcessor reads the group chosen by Type to carry out the change, and
 * ReadableDescription reads the same group to describe it, so a new value has to be handled in
 * both. Values are set at construction, except for the material clone, which is filled on first
 * use, and the two timeline fields, which stay writable.
 */
using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Ui.Toolkit.Stateful.States;

/// <summary>
/// One immediate change that a state makes to one target. <see cref="Type"/> and the impact of that type select which of the
/// other properties are read.
/// </summary>
public sealed partial class StateDescription
{
    /// <summary>
    /// Starts as SceneObject, the zero value. If SceneObject is not set either, the change is
    /// empty.
    /// </summary>
    public StateDescriptionTargetType Type { get; init; }

    public SceneObject? SceneObject { get; init; }
    public bool SceneObjectIsActive { get; init; }

    public RectTransform? RectTransform { get; init; }
    public RectTransformImpactType RectTransformImpactType { get; init; }
    public Vector2 RectTransformPosition { get; init; }
    public Vector2 RectTransformSize { get; init; }

    /// <summary>In degrees.</summary>
    public Vector3 RectTransformRotation { get; init; }
    /// <summary>
    /// Starts at zero on each axis, so SetScale needs an explicit value; (1, 1, 1) is the unscaled
    /// size.
    /// </summary>
    public Vector3 RectTransformScale { get; init; }
    public float RectTransformWidth { get; init; }
    public float RectTransformHeight { get; init; }
    public float RectTransformTop { get; init; }
    public float RectTransformBottom { get; init; }
    public float RectTransformLeft { get; init; }
    public float RectTransformRight { get; init; }
    public Vector2 RectTransformAnchorMin { get; init; }
    public Vector2 RectTransformAnchorMax { get; init; }
    public Vector2 RectTransformPivot { get; init; }

    public LayoutOverride? LayoutElement { get; init; }
    public LayoutElementImpactType LayoutElementImpactType { get; init; }
    public float LayoutElementPreferredWidth { get; init; }
    public float LayoutElementPreferredHeight { get; init; }
    public float LayoutElementMinWidth { get; init; }
    public float LayoutElementMinHeight { get; init; }
    public float LayoutElementFlexibleWidth { get; init; }
    public float LayoutElementFlexibleHeight { get; init; }

    public ControlGroup? CanvasGroup { get; init; }
    public CanvasGroupImpactType CanvasGroupImpactType { get; init; }
    /// <summary>
    /// Starts at 1, so SetAlpha without a value shows the group. CanvasGroupInteractable starts as
    /// true in the same way, while ButtonInteractable starts as false.
    /// </summary>
    public float CanvasGroupAlpha { get; init; } = 1;
    public bool CanvasGroupInteractable { get; init; } = true;

    public Image? Image { get; init; }
    public ImageImpactType ImageImpact { get; init; }
    public bool ImageEnabled { get; init; }
    /// <summary>
    /// Null is assigned to the image, unlike a null RichTextFont, which leaves the label's font in
    /// place.
    /// </summary>
    public Sprite? ImageSetSprite { get; init; }
    public Color ImageSetColor { get; init; }
    public string ImageSetMaterialFloatParam { get; init; } = "";
    public float ImageSetMaterialFloatValue { get; init; }

    /// <summary>The image's own copy of its material, made when the change is first applied.</summary>
    public Material? ImageMaterialClone { get; internal set; }

    public Label? RichText { get; init; }
    public RichTextImpactType RichTextImpact { get; init; }
    public Color RichTextColor { get; init; }

    /// <summary>Displayed without localization.</summary>
    public string RichTextPhraseCode { get; init; } = "";
    /// <summary>
    /// Goes to both FontSize and MinFontSize, while RichTextMaxFontSize goes to FontSize alone.
    /// </summary>
    public float RichTextFontSize { get; init; }
    public float RichTextMaxFontSize { get; init; }
    public Font? RichTextFont { get; init; }
    public TextAlign RichTextTextHorizontalAlignment { get; init; }

    public Button? Button { get; init; }
    public bool ButtonInteractable { get; init; }

    public Animator? Animator { get; init; }
    public AnimatorImpactType AnimImpact { get; init; }
    /// <summary>
    /// Each impact has its own parameter name: AnimParamSetTrigger, for example, is ignored when
    /// AnimImpact is ResetTrigger.
    /// </summary>
    public string AnimParamSetBoolTrue { get; init; } = "";
    public string AnimParamSetBoolFalse { get; init; } = "";
    public string AnimParamSetTrigger { get; init; } = "";
    public string AnimParamResetTrigger { get; init; } = "";
    public string AnimParamSetInteger { get; init; } = "";
    public int AnimParamSetIntegerValue { get; init; }
    public string AnimParamSetFloat { get; init; } = "";
    public int AnimParamSetFloatValue { get; init; }

    public AnimationImpactType AnimationImpactType { get; init; }
    /// <summary>
    /// Needed for stopping as well as starting, since an animation change without a clip is empty.
    /// </summary>
    public AnimationClip? AnimationClip { get; init; }
    public SceneObject? AnimationTarget { get; init; }
    public bool IsStartTimeRandomized { get; init; }

    public LinearLayout? LayoutGroup { get; init; }
    public LayoutGroupImpactType LayoutGroupImpactType { get; init; }
    public bool IsLayoutGroupReversed { get; init; }
    public int PaddingValue { get; init; }

    public StatefulComponent? InnerStatefulComponent { get; init; }

    /// <summary>
    /// Handed to SetState as a number. The description looks up its name through RoleUtils.
    /// </summary>
    [InnerRole(typeof(StateRoleAttribute))]
    public int StateRole { get; init; }

    public Component? Component { get; init; }
    public bool ComponentIsEnabled { get; init; }

    public Graphic? Graphic { get; init; }
    public Material? GraphicMaterial { get; init; }

    public TextField? RichTextInputField { get; init; }
    public bool RichTextInputFieldInteractable { get; init; }

    /// <summary>
    /// Takes the place of a target: if it is null, the change is empty.
    /// </summary>
    public Action? EngineEvent { get; init; }

    public Timeline? timeline;
    public TimelineImpactType timelineImpactType;
}
