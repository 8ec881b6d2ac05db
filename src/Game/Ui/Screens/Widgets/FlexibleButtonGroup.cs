/*
 * Keeps one tab selected at a time through SelectButton, which deselects the previous tab and
 * remembers the new one in activeButton. Tabs come from the buttons list or AddButton, and only
 * listed tabs can be selected.
 */
namespace Skirmish.Ui.Screens.Widgets;

/// <summary>A row of tabs in which the selected one is wider.</summary>
public sealed class FlexibleButtonGroup : Component
{
    public float scaleDuration;
    public Control buttonParent = null!;
    public List<FlexibleButton> buttons = [];

    private FlexibleButton? activeButton;

    public IReadOnlyList<FlexibleButton> FlexibleButtons => buttons;

    public void SelectButton(int index, bool isForce)
    {
        // An index outside the list is ignored.
        if (buttons.ElementAtOrDefault(index) is { } button) SelectButton(button, isForce);
    }

    /// <param name="isForce">Skips the animation.</param>
    public void SelectButton(FlexibleButton button, bool isForce)
    {
        // Before the first selection, tabs that were listed without AddButton get a defined state
        // and width here.
        if (activeButton == null) buttons.ForEach(tab => tab.SetSelected(false, seconds: 0));
        if (button == activeButton || !buttons.Contains(button)) return;
        var seconds = isForce ? 0 : scaleDuration;
        // The previous tab may have been destroyed in the meantime.
        if (activeButton.IsAlive()) activeButton.SetSelected(false, seconds);
        (activeButton = button).SetSelected(true, seconds);
    }

    public void AddButton(FlexibleButton button)
    {
        if (buttons.Contains(button)) return;
        // A tab that is already under the parent is not moved or rescaled.
        if (button.Object.Parent != buttonParent.Object) buttonParent.Has(button.Scaled(1));
        buttons.Add(button);
        button.SetSelected(false, seconds: 0);
    }

    public void RemoveButton(FlexibleButton button)
    {
        if (buttons.Remove(button)) button.SetSelected(false, seconds: 0);
    }

    public void ChangeButtonsInteractable(bool enabled) => buttons.ForEach(tab => tab.Button.IsInteractable = enabled);
}
