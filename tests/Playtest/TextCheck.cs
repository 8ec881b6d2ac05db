using System.Text.RegularExpressions;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Framework;

namespace Skirmish.Playtest;

/// <summary>Finds labels that show a localization key or a format placeholder instead of a text.</summary>
public static partial class TextCheck
{
    private static readonly HostLocal<HashSet<string>> englishTexts = new(() =>
    [
        .. Host.Current.Assets.KeysWithLabel("texts/en")
            .SelectMany(file => Host.Current.Assets.Get<Dictionary<string, string>>(file).Values),
    ]);

    public static string Describe(Label label) => $"label \"{label.Text}\" ({label.Object.Path})";

    public static IEnumerable<string> Run(Label label) =>
        Run(label.Text, Describe(label), mayShowKeys: !label.IsRichText || IsDeveloperTool(label));

    /// <param name="name">Starts the messages.</param>
    public static IEnumerable<string> Run(string text, string name, bool mayShowKeys = false)
    {
        if (!mayShowKeys && TextKey().IsMatch(text) && !englishTexts.Value.Contains(text))
            yield return $"{name} shows a key that has no text";
        if (Placeholder().IsMatch(text)) yield return $"{name} has an unfilled placeholder";
    }

    // Developers read ids.
    private static bool IsDeveloperTool(Label label) =>
        label.Object.FindInParents<CanvasRoot>()?.Layer is CanvasLayers.DebugInfo or CanvasLayers.Debug;

    // A snake_case word anywhere, or a single lower-case word as the whole text.
    [GeneratedRegex(@"(?<![=\w])[a-z][a-z0-9]*(_[A-Za-z0-9]+)+|^[a-z]{3,}(\.[a-z]+)*$")]
    private static partial Regex TextKey();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Placeholder();
}
