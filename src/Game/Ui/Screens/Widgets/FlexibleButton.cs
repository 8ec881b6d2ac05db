/*
 * Switches a tab between its selected and unselected state and width, at once or with a tween.
 */
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>A tab of a <see cref="FlexibleButtonGroup"/>. Its view has the states Active and Disabled.</summary>
public sealed class FlexibleButton : SimpleButton
{
    public StatefulComponent StatefulComponent = null!;
    public LayoutOverride LayoutElement = null!;
    public float ActiveButtonFlexValue = 1.3f, InactiveButtonFlexValue = 1;

    private Tween? resize;

    internal void SetSelected(bool isSelected, float seconds)
    {
        StatefulComponent.SetState(isSelected ? StateRole.Active : StateRole.Disabled);
        // By default selecting goes from 1 to 1.3 and deselecting from 1.3 to 1, starting at that
        // fixed value and not at the current width.
        var (from, to) = (ActiveButtonFlexValue, InactiveButtonFlexValue);
        if (isSelected) (from, to) = (to, from);
        // Otherwise an unfinished tween would keep writing the width against the new one.
        resize?.Kill();
        if (seconds > 0) resize = Tween.To(from, to, seconds, width => LayoutElement.FlexibleWidth = width).WithTarget(this);
        else LayoutElement.FlexibleWidth = to;
    }
}
