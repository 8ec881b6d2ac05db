/*
 * Builds state changes from code, with a factory method for each operation on a kind of target. A
 * factory formats the description text at once from its arguments but puts the operation itself in
 * a delegate, so properties read inside the delegate have the values of the moment it runs. Plain
 * operations are passed to Change as an action without arguments. The two animation factories call
 * the constructor instead, because their delegates need the state to schedule clips on and return
 * a duration in seconds.
 */
using Kind = Skirmish.Ui.Toolkit.Stateful.States.StateDescriptionTargetType;

namespace Skirmish.Ui.Toolkit.Stateful.States;

public sealed partial class StateDescription
{
    public static StateDescription SetActive(SceneObject target, bool isActive) =>
        Change(Kind.SceneObject, target, EnableWord(isActive), () => target.SetActive(isActive));
    /// <summary>
    /// The text uses the runtime type of the target, so a null target throws here, while the change
    /// is being built. The overload is chosen by the declared type: an Image held in a Component
    /// variable comes here and gets Kind.Component, not Kind.Image.
    /// </summary>
    public static StateDescription SetEnabled(Component target, bool isEnabled) =>
        Change(Kind.Component, target, $"component {target.GetType().Name} {EnableWord(isEnabled)}",
            () => target.IsEnabled = isEnabled);
    /// <summary>
    /// The other view's SetState is called from within this change, so a state of one view can
    /// drive the state of another.
    /// </summary>
    public static StateDescription SetState(StatefulComponent view, StateRole role) =>
        Change(Kind.State, view, $"set state {role}", () => view.SetState(role));
    /// <summary>
    /// The listener is itself the operation: it is called when the delegate runs, not subscribed to
    /// an event. There is no target to pass, and IsEmpty looks at none for this kind.
    /// </summary>
    public static StateDescription Invoke(Action listener) =>
        Change(Kind.EngineEvent, null, "add listener", listener);

    // Animation
    public static StateDescription SetBool(Animator animator, string name, bool value) =>
        Change(Kind.Animator, animator, $"set bool '{name}' to {value}", () => animator.SetParameter(name, value));
    public static StateDescription SetInteger(Animator animator, string name, int value) =>
        Change(Kind.Animator, animator, $"set integer '{name}' to {value}", () => animator.SetParameter(name, value));
    /// <summary>
    /// The type of the parameter matters: a call with the literal 1 is converted to 1f before
    /// SetParameter sees it.
    /// </summary>
    public static StateDescription SetFloat(Animator animator, string name, float value) =>
        Change(Kind.Animator, animator, $"set float '{name}' to {value}", () => animator.SetParameter(name, value));
    public static StateDescription SetTrigger(Animator animator, string name) =>
        Change(Kind.Animator, animator, $"set trigger '{name}'", () => animator.SetTrigger(name));
    public static StateDescription ResetTrigger(Animator animator, string name) =>
        Change(Kind.Animator, animator, $"reset trigger '{name}'", () => animator.ResetTrigger(name));
    public static StateDescription Play(Timeline timeline) =>
        Change(Kind.Timeline, timeline, "play", timeline.Play);
    /// <summary>
    /// Passes position 0, the start, rather than the point that playback has reached.
    /// </summary>
    public static StateDescription Stop(Timeline timeline) =>
        Change(Kind.Timeline, timeline, "stop", () => timeline.StopAt(0));

    /// <summary>Shows the first pose immediately. The clip keeps playing in other states until it ends or is stopped.</summary>
    public static StateDescription StartAnimation(AnimationClip clip, SceneObject target, bool isStartTimeRandomized = false) =>
        new(Kind.Animation, target, $"start animation {clip.Name}", state =>
        {
            // Created inside the delegate because the constructor takes the start time from the
            // real clock. If it were created with the description and applied 10 seconds later, a
            // 2-second clip would already be over at its first sample.
            var info = new StateAnimationInfo(clip, target, isStartTimeRandomized);
            // Scheduling comes before the first sample, which can raise a clip event. A handler of
            // that event then runs with the clip already scheduled.
            state.ScheduleForPlaying(info);
            // Samples now instead of waiting for the next update. With a random start the elapsed
            // time can be negative, for example -0.7 when the clip begins 0.7 seconds from now,
            // and an event at time 0 is then not raised yet.
            info.OnUpdate();
            // A looped clip has no end to wait for, so it counts as taking 0 seconds. A 1.5-second
            // clip that plays once reports 1.5.
            return clip.IsLooped ? 0 : (float)clip.Length;
        });

