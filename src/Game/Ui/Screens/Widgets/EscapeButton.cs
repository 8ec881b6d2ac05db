namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Marks the button that Escape presses, as long as nothing covers it.</summary>
public sealed class EscapeButton : Component
{
    /// <summary>Presses the frontmost marked button under <paramref name="root"/>, if the pointer could reach it.</summary>
    public static void Press(SceneObject root) => root.FindAllInChildren<EscapeButton>()
        .Where(marker => marker.IsEnabled)
        .Select(marker => marker.GetComponent<Button>()!).LastOrDefault(button => button.IsUncovered)?.Click();
}
