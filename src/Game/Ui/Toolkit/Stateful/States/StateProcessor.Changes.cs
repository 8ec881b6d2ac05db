/*
 * Carries out one state change on its live target. Apply selects the target by Type, and kinds
 * with several operations go on to a helper that switches on the impact and reads the value
 * belonging to it. Targets are dereferenced without null checks, so the caller has to skip changes
 * whose IsEmpty is true. The result tells how long the effect goes on after Apply returns: zero,
 * except for the start of a clip that is not looped.
 */
using Target = Skirmish.Ui.Toolkit.Stateful.States.StateDescriptionTargetType;

namespace Skirmish.Ui.Toolkit.Stateful.States;

public sealed partial class StateProcessor
{
    /// <summary>Returns the seconds that the change takes to finish.</summary>
    private static float Apply(StateReference state, StateDescription change)
    {
        // The exclamation marks only silence the compiler; a missing target would still throw. A
        // Type without an arm falls through and counts as done in 0 seconds, so a new kind needs
        // an arm here as well as in the target lookup of StateDescription.
        switch (change.Type)
        {
            case Target.SceneObject: change.SceneObject!.SetActive(change.SceneObjectIsActive); break;
            case Target.Animator: ApplyAnimator(change.Animator!, change); break;
            case Target.Image: ApplyImage(change.Image!, change); break;
            case Target.RichText: ApplyRichText(change.RichText!, change); break;
            case Target.RectTransform: ApplyRectTransform(change.RectTransform!, change); break;
            case Target.Button: change.Button!.IsInteractable = change.ButtonInteractable; break;
            case Target.CanvasGroup: ApplyCanvasGroup(change.CanvasGroup!, change); break;
            // Returns directly because this kind has a duration of its own. It also needs the
            // state, on which the clip is scheduled.
            case Target.Animation: return ApplyAnimation(state, change);
            case Target.LayoutGroup: ApplyLayoutGroup(change.LayoutGroup!, change); break;
            // The inner view is told to change state during this call. However long that state
            // takes, 0 is reported here.
            case Target.State: change.InnerStatefulComponent!.SetState(change.StateRole); break;
            case Target.LayoutElement: ApplyLayoutElement(change.LayoutElement!, change); break;
            case Target.Component: change.Component!.IsEnabled = change.ComponentIsEnabled; break;
            // A null material is assigned too, not skipped.
            case Target.Graphic: change.Graphic!.Material = change.GraphicMaterial; break;
            case Target.RichTextInputField:
                change.RichTextInputField!.IsInteractable = change.RichTextInputFieldInteractable;
                break;
            // Runs the listener on the spot. An exception that it throws leaves Apply, since
            // nothing here catches it.
            case Target.EngineEvent: change.EngineEvent!(); break;
            case Target.Timeline: InvokeTimeline(change.timeline!, change.timelineImpactType); break;
        }
        return 0;
    }

    private static void ApplyAnimator(Animator animator, StateDescription change)
    {
        // The two bool impacts carry their value in the enum member, so the change stores just a
        // parameter name for them.
        switch (change.AnimImpact)
        {
            case AnimatorImpactType.SetBoolTrue: animator.SetParameter(change.AnimParamSetBoolTrue, true); break;
            case AnimatorImpactType.SetBoolFalse: animator.SetParameter(change.AnimParamSetBoolFalse, false); break;
            case AnimatorImpactType.SetTrigger: animator.SetTrigger(change.AnimParamSetTrigger); break;
            case AnimatorImpactType.ResetTrigger: animator.ResetTrigger(change.AnimParamResetTrigger); break;
            case AnimatorImpactType.SetInteger:
                animator.SetParameter(change.AnimParamSetInteger, change.AnimParamSetIntegerValue);
                break;
            case AnimatorImpactType.SetFloat:
                animator.SetParameter(change.AnimParamSetFloat, change.AnimParamSetFloatValue);
                break;
        }
    }