    public static StateDescription StopAnimation(AnimationClip clip, SceneObject target) =>
        new(Kind.Animation, target, $"stop animation {clip.Name}", state =>
        {
            // Carries the clip and the target to the scheduler. The object is not sampled here,
            // and with randomStartTime false no random number is drawn for it.
            state.ScheduleForStopping(new StateAnimationInfo(clip, target, randomStartTime: false));
            return 0;
        });

    // Images and labels
    public static StateDescription SetEnabled(Image image, bool isEnabled) =>
        Change(Kind.Image, image, $"set {EnableWord(isEnabled)}d", () => image.IsEnabled = isEnabled);
    /// <summary>
    /// A null sprite is accepted and assigned. It adds nothing to the text, which then ends after
    /// "set sprite", whereas SetMaterial writes the word null.
    /// </summary>
    public static StateDescription SetSprite(Image image, Sprite? sprite) =>
        Change(Kind.Image, image, $"set sprite {sprite}", () => image.Sprite = sprite);
    public static StateDescription SetColor(Image image, Color color) =>
        Change(Kind.Image, image, ColorWording(color), () => image.Color = color);
    /// <summary>
    /// OwnMaterial is read each time the delegate runs, and only the named value is written.
    /// </summary>
    public static StateDescription SetMaterialFloatValue(Image image, string name, float value) =>
        Change(Kind.Image, image, $"set material float {name} to {value}", () => image.OwnMaterial[name] = value);
    public static StateDescription SetMaterial(Graphic graphic, Material? material) =>
        Change(Kind.Graphic, graphic, $"set material {material?.Name ?? "null"}", () => graphic.Material = material);
    public static StateDescription SetColor(Label label, Color color) =>
        Change(Kind.RichText, label, ColorWording(color), () => label.Color = color);
    /// <summary>
    /// The assignment runs from right to left and gives both properties the same size, which leaves
    /// no range between the minimum and the maximum.
    /// </summary>
    public static StateDescription SetFontSize(Label label, float size) =>
        Change(Kind.RichText, label, $"set font size {size}", () => label.MinFontSize = label.FontSize = size);
    /// <summary>
    /// Moves only the upper limit. After SetFontSize with 24, a maximum of 40 leaves MinFontSize at
    /// 24 and FontSize at 40.
    /// </summary>
    public static StateDescription SetMaxFontSize(Label label, float size) =>
        Change(Kind.RichText, label, $"set max font size {size}", () => label.FontSize = size);
    public static StateDescription SetFont(Label label, Font font) =>
        Change(Kind.RichText, label, $"set font {font}", () => label.Font = font);
    public static StateDescription SetHorizontalAlignment(Label label, TextAlign align) =>
        Change(Kind.RichText, label, $"set h.align {align}", () => label.Align = align);

    /// <summary>Writes the text as it is, without localization.</summary>
    public static StateDescription SetPhrase(Label label, string phraseCode)
    {
        // The delegate captures the argument, not the PhraseCode property set below, so assigning
        // that property later would not alter the text that is written.
        var change = Change(Kind.RichText, label, $"set phrase {phraseCode}", () => label.Text = phraseCode);
        change.PhraseCode = phraseCode;
        return change;
    }

    // Input
    public static StateDescription SetInteractable(Button button, bool value) =>
        Change(Kind.Button, button, $"set intaractible {value}", () => button.IsInteractable = value);
    public static StateDescription SetInteractable(TextField input, bool value) =>
        Change(Kind.RichTextInputField, input, $"set interactible {value}", () => input.IsInteractable = value);
    public static StateDescription SetInteractable(ControlGroup group, bool value) =>
        Change(Kind.CanvasGroup, group, $"set interactible {value}", () => group.IsInteractable = value);
    /// <summary>
    /// Passes alpha on unchanged, without limiting it to a range.
    /// </summary>
    public static StateDescription SetAlpha(ControlGroup group, float alpha) =>
        Change(Kind.CanvasGroup, group, $"set alpha {alpha}", () => group.Alpha = alpha);

