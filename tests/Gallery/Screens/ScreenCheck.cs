using Skirmish.Framework;
using Skirmish.Playtest;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Gallery.Screens;

/// <summary>Runs the checks that apply to every screen. Each error names the screen and the control.</summary>
internal static class ScreenCheck
{
    private const float TolerancePixels = 1;
    private const double SecondsAfterResize = 0.1;

    // Pulsing controls shrink for a moment.
    private const int FramesPerPulse = 90;

    /// <summary>The windows that every screen must fit: a tall one, a small laptop and a very wide one.</summary>
    public static IReadOnlyList<(int Width, int Height)> WindowSizes { get; } = [(1080, 1920), (1366, 768), (2560, 1080)];

    /// <summary>A missing role or link throws or logs an error, so it is reported like any other error.</summary>
    public static List<string> Run(ScreenEntry entry, PreparedGame game)
    {
        try { entry.Show(game); }
        catch (Exception error) { game.Errors.Add(error.Message); }
        return Run(entry.Name, game);
    }

    /// <summary>Checks the open screen again in a window of another size.</summary>
    public static List<string> RunResized(ScreenEntry entry, PreparedGame game, (int Width, int Height) size)
    {
        game.Host.Display.Resize(size.Width, size.Height);
        game.Host.Run(() => Frames.Until(() => game.Host.Canvases.WindowSize == new Vector2(size.Width, size.Height)));
        game.Wait(SecondsAfterResize);
        return Run($"{entry.Name} resized to {size.Width}x{size.Height}", game);
    }

    private static List<string> Run(string name, PreparedGame game)
    {
        var controls = game.Host.Canvases.Roots.Where(canvas => canvas.Layer is not < CanvasLayers.Screens)
            .SelectMany(canvas => canvas.Object.FindAllInChildren<Control>()).Distinct().ToList();
        IEnumerable<string> problems =
        [
            .. game.Errors.Select(error => $"error: {error}"),
            .. controls.OfType<Label>().SelectMany(CheckLabel),
            .. controls.OfType<InteractiveControl>().SelectMany(CheckButton),
            .. CheckTextSizes(game, controls.OfType<Label>()),
            .. game.Host.Scenes.FindAll<Explanation>()
                .SelectMany(explanation => TextCheck.Run(explanation.Text, $"explanation of {explanation.Object.Path}")),
        ];
        return [.. problems.Select(problem => $"{name}: {problem}")];
    }

    private static IEnumerable<string> CheckLabel(Label label)
    {
        var name = TextCheck.Describe(label);
        if (string.IsNullOrWhiteSpace(label.Text) && !MayBeEmpty(label)) yield return $"{name} is empty";
        foreach (var problem in TextCheck.Run(label)) yield return problem;
        // Plain text is what players type, which may have any length.
        if (label.IsRichText && label.IsTruncated) yield return $"{name} is cut off";
    }

    private static IEnumerable<string> CheckTextSizes(PreparedGame game, IEnumerable<Label> labels)
    {
        var minimum = (game.Host.Canvases.IsWide ? Theme.MinWideFontSize : Theme.MinFontSize) - 0.1f;
        var small = labels.Where(IsSmall).ToList();
        for (var i = 0; i < FramesPerPulse && small.Count > 0; i++)
        {
            game.Host.Step();
            small.RemoveAll(label => !label.IsAlive() || !IsSmall(label));
        }
        return small.Select(label => $"{TextCheck.Describe(label)} is too small: {SizeOnPage(label):0.#}");

        bool IsSmall(Label label) => label.Object.IsActive && label.Text != "" && SizeOnPage(label) < minimum;
    }

    /// <summary>The font size in page units, after all scaling.</summary>
    private static float SizeOnPage(Label label)
    {
        var page = label.Object.FindInParents<CanvasRoot>()!.Transform;
        return label.DrawnFontSize * PixelsPerUnit(label.Transform) / PixelsPerUnit(page);

        static float PixelsPerUnit(RectTransform rect) =>
            Vector2.Distance(rect.ToScreen(Vector2.Zero), rect.ToScreen(Vector2.UnitY));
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
