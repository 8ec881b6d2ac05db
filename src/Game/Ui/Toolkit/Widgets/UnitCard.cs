/*
 * A card whose look follows a UnitCardState, with a button, texts and token progress supplied at
 * creation.
 */
namespace Skirmish.Ui.Toolkit.Widgets;

public sealed class UnitCard : Card<UnitCardState>
{
    public required Button Button { get; init; }

    public required Label Title { get; init; }

    public required Label Level { get; init; }

    /// <summary>Tokens collected towards the next level.</summary>
    public required ProgressBar Tokens { get; init; }
}
