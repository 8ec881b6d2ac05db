using Skirmish.Framework.Serialization;
using Skirmish.Framework.Values;

namespace Skirmish.Ui.Toolkit.Stateful;

public static class StatefulUiUtils
{
    private static readonly char[] Separators = [.. "_ ()[]{}<>,.;:/\\'\"`~!@#$%^&*-+=?|\t\n\r\f\v\0\a\b"];

    // Each sets the distance of one edge from the anchors, measured inwards.
    public static void SetTop(this RectTransform rect, float top) => rect.OffsetMax = rect.OffsetMax with { Y = -top };
    public static void SetBottom(this RectTransform rect, float bottom) => rect.OffsetMin = rect.OffsetMin with { Y = bottom };
    public static void SetLeft(this RectTransform rect, float left) => rect.OffsetMin = rect.OffsetMin with { X = left };
    public static void SetRight(this RectTransform rect, float right) => rect.OffsetMax = rect.OffsetMax with { X = -right };

    /// <summary>Immediately rebuilds every layout group on the object and its active descendants.</summary>
    public static void ForceRebuildLayout(this SceneObject root)
    {
        foreach (var group in root.FindAllInChildren<LayoutGroup>()) group.Transform.RebuildLayoutNow();
    }

    public static string GetScenePath(this SceneObject sceneObject) => $"/{sceneObject.Path}";

    /// <summary>Adds the component if the object has none.</summary>
    public static T GetComponentAlways<T>(this SceneObject sceneObject) where T : Component =>
        sceneObject.GetComponent<T>() ?? sceneObject.AddComponent(Activator.CreateInstance<T>());

    /// <summary>Creates the first implementation in the game's code that is not excluded.</summary>
    public static T? FindImplementation<T>(params Type[] excluded) where T : class =>
        typeof(T).GetAllTypes().FirstOrDefault(type => type != typeof(T) && !excluded.Contains(type)) is { } found
            ? (T?)Activator.CreateInstance(found)
            : null;

    public static bool HasIndex<T>(this IEnumerable<T>? items, int index) => items != null && index >= 0 && index < items.Count();

    /// <summary>Joins the words between punctuation and white space, capitalizing the first letter of each.</summary>
    public static string CamelCase(string? text) => string.Concat((text ?? "")
        .Split(Separators, StringSplitOptions.RemoveEmptyEntries).Select(word => char.ToUpperInvariant(word[0]) + word[1..]));

    /// <summary>Returns -1 if the item is missing.</summary>
    public static int IndexOf<T>(this IReadOnlyList<T> items, T item)
    {
        for (var i = 0; i < items.Count; i++)
            if (EqualityComparer<T>.Default.Equals(items[i], item)) return i;
        return -1;
    }

    public static string Join<T>(this IEnumerable<T> items, string delimiter) => string.Join(delimiter, items);

    public static Vector2 ChangeY(this Vector2 vector, float y) => vector with { Y = y };
    public static Vector3 ChangeZ(this Vector3 vector, float z) => vector with { Z = z };
}
