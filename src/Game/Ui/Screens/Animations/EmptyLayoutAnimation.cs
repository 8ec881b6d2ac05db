/*
 * Switches the screen object on or off at once, without a transition.
 */
namespace Skirmish.Ui.Screens.Animations;

public sealed class EmptyLayoutAnimation : BaseLayoutAnimation
{
    protected override Task ShowInternal() => SetActive(true);

    protected override Task HideInternal() => SetActive(false);
}
