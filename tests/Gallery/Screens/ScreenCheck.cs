using Skirmish.Framework;
using Skirmish.Playtest;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Gallery.Screens;

/// <summary>Runs the checks that apply to every screen. Each error names the screen and the control.</summary>
internal static class ScreenCheck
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
        IEnumerable<string> problems =
        [
            .. game.Errors.Select(error => $"error: {error}"),
            .. controls.OfType<Label>().SelectMany(CheckLabel),
            .. controls.OfType<InteractiveControl>().SelectMany(CheckButton),
        ];
        return [.. problems.Select(problem => $"{entry.Name}: {problem}")];
    }

    private static IEnumerable<string> CheckLabel(Label label)
    {
        var name = TextCheck.Describe(label);
        if (string.IsNullOrWhiteSpace(label.Text) && !MayBeEmpty(label)) yield return $"{name} is empty";
        foreach (var problem in TextCheck.Run(label)) yield return problem;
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

        // A backdrop lies under its dialog, a disabled slider only shows a value, and a list item may be scrolled out of view.
        if (FillsPage(button) || button is Slider { IsInteractable: false }) yield break;
        var list = button.Object.FindInParents<ScrollView>();
        if (list != null && !list.Transform.ContainsScreenPoint(centre)) yield break;

        var window = new Rect(Vector2.Zero, canvases.WindowSize).Inflated(new Vector2(TolerancePixels));
        if (list == null && !(window.Contains(corner) && window.Contains(opposite)))
            yield return $"{name} lies outside the page";
        else if (canvases.HitTestAt(centre) is { } hit && hit != button.Object && !hit.IsDescendantOf(button.Object)
            && !button.Object.IsDescendantOf(hit) && LayerOf(hit) == LayerOf(button.Object))
            yield return $"{name} lies under {hit.Path}";
    }

    private static bool FillsPage(Control control)
    {
        var page = control.Object.FindInParents<CanvasRoot>()!.ReferenceSize - new Vector2(TolerancePixels);
        return control.Size.X >= page.X && control.Size.Y >= page.Y;
    }

    /// <summary>The screen of a part, or the popup inside that screen: a nested view that fills the page.</summary>
    private static SceneObject LayerOf(SceneObject part) =>
        part.Parent is not { } parent || parent.GetComponent<CanvasRoot>() != null
        || part.GetComponent<StatefulComponent>() is { } view && FillsPage(view)
            ? part
            : LayerOf(parent);
}