    // Layout
    public static StateDescription SetPosition(RectTransform rect, Vector2 value) =>
        Change(Kind.RectTransform, rect, $"set position {value}", () => rect.AnchoredPosition = value);
    public static StateDescription SetSize(RectTransform rect, Vector2 value) =>
        Change(Kind.RectTransform, rect, $"set size {value}", () => rect.SizeDelta = value);
    public static StateDescription SetRotation(RectTransform rect, Vector3 value) =>
        Change(Kind.RectTransform, rect, $"set rotation {value}", () => rect.EulerAngles = value);
    public static StateDescription SetScale(RectTransform rect, Vector3 value) =>
        Change(Kind.RectTransform, rect, $"set scale {value}", () => rect.LocalScale = value);
    /// <summary>
    /// Replaces X in a copy of SizeDelta and writes the copy back. Y is read when the delegate
    /// runs: if the size is (300, 80) then, a width of 200 gives (200, 80), whatever the height was
    /// when the change was built.
    /// </summary>
    public static StateDescription SetWidth(RectTransform rect, float value) =>
        Change(Kind.RectTransform, rect, $"set width {value}", () => rect.SizeDelta = rect.SizeDelta with { X = value });
    public static StateDescription SetHeight(RectTransform rect, float value) =>
        Change(Kind.RectTransform, rect, $"set height {value}", () => rect.SizeDelta = rect.SizeDelta with { Y = value });
    public static StateDescription SetTop(RectTransform rect, float value) =>
        Change(Kind.RectTransform, rect, $"set top {value}", () => rect.SetTop(value));
    public static StateDescription SetBottom(RectTransform rect, float value) =>
        Change(Kind.RectTransform, rect, $"set bottom {value}", () => rect.SetBottom(value));
    public static StateDescription SetLeft(RectTransform rect, float value) =>
        Change(Kind.RectTransform, rect, $"set left {value}", () => rect.SetLeft(value));
    public static StateDescription SetRight(RectTransform rect, float value) =>
        Change(Kind.RectTransform, rect, $"set right {value}", () => rect.SetRight(value));
    public static StateDescription SetPivot(RectTransform rect, Vector2 value) =>
        Change(Kind.RectTransform, rect, $"set pivot {value}", () => rect.Pivot = value);
    /// <summary>
    /// Both corners belong to one change, so a state cannot set a new minimum and forget the
    /// maximum.
    /// </summary>
    public static StateDescription SetAnchors(RectTransform rect, Vector2 min, Vector2 max) =>
        Change(Kind.RectTransform, rect, $"set anchors {min} {max}", () => (rect.AnchorMin, rect.AnchorMax) = (min, max));
    /// <summary>
    /// Acts on the scene object that owns the rect and has no value to store, hence the constant
    /// text.
    /// </summary>
    public static StateDescription ForceRebuildLayout(RectTransform rect) =>
        Change(Kind.RectTransform, rect, "Force Rebuild Layout", () => rect.Object.ForceRebuildLayout());
    public static StateDescription SetReverseArrangement(LinearLayout group, bool value) =>
        Change(Kind.LayoutGroup, group, $"set reverse arrangement {value}", () => group.IsReversed = value);
    /// <summary>
    /// Rewrites the whole padding with only the bottom replaced. The other sides keep the values
    /// they have when the delegate runs.
    /// </summary>
    public static StateDescription SetBottomPadding(LinearLayout group, float value) =>
        Change(Kind.LayoutGroup, group, $"set bottom padding {value}",
            () => group.Padding = group.Padding with { Bottom = value });
    /// <summary>
    /// The preferred size is held in Width. Minimum and flexible widths have properties of their
    /// own, so the three can be set by separate changes without overwriting each other.
    /// </summary>
    public static StateDescription SetPreferredWidth(LayoutOverride element, float value) =>
        Change(Kind.LayoutElement, element, $"set preferred width {value}", () => element.Width = value);
    public static StateDescription SetPreferredHeight(LayoutOverride element, float value) =>
        Change(Kind.LayoutElement, element, $"set preferred height {value}", () => element.Height = value);
    public static StateDescription SetMinWidth(LayoutOverride element, float value) =>
        Change(Kind.LayoutElement, element, $"set min width {value}", () => element.MinWidth = value);
    public static StateDescription SetMinHeight(LayoutOverride element, float value) =>
        Change(Kind.LayoutElement, element, $"set min height {value}", () => element.MinHeight = value);
    public static StateDescription SetFlexibleWidth(LayoutOverride element, float value) =>
        Change(Kind.LayoutElement, element, $"set flexible width {value}", () => element.FlexibleWidth = value);
    public static StateDescription SetFlexibleHeight(LayoutOverride element, float value) =>
        Change(Kind.LayoutElement, element, $"set flexible height {value}", () => element.FlexibleHeight = value);

    /// <summary>
    /// Some callers append a "d" to the result, which gives "set enabled" or "set disabled".
    /// </summary>
    private static string EnableWord(bool isEnabled) => isEnabled ? "enable" : "disable";

    /// <summary>
    /// The cast to uint puts the bytes in the order alpha, red, green, blue. Rotating left by 8
    /// bits moves alpha to the end, so opaque red, FFFF0000, is printed as #FF0000FF. X8 keeps
    /// leading zeros, which gives eight digits for every colour.
    /// </summary>
    private static string ColorWording(Color color) => $"set color #{uint.RotateLeft((uint)(SkiaSharp.SKColor)color, 8):X8}";
}