    private static void ApplyImage(Image image, StateDescription change)
    {
        switch (change.ImageImpact)
        {
            case ImageImpactType.SetEnabled: image.IsEnabled = change.ImageEnabled; break;
            case ImageImpactType.SetSprite: image.Sprite = change.ImageSetSprite; break;
            case ImageImpactType.SetColor: image.Color = change.ImageSetColor; break;
            case ImageImpactType.SetMaterialFloatValue:
                // Taken from the image once and kept on the change, so applying the same change
                // again writes to the same material object. It has to be filled before the value
                // is written through it.
                change.ImageMaterialClone ??= image.OwnMaterial;
                change.ImageMaterialClone[change.ImageSetMaterialFloatParam] = change.ImageSetMaterialFloatValue;
                break;
        }
    }

    private static void ApplyRichText(Label label, StateDescription change)
    {
        switch (change.RichTextImpact)
        {
            case RichTextImpactType.SetColor: label.Color = change.RichTextColor; break;
            case RichTextImpactType.SetPhrase: label.Text = change.RichTextPhraseCode; break;
            // A size of 24 makes both limits 24, which ends any range set earlier. SetMaxFontSize
            // can open one again.
            case RichTextImpactType.SetFontSize: label.MinFontSize = label.FontSize = change.RichTextFontSize; break;
            case RichTextImpactType.SetHorizontalAlignment: label.Align = change.RichTextTextHorizontalAlignment; break;
            // Without a stored font the label is given its own font back, so null never reaches it
            // from the change.
            case RichTextImpactType.SetFont: label.Font = change.RichTextFont ?? label.Font; break;
            case RichTextImpactType.SetMaxFontSize: label.FontSize = change.RichTextMaxFontSize; break;
        }
    }

    private static void ApplyRectTransform(RectTransform rect, StateDescription change)
    {
        // Undefined matches no arm, so such a change leaves the rect as it is.
        switch (change.RectTransformImpactType)
        {
            case RectTransformImpactType.SetPosition: rect.AnchoredPosition = change.RectTransformPosition; break;
            case RectTransformImpactType.SetSize: rect.SizeDelta = change.RectTransformSize; break;
            case RectTransformImpactType.SetRotation: rect.EulerAngles = change.RectTransformRotation; break;
            case RectTransformImpactType.SetScale: rect.LocalScale = change.RectTransformScale; break;
            case RectTransformImpactType.SetWidth:
                // The size is assigned as a whole, so the copy takes the present height along and
                // differs only in X.
                rect.SizeDelta = rect.SizeDelta with { X = change.RectTransformWidth };
                break;
            case RectTransformImpactType.SetHeight:
                // With a SizeDelta of (300, 80), a height of 50 gives (300, 50).
                rect.SizeDelta = rect.SizeDelta with { Y = change.RectTransformHeight };
                break;
            case RectTransformImpactType.SetTop: rect.SetTop(change.RectTransformTop); break;
            case RectTransformImpactType.SetBottom: rect.SetBottom(change.RectTransformBottom); break;
            case RectTransformImpactType.SetLeft: rect.SetLeft(change.RectTransformLeft); break;
            case RectTransformImpactType.SetRight: rect.SetRight(change.RectTransformRight); break;
            // Both corners are written even if the description sets one: a minimum of (0.5, 0.5)
            // alone comes with a maximum of (0, 0).
            case RectTransformImpactType.SetAnchors:
                (rect.AnchorMin, rect.AnchorMax) = (change.RectTransformAnchorMin, change.RectTransformAnchorMax);
                break;
            case RectTransformImpactType.SetPivot: rect.Pivot = change.RectTransformPivot; break;
            // The rebuild can take account only of changes already applied, so its place among the
            // state's changes matters.
            case RectTransformImpactType.ForceRebuildLayout: rect.Object.ForceRebuildLayout(); break;
        }
    }

