using System.Diagnostics.CodeAnalysis;
using Skirmish.Ui.Toolkit.Stateful.States;

namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>
/// A view whose controls and visual states are reached by role; see docs/screens.md. Screens use the typed
/// <see cref="StatefulComponentExtensions"/>. Where several controls share a role, single lookups return the first in the tree.
/// </summary>
public sealed partial class StatefulComponent : Control
{
    /// <summary>Raised by the events of clips that a state or an animator plays on this object.</summary>
    public event Action<string>? AnimationEvent;

    public RectTransform RectTransform => Transform;

    public IEnumerable<ButtonReference> Buttons => References.OfType<ButtonReference>();
    public IEnumerable<TextReference> Texts => References.OfType<TextReference>();
    public IEnumerable<AnimatorReference> Animators => References.OfType<AnimatorReference>();
    public IEnumerable<ContainerReference> Containers => References.OfType<ContainerReference>();
    public IEnumerable<SliderReference> Sliders => References.OfType<SliderReference>();
    public IEnumerable<ToggleReference> Toggles => References.OfType<ToggleReference>();
    public IEnumerable<InnerComponentReference> InnerComponents => References.OfType<InnerComponentReference>();
    public IEnumerable<ImageReference> Images => References.OfType<ImageReference>();
    public IEnumerable<VideoPlayerReference> VideoPlayers => References.OfType<VideoPlayerReference>();
    public IEnumerable<DropdownReference> Dropdowns => References.OfType<DropdownReference>();
    public IEnumerable<TextInputReference> TextsInputs => References.OfType<TextInputReference>();
    public IEnumerable<ObjectReference> Objects => References.OfType<ObjectReference>();

    // Collected on first use, because injection methods and prototypes use a view before it is created.
    private List<BaseReference> References => field ??=
    [
        .. Object.FindAllInChildren<RoleTag>(includeInactive: true).Where(tag => tag.Owner == this).Select(tag => tag.Reference),
    ];

    /// <summary>Logs an error and returns null if the role is missing.</summary>
    /// <typeparam name="T">A reference type, <see cref="ContainerView"/> or <see cref="StatefulComponent"/>.</typeparam>
    public T? GetItem<T>(int roleValue) where T : class
    {
        if (typeof(T) == typeof(ContainerView)) return GetItem<ContainerReference>(roleValue)?.Container as T;
        if (typeof(T) == typeof(StatefulComponent)) return GetItem<InnerComponentReference>(roleValue)?.InnerComponent as T;
        var found = Find<T>(roleValue);
        if (found == null) LogMissing<T>(roleValue);
        return found;
    }

    /// <summary>Logs an error if an enumeration ends without a match.</summary>
    public IEnumerable<T> GetItems<T>(int roleValue) where T : BaseReference
    {
        var count = 0;
        IEnumerable<BaseReference> source = typeof(T) == StatefulUiManager.StateReferenceType ? States : References;
        foreach (var item in source.OfType<T>().Where(item => item.Role == roleValue))
        {
            count++;
            yield return item;
        }
        if (count == 0) LogMissing<T>(roleValue);
    }

    public bool HasItem<T>(int roleValue) where T : class => Find<T>(roleValue) != null;

    public bool TryGetContainer(int role, [NotNullWhen(true)] out ContainerView? container) =>
        (container = Find<ContainerReference>(role)?.Container) != null;

    /// <summary>Writes to every label with the role. A missing role is not an error.</summary>
    public void SetRawTextByRole(int role, object? text)
    {
        foreach (var reference in References)
            if (reference is TextReference label && label.Role == role) label.SetText(text);
    }

    /// <summary>Formats the phrase of every label that has the role and a localization key.</summary>
    public void SetRawTextValuesByRole(int role, params object?[] args)
    {
        foreach (var label in Texts.Where(label => label.Role == role && label.Identificator != ""))
            label.SetText(string.Format(LocalizationUtils.GetPhrase(label.Identificator, "---"), args));
    }

    public void SetImageByRawRole(int role, Sprite? sprite)
    {
        foreach (var reference in GetItems<ImageReference>(role)) reference.Image.Sprite = sprite;
    }

    public void SetImageByRawRole(int role, string spritePath)
    {
        if (GetItem<ImageReference>(role) == null) return;
        if (ResourceManagerExt.TryLoadSprite(spritePath, out var sprite)) SetImageByRawRole(role, sprite);
        else LogError($"Can't load a sprite {spritePath} for an image with a role", RoleUtils.ImageRoleType, role);
    }

    /// <summary>Writes the phrase of every localizable label. Nested views are not included.</summary>
    public void Localize()
    {
        foreach (var label in Texts.Where(label => label.IsLocalizable))
            label.SetText(LocalizationUtils.GetPhrase(label.Identificator, label.Identificator));
    }

    /// <summary>Lists keys and texts as quoted, tab-separated lines, including nested views and item templates.</summary>
    public string CopyLocalization()
    {
        var items = Containers.Select(container => container.Template?.Prototype.GetComponent<StatefulComponent>());
        var nested = InnerComponents.Select(inner => inner.InnerComponent).Concat(items);
        return string.Concat(Texts.Where(label => label.IsLocalizable).Select(label => Line(label.Identificator, label.Value))
            .Concat(nested.Select(view => view?.CopyLocalization()))
            .Concat(PhrasesFromStates.Select(phrase => Line(phrase.Identificator, phrase.Value))));

        static string Line(string key, string text) => $"\"{key}\"\t\"{text}\"\n";
    }

    public void OnAnimatorEvent(string eventName) => AnimationEvent?.Invoke(eventName);

    protected override void OnCreated()
    {
        _ = References; // Collects the roles before code can add or move children.
        GetComponent<Animator>()?.Events.Subscribe(OnAnimatorEvent).UntilDestroyed(this);
        StatefulUiManager.Instance.ValidateStatefulComponent?.Invoke(this);
    }

    private T? Find<T>(int role) where T : class
    {
        if (typeof(T) == StatefulUiManager.StateReferenceType || !StatefulUiManager.ReferenceKinds.ContainsKey(typeof(T)))
            throw new NotSupportedException($"Type {typeof(T).FullName} is not supported");
        foreach (var reference in References)
            if (reference.Role == role && reference is T found) return found;
        return null;
    }

    private void LogMissing<T>(int role)
    {
        if (StatefulUiManager.ReferenceKinds[typeof(T)] is ({ } word, var marker))
            LogError($"View {Object.Name} does not contain {word} with role", marker, role);
    }

    private void LogError(string problem, Type marker, int role) =>
        Host.Current.Log.Error($"{problem} {RoleUtils.GetName(marker, role)}, scene path: {Object.GetScenePath()}");
}
