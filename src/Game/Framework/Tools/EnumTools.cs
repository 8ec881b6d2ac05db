/*
 * Copies an enum's values into a new list, ordered by unsigned magnitude, so negative values come
 * last.
 */
namespace Skirmish.Framework.Tools;

public static class EnumTools
{
    public static List<T> ToList<T>() where T : struct, Enum => [.. Enum.GetValues<T>()];
}
