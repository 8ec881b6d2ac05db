namespace Skirmish.Publisher.Tools;

public static class PlaceholderExtensions
{
    /// <summary>Replaces {1} by the first value, and so on. The placeholder of a null value stays.</summary>
    public static string FillPlaceholders(this string text, params ReadOnlySpan<string?> values)
    {
        for (var i = 0; i < values.Length; i++)
            if (values[i] != null) text = text.Replace($"{{{i + 1}}}", values[i]);
        return text;
    }
}
