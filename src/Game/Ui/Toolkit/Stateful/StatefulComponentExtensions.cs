/*
 * Turns enum roles into the int-based lookups of StatefulComponent, with the method choosing the
 * reference type and so the list that is searched. Getters go through GetItem, which takes the
 * first match and reports a miss, while the Has methods go through HasItem, or the States list,
 * and log nothing. Setters differ on a missing role: texts ignore it, images and states log it.
 */
namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>
/// Typed access to a view. A missing role is an error in the template: a getter logs it and returns null despite its type.
/// Test optional roles with the <c>Has</c> methods.
/// </summary>
public static partial class StatefulComponentExtensions
{
    /// <summary>
    /// The null-forgiving operator only silences the compiler. A caller that uses the result of a
    /// missing role gets a NullReferenceException after the logged error.
    /// </summary>
    public static AnimatorReference GetAnimator(this StatefulComponent view, AnimatorRole role) =>
        view.GetItem<AnimatorReference>((int)role)!;
    public static ButtonReference GetButton(this StatefulComponent view, ButtonRole role) =>
        view.GetItem<ButtonReference>((int)role)!;
    /// <summary>
    /// GetItem looks up the ContainerReference and then takes its Container, so a miss is logged as
    /// a missing container reference.
    /// </summary>
    public static ContainerView GetContainer(this StatefulComponent view, ContainerRole role) =>
        view.GetItem<ContainerView>((int)role)!;
    /// <summary>
    /// Dropdowns have no word in kindWords, so a missing role gives null here without a log entry.
    /// </summary>
    public static DropdownReference GetDropdown(this StatefulComponent view, DropdownRole role) =>
        view.GetItem<DropdownReference>((int)role)!;
    public static ImageReference GetImage(this StatefulComponent view, ImageRole role) =>
        view.GetItem<ImageReference>((int)role)!;
    public static StatefulComponent GetInnerComponent(this StatefulComponent view, InnerComponentRole role) =>
        view.GetItem<StatefulComponent>((int)role)!;
    public static ObjectReference GetObject(this StatefulComponent view, ObjectRole role) =>
        view.GetItem<ObjectReference>((int)role)!;
    public static SliderReference GetSlider(this StatefulComponent view, SliderRole role) =>
        view.GetItem<SliderReference>((int)role)!;
    /// <summary>
    /// Text inputs have no word in kindWords either, so a miss is silent.
    /// </summary>
    public static TextInputReference GetTextInput(this StatefulComponent view, TextInputRole role) =>
        view.GetItem<TextInputReference>((int)role)!;
    public static TextReference GetText(this StatefulComponent view, TextRole role) => view.GetItem<TextReference>((int)role)!;
    public static ToggleReference GetToggle(this StatefulComponent view, ToggleRole role) =>
        view.GetItem<ToggleReference>((int)role)!;
    public static VideoPlayerReference GetVideoPlayer(this StatefulComponent view, VideoPlayerRole role) =>
        view.GetItem<VideoPlayerReference>((int)role)!;

    /// <summary>
    /// Returns the reference itself, where GetInnerComponent goes one step further to the nested
    /// view.
    /// </summary>
    public static InnerComponentReference GetInnerComponentReference(this StatefulComponent view, InnerComponentRole role) =>
        view.GetItem<InnerComponentReference>((int)role)!;

    /// <summary>
    /// The sequence is lazy. Nothing is searched until it is enumerated, a loop that stops early
    /// logs nothing, and each full pass without a match logs again.
    /// </summary>
    public static IEnumerable<ButtonReference> GetButtons(this StatefulComponent view, ButtonRole role) =>
        view.GetItems<ButtonReference>((int)role);

    public static bool HasAnimator(this StatefulComponent view, AnimatorRole role) => view.HasItem<AnimatorReference>((int)role);
    public static bool HasButton(this StatefulComponent view, ButtonRole role) => view.HasItem<ButtonReference>((int)role);
    /// <summary>
    /// Tests for the reference without looking at its Container. TryGetContainer checks both.
    /// </summary>
    public static bool HasContainer(this StatefulComponent view, ContainerRole role) =>
        view.HasItem<ContainerReference>((int)role);
    public static bool HasDropdown(this StatefulComponent view, DropdownRole role) => view.HasItem<DropdownReference>((int)role);
    public static bool HasImage(this StatefulComponent view, ImageRole role) => view.HasItem<ImageReference>((int)role);
    public static bool HasInnerComponent(this StatefulComponent view, InnerComponentRole role) =>
        view.HasItem<InnerComponentReference>((int)role);
    public static bool HasObject(this StatefulComponent view, ObjectRole role) => view.HasItem<ObjectReference>((int)role);
    public static bool HasSlider(this StatefulComponent view, SliderRole role) => view.HasItem<SliderReference>((int)role);
    public static bool HasTextInput(this StatefulComponent view, TextInputRole role) =>
        view.HasItem<TextInputReference>((int)role);
    public static bool HasText(this StatefulComponent view, TextRole role) => view.HasItem<TextReference>((int)role);
    public static bool HasToggle(this StatefulComponent view, ToggleRole role) => view.HasItem<ToggleReference>((int)role);
    public static bool HasVideoPlayer(this StatefulComponent view, VideoPlayerRole role) =>
        view.HasItem<VideoPlayerReference>((int)role);
    /// <summary>
    /// The cast selects the instance method that takes an int, so this does not call itself.
    /// </summary>
    public static bool HasState(this StatefulComponent view, StateRole role) => view.HasState((int)role);

    public static void SetText(this StatefulComponent view, TextRole role, object? text) =>
        view.SetRawTextByRole((int)role, text);
    /// <summary>
    /// Skips labels without a localization key. The arguments fill the phrase by position:
    /// "{0}/{1}" with 3 and 5 becomes "3/5". A phrase that asks for more arguments than were passed
    /// makes string.Format throw.
    /// </summary>
    public static void SetTextValues(this StatefulComponent view, TextRole role, params object?[] args) =>
        view.SetRawTextValuesByRole((int)role, args);
    /// <summary>
    /// Checks the role before loading. If the sprite can't be loaded, an error is logged and the
    /// images keep what they show.
    /// </summary>
    public static void SetImage(this StatefulComponent view, ImageRole role, string spritePath) =>
        view.SetImageByRawRole((int)role, spritePath);
    /// <summary>
    /// Assigns the sprite to every image with the role, and passes null on as it is.
    /// </summary>
    public static void SetImage(this StatefulComponent view, ImageRole role, Sprite? sprite) =>
        view.SetImageByRawRole((int)role, sprite);
    /// <summary>
    /// Drops the duration that the int overload returns. Call that one, or StatefulView.SetState,
    /// to wait for the clips.
    /// </summary>
    public static void SetState(this StatefulComponent view, StateRole role) => view.SetState((int)role);
}
