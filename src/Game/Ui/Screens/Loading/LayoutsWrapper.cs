namespace Skirmish.Ui.Screens.Loading;

/// <summary>A template of a screen. <paramref name="Path"/> is its asset key.</summary>
public sealed record ReferenceVersion(int Version, string Path);

/// <summary>The template versions of the screen class with the full name <paramref name="Type"/>.</summary>
public sealed record LayoutReferenceWrapper(string Type, IReadOnlyList<ReferenceVersion> References);

/// <summary>The catalog of screen templates.</summary>
public sealed record LayoutsWrapper(IReadOnlyList<LayoutReferenceWrapper> ReferenceWrappers)
{
    /// <summary>Collects every template whose root is a screen. The versions of one class are ordered by key.</summary>
    public static LayoutsWrapper FromTemplates(IEnumerable<Template> templates) => new([
        .. templates.Where(template => template.RootType.IsSubclassOf(typeof(BaseLayout)))
            .GroupBy(template => template.RootType.FullName!, template => template.Key)
            .Select(keys => new LayoutReferenceWrapper(keys.Key, [.. keys.Select((key, i) => new ReferenceVersion(i, key))])),
    ]);

    public ReferenceVersion GetByPath(string path) =>
        ReferenceWrappers.SelectMany(wrapper => wrapper.References).FirstOrDefault(version => version.Path == path)
        ?? throw new AssetException($"Can't find any reference with path: {path}");
}
