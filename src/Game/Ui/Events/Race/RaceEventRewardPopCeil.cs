/*
 * Shows one reward as a picture with its amount, so that an amount of 5 reads x5.
 */
namespace Skirmish.Ui.Events.Race;

public sealed class RaceEventRewardPopCeil : Control
{
    private const string REWARD_AMOUNT_FORMAT = "x{0}";

    public Image image = null!;
    public Label amountText = null!;

    public void Setup(Sprite? sprite, int amount) =>
        (image.Sprite, amountText.Text) = (sprite, string.Format(REWARD_AMOUNT_FORMAT, amount));
}