    private static void ApplyCanvasGroup(ControlGroup group, StateDescription change)
    {
        // Values are assigned as stored, with no limit on alpha.
        switch (change.CanvasGroupImpactType)
        {
            case CanvasGroupImpactType.SetAlpha: group.Alpha = change.CanvasGroupAlpha; break;
            case CanvasGroupImpactType.SetInteractable: group.IsInteractable = change.CanvasGroupInteractable; break;
        }
    }

    /// <summary>Shows the first pose immediately. The clip keeps playing in other states until it ends or is stopped.</summary>
    private static float ApplyAnimation(StateReference state, StateDescription change)
    {
        // IsEmpty counts an animation without a clip as empty, so the clip is present once empty
        // changes have been skipped.
        var clip = change.AnimationClip!;
        // Made anew each time the change is applied, because the constructor fixes the start time.
        // When stopping, the object just carries the clip and the target to the scheduler.
        var info = new StateAnimationInfo(clip, change.AnimationTarget!, change.IsStartTimeRandomized);
        if (change.AnimationImpactType == AnimationImpactType.StopAnimation)
        {
            state.ScheduleForStopping(info);
            return 0;
        }
        // The clip is registered with the state first, as OnUpdate may run the target's event
        // handler.
        state.ScheduleForPlaying(info);
        // One call raises one event at most, so of two events at time 0 the second waits for the
        // next update.
        info.OnUpdate();
        // OnUpdate restarts a looped clip at its end and never marks it as finished, so there is
        // no duration to report. A 0.4-second clip that plays once returns 0.4.
        return clip.IsLooped ? 0 : (float)clip.Length;
    }

    private static void ApplyLayoutGroup(LinearLayout group, StateDescription change)
    {
        switch (change.LayoutGroupImpactType)
        {
            case LayoutGroupImpactType.SetReverseArrangement: group.IsReversed = change.IsLayoutGroupReversed; break;
            // Padding is replaced as a whole, so the sides other than the bottom are carried over
            // from its present value.
            case LayoutGroupImpactType.BottomPadding: group.Padding = group.Padding with { Bottom = change.PaddingValue }; break;
        }
    }

    private static void ApplyLayoutElement(LayoutOverride element, StateDescription change)
    {
        // Preferred sizes go to Width and Height. Preferred width is also the zero value of the
        // enum, so a change without an impact writes LayoutElementPreferredWidth, which is 0
        // unless set.
        switch (change.LayoutElementImpactType)
        {
            case LayoutElementImpactType.LayoutElementPreferredWidth: element.Width = change.LayoutElementPreferredWidth; break;
            case LayoutElementImpactType.LayoutElementPreferredHeight:
                element.Height = change.LayoutElementPreferredHeight;
                break;
            case LayoutElementImpactType.LayoutElementMinWidth: element.MinWidth = change.LayoutElementMinWidth; break;
            case LayoutElementImpactType.LayoutElementMinHeight: element.MinHeight = change.LayoutElementMinHeight; break;
            case LayoutElementImpactType.LayoutElementFlexibleWidth:
                element.FlexibleWidth = change.LayoutElementFlexibleWidth;
                break;
            case LayoutElementImpactType.LayoutElementFlexibleHeight:
                element.FlexibleHeight = change.LayoutElementFlexibleHeight;
                break;
        }
    }

    private static void InvokeTimeline(Timeline timeline, TimelineImpactType impact)
    {
        // Unlike the switches above, which ignore an unknown impact, this one throws.
        switch (impact)
        {
            case TimelineImpactType.Play: timeline.Play(); break;
            // Stopping at 0 returns the timeline to its start instead of leaving it where playback
            // was.
            case TimelineImpactType.Stop: timeline.StopAt(0); break;
            default: throw new ArgumentOutOfRangeException(nameof(impact), impact, null);
        }
    }
}
