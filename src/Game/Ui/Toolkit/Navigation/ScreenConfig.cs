using Skirmish.Framework.Serialization;

namespace Skirmish.Ui.Toolkit.Navigation;

public interface IScreenConfig
{
    string Id { get; }

    /// <summary>If true, the template is loaded on demand instead of at start.</summary>
    bool LazyLoad { get; }

    /// <summary>The ids of the screens that are created inside this one.</summary>
    string[] Children { get; }

    /// <summary>The class of the view.</summary>
    SerializedType SerializedType { get; }

    ScreenReference Reference { get; }

    /// <summary>Replaces the values that are given.</summary>
    void Override(string? id = null, ScreenReference? screenReference = null, bool? lazyLoad = null, string[]? children = null);
}

public sealed class ScreenConfig(string id, ScreenReference reference, SerializedType serializedType) : IScreenConfig
{
    public string Id { get; private set; } = id;
    public ScreenReference Reference { get; private set; } = reference;
    public bool LazyLoad { get; private set; }
    public string[] Children { get; private set; } = [];
    public SerializedType SerializedType { get; private set; } = serializedType;

    /// <summary>The id is the name of the view class.</summary>
    public static ScreenConfig Of<TView>(string templateKey, bool lazyLoad = false, params string[] children)
        where TView : Component, IScreen =>
        new(typeof(TView).Name, new ScreenReference(templateKey), new SerializedType(typeof(TView)))
        {
            LazyLoad = lazyLoad,
            Children = children,
        };

    public void Override(
        string? id = null, ScreenReference? screenReference = null, bool? lazyLoad = null, string[]? children = null)
    {
        if (!string.IsNullOrEmpty(id)) Id = id;
        Reference = screenReference ?? Reference;
        LazyLoad = lazyLoad ?? LazyLoad;
        Children = children ?? Children;
    }

    public void SetSerializeType(SerializedType type) => SerializedType = type;
}

public sealed class ScreenReference(string guid) : ComponentReference<IScreen>(guid);
