namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>Marks the canvas of the root scene on which the navigation creates its screens.</summary>
public sealed class UiNavigationParameters : Component
{
    public CanvasRoot Canvas => GetComponent<CanvasRoot>()!;
}
