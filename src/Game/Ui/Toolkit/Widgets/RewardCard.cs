/*
 * A card that adds an amount label and follows a RewardState.
 */
namespace Skirmish.Ui.Toolkit.Widgets;

public sealed class RewardCard : Card<RewardState>
{
    public required Label Amount { get; init; }
}
