using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Skirmish.Ui.Toolkit.Stateful.States;

namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>
/// A view whose controls and visual states are reached by role; see docs/screens.md. Screens use the typed
/// <see cref="StatefulComponentExtensions"/>. Where several controls share a role, single lookups return the first in the tree.
/// </summary>
public sealed partial class StatefulComponent : Control
{
    /// <summary>The word for each kind in error messages. A miss is not logged without a word.</summary>
    private static readonly Dictionary<Type, string?> kindWords = new()
    {
        [typeof(AnimatorReference)] = "animator",
        [typeof(ButtonReference)] = "button",
        [typeof(ContainerReference)] = "container",
        [typeof(DropdownReference)] = null,
        [typeof(ImageReference)] = "image",
        [typeof(InnerComponentReference)] = "inner reference view",
        [typeof(ObjectReference)] = "object",
        [typeof(SliderReference)] = "slider",
        [typeof(StateReference)] = "state",
        [typeof(TextInputReference)] = null,
        [typeof(TextReference)] = "text",
        [typeof(ToggleReference)] = "toggle",
        [typeof(VideoPlayerReference)] = "video player",
    };

    private readonly Dictionary<Type, object> lists = [];

    /// <summary>Raised by the events of clips that a state or an animator plays on this object.</summary>
    public event Action<string>? AnimationEvent;

    public RectTransform RectTransform => Transform;

    public List<ButtonReference> Buttons => GetList<ButtonReference>();
    public List<TextReference> Texts => GetList<TextReference>();
    public List<AnimatorReference> Animators => GetList<AnimatorReference>();
    public List<ContainerReference> Containers => GetList<ContainerReference>();
    public List<SliderReference> Sliders => GetList<SliderReference>();
    public List<ToggleReference> Toggles => GetList<ToggleReference>();
    public List<InnerComponentReference> InnerComponents => GetList<InnerComponentReference>();
    public List<ImageReference> Images => GetList<ImageReference>();
    public List<VideoPlayerReference> VideoPlayers => GetList<VideoPlayerReference>();
    public List<DropdownReference> Dropdowns => GetList<DropdownReference>();
    public List<TextInputReference> TextsInputs => GetList<TextInputReference>();
    public List<ObjectReference> Objects => GetList<ObjectReference>();

    // Collected on first use, because injection methods and prototypes use a view before it is created.
    private List<RoleReference> References => field ??=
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
    public IEnumerable<T> GetItems<T>(int roleValue) where T : RoleReference
    {
        var count = 0;
        foreach (var item in GetList<T>())
        {
            if (item.Role != roleValue) continue;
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
        foreach (var label in Texts)
            if (label.Role == role) label.SetText(text);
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
        if (typeof(T) == typeof(StateReference) || !kindWords.ContainsKey(typeof(T)))
            throw new NotSupportedException($"Type {typeof(T).FullName} is not supported");
        foreach (var item in GetList<T>())
            if (((IRole)item).CurrentRole == role) return item;
        return null;
    }

    private List<T> GetList<T>()
    {
        if (lists.TryGetValue(typeof(T), out var list)) return (List<T>)list;
        if (!kindWords.ContainsKey(typeof(T))) throw new KeyNotFoundException($"A view has no list of {typeof(T).Name}.");
        var found = typeof(T) == typeof(StateReference) ? (List<T>)(object)States : [.. References.OfType<T>()];
        lists.Add(typeof(T), found);
        return found;
    }

    private void LogMissing<T>(int role) where T : class
    {
        if (kindWords[typeof(T)] is not { } word) return;
        var kind = typeof(T).GetProperty(nameof(RoleReference.Role))!.GetCustomAttribute<RoleAttribute>()!.Type;
        LogError($"View {Object.Name} does not contain {word} with role", kind, role);
    }

    private void LogError(string problem, Type marker, int role) =>
        Host.Current.Log.Error($"{problem} {RoleUtils.GetName(marker, role)}, scene path: {Object.GetScenePath()}");
}
