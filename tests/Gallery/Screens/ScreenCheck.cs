using System.Text.RegularExpressions;
using Skirmish.Framework;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Gallery.Screens;

/// <summary>Finds the faults that any screen can have. Each problem names the screen and the control.</summary>
internal static partial class ScreenCheck
{
    // Pulsing controls shrink to 90% for a moment.
    private const float AnimatedScale = 0.88f;
    private const float TolerancePixels = 1;

    /// <summary>A missing role or link throws or logs an error, so it is reported like any other error.</summary>
    public static List<string> Run(ScreenEntry entry, PreparedGame game)
    {
        try { entry.Show(game); }
        catch (Exception error) { game.Errors.Add(error.Message); }

        var controls = game.Host.Canvases.Roots.Where(canvas => canvas.Layer is not < CanvasLayers.Screens)
            .SelectMany(canvas => canvas.Object.FindAllInChildren<Control>()).Distinct().ToList();
        var texts = EnglishTexts(game.Host.Assets);
        IEnumerable<string> problems =
        [
            .. game.Errors.Select(error => $"error: {error}"),
            .. controls.OfType<Label>().SelectMany(label => CheckLabel(label, texts)),
            .. controls.OfType<InteractiveControl>().SelectMany(CheckButton),
        ];
        return [.. problems.Select(problem => $"{entry.Name}: {problem}")];
    }

    private static IEnumerable<string> CheckLabel(Label label, HashSet<string> texts)
    {
        var name = $"label \"{label.Text}\" ({label.Object.Path})";
        if (string.IsNullOrWhiteSpace(label.Text) && !MayBeEmpty(label)) yield return $"{name} is empty";
        if (label.IsRichText && !texts.Contains(label.Text) && TextKey().IsMatch(label.Text))
            yield return $"{name} shows a key that has no text";
        if (Placeholder().IsMatch(label.Text)) yield return $"{name} has an unfilled placeholder";
        // Plain text is what players type, which may have any length.
        if (label.IsRichText && label.IsTruncated) yield return $"{name} is cut off";

        var pixelsPerUnit = Vector2.Distance(label.Transform.ToScreen(Vector2.Zero), label.Transform.ToScreen(Vector2.UnitY));
        var size = label.DrawnFontSize * Math.Min(pixelsPerUnit / Host.Current.Canvases.PixelsPerUnit / AnimatedScale, 1);
        if (size is > 0 and < Theme.MinFontSize - 0.1f) yield return $"{name} is too small: {size:0.#}";
    }

    private static bool MayBeEmpty(Label label) =>
        label.Object.FindInParents<TextField>()?.Label == label || label.Object.FindInParents<ProgressBar>()?.Label == label;

    private static IEnumerable<string> CheckButton(InteractiveControl button)
    {
        var canvases = Host.Current.Canvases;
        var rect = button.Transform;
        var (corner, opposite) = (rect.ToScreen(rect.Rect.Min), rect.ToScreen(rect.Rect.Min + rect.Size));
        var centre = (corner + opposite) / 2;
        var name = $"button \"{button.Object.FindInChildren<Label>()?.Text}\" ({button.Object.Path})";

        // A backdrop is meant to lie under its dialog, and a list item may be scrolled out of view.
        if (rect.Size.X >= CanvasList.PageSize.X && rect.Size.Y >= CanvasList.PageSize.Y) yield break;
        var list = button.Object.FindInParents<ScrollView>();
        if (list != null && !list.Transform.ContainsScreenPoint(centre)) yield break;

        var window = new Rect(Vector2.Zero, canvases.WindowSize).Inflated(new Vector2(TolerancePixels));
        if (list == null && !(window.Contains(corner) && window.Contains(opposite)))
            yield return $"{name} lies outside the page";
        else if (canvases.HitTestAt(centre) is { } hit && hit != button.Object && !hit.IsDescendantOf(button.Object)
            && !button.Object.IsDescendantOf(hit) && ScreenOf(hit) == ScreenOf(button.Object))
            yield return $"{name} lies under {hit.Path}";
    }

    private static SceneObject ScreenOf(SceneObject part) =>
        part.Parent is { } parent && parent.GetComponent<CanvasRoot>() == null ? ScreenOf(parent) : part;

    private static HashSet<string> EnglishTexts(AssetCatalog assets) =>
        [.. assets.KeysWithLabel("texts/en").SelectMany(file => assets.Get<Dictionary<string, string>>(file).Values)];

    // A snake_case word anywhere, or a single lower-case word as the whole text.
    [GeneratedRegex(@"(?<![=\w])[a-z][a-z0-9]*(_[A-Za-z0-9]+)+|^[a-z]{3,}(\.[a-z]+)*$")]
    private static partial Regex TextKey();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Placeholder();
}
