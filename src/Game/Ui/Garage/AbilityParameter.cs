/*
 * Fills one ability row from its view data and, if asked, gives it a short punch to draw the eye
 * after an upgrade.
 */
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Garage;

/// <summary>One ability on the card screen.</summary>
public sealed class AbilityParameter : Control
{
    public Image image = null!, frameImage = null!;
    public Label headerText = null!, descriptionText = null!;

    public void Render(UnitViewAbilityData data, bool hasAnimation)
    {
        (headerText.Text, descriptionText.Text, image.Sprite, frameImage.Color) = data;
        if (hasAnimation) Transform.PunchScale(0.04f, 0.4, vibrato: 3);
    }
}
