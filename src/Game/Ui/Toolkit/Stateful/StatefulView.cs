/*
 * Lets a screen class reach controls by role without naming its StatefulComponent each time. Calls
 * pass through the StatefulComponent property to the typed extensions, and most getters then
 * unwrap the reference to the control inside it. The component must be on the same object, since
 * parents and children are not searched.
 */
namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>
/// Has no members, so it serves purely as a type by which views can be recognized.
/// </summary>
public interface IStatefulView;

/// <summary>Base of a view that looks up the roles of the <see cref="Stateful.StatefulComponent"/> on its own object.</summary>
public abstract class StatefulView : Control, IStatefulView
{
    /// <summary>
    /// Looked up on first use and then kept. When the component is missing, the throw happens
    /// before anything is stored, so a later call searches again.
    /// </summary>
    public StatefulComponent StatefulComponent => field ??= GetComponent<StatefulComponent>()
        ?? throw new InvalidOperationException($"{Object.Path} has no {nameof(StatefulComponent)}.");

    /// <summary>
    /// Unwrapping makes a missing role fail at once: the lookup logs the error and returns null,
    /// and reading Animator from it throws a NullReferenceException. Test optional roles with
    /// HasAnimator first.
    /// </summary>
    public Animator GetAnimator(AnimatorRole role) => StatefulComponent.GetAnimator(role).Animator;
    public Button GetButton(ButtonRole role) => StatefulComponent.GetButton(role).Button;
    /// <summary>
    /// Nothing is unwrapped here, so a missing role comes back as null and fails only where the
    /// caller uses it.
    /// </summary>
    public ContainerView GetContainer(ContainerRole role) => StatefulComponent.GetContainer(role);
    /// <summary>
    /// Returns the reference, not a control. A missing role gives null with no exception and no log
    /// entry.
    /// </summary>
    public DropdownReference GetDropdown(DropdownRole role) => StatefulComponent.GetDropdown(role);
    public Image GetImage(ImageRole role) => StatefulComponent.GetImage(role).Image;
    public StatefulComponent GetInnerComponent(InnerComponentRole role) => StatefulComponent.GetInnerComponent(role);
    public SceneObject GetObject(ObjectRole role) => StatefulComponent.GetObject(role).Object;
    public Slider GetSlider(SliderRole role) => StatefulComponent.GetSlider(role).Slider;
    public TextInputReference GetTextInput(TextInputRole role) => StatefulComponent.GetTextInput(role);
    public TextReference GetText(TextRole role) => StatefulComponent.GetText(role);
    public Toggle GetToggle(ToggleRole role) => StatefulComponent.GetToggle(role).Toggle;
    public VideoPlayer GetVideoPlayer(VideoPlayerRole role) => StatefulComponent.GetVideoPlayer(role).VideoPlayer;

    /// <summary>
    /// The Get overloads are chosen by the enum type at compile time, so equal numbers don't mix:
    /// Get(TextRole.Header) returns a label and Get(InnerComponentRole.Header) a nested view.
    /// </summary>
    public Button Get(ButtonRole role) => GetButton(role);
    public ContainerView Get(ContainerRole role) => GetContainer(role);
    public DropdownReference Get(DropdownRole role) => GetDropdown(role);
    public Image Get(ImageRole role) => GetImage(role);
    public StatefulComponent Get(InnerComponentRole role) => GetInnerComponent(role);
    public SceneObject Get(ObjectRole role) => GetObject(role);
    public Slider Get(SliderRole role) => GetSlider(role);
    public TextInputReference Get(TextInputRole role) => GetTextInput(role);
    public TextReference Get(TextRole role) => GetText(role);
    public Toggle Get(ToggleRole role) => GetToggle(role);
    public VideoPlayer Get(VideoPlayerRole role) => GetVideoPlayer(role);

    /// <summary>
    /// The Has methods log nothing for a missing role, but they still throw if the object has no
    /// StatefulComponent.
    /// </summary>
    public bool HasAnimator(AnimatorRole role) => StatefulComponent.HasAnimator(role);
    public bool HasButton(ButtonRole role) => StatefulComponent.HasButton(role);
    public bool HasContainer(ContainerRole role) => StatefulComponent.HasContainer(role);
    public bool HasDropdown(DropdownRole role) => StatefulComponent.HasDropdown(role);
    public bool HasImage(ImageRole role) => StatefulComponent.HasImage(role);
    public bool HasInnerComponent(InnerComponentRole role) => StatefulComponent.HasInnerComponent(role);
    public bool HasObject(ObjectRole role) => StatefulComponent.HasObject(role);
    public bool HasSlider(SliderRole role) => StatefulComponent.HasSlider(role);
    public bool HasTextInput(TextInputRole role) => StatefulComponent.HasTextInput(role);
    public bool HasText(TextRole role) => StatefulComponent.HasText(role);
    public bool HasToggle(ToggleRole role) => StatefulComponent.HasToggle(role);
    public bool HasVideoPlayer(VideoPlayerRole role) => StatefulComponent.HasVideoPlayer(role);
    public bool HasState(StateRole role) => StatefulComponent.HasState(role);

    /// <summary>
    /// Calls the int method directly to keep its result, the seconds until the non-looping clips
    /// end. A missing state is logged and gives 0.
    /// </summary>
    public float SetState(StateRole role) => StatefulComponent.SetState((int)role);
    /// <summary>
    /// Writes to every label with the role and does nothing if there is none, unlike GetText, which
    /// logs the miss.
    /// </summary>
    public void SetText(TextRole role, object? text) => StatefulComponent.SetText(role, text);
    public void SetTextValues(TextRole role, params object?[] values) => StatefulComponent.SetTextValues(role, values);
    public void SetImage(ImageRole role, string spritePath) => StatefulComponent.SetImage(role, spritePath);
    public void SetImage(ImageRole role, Sprite? sprite) => StatefulComponent.SetImage(role, sprite);
}
