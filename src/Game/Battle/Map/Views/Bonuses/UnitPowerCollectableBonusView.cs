/*
 * Labels a bonus with its operation and value, such as x3 or +5.
 */
using Skirmish.Battle.Map.Bonuses;

namespace Skirmish.Battle.Map.Views.Bonuses;

public sealed class UnitPowerCollectableBonusView : CollectableBonusView
{
    public Label? powerText;

    /// <summary>
    /// Without a label the switch is not evaluated, so an unsupported operation throws only if
    /// there is one.
    /// </summary>
    public void UpdatePowerText(Operations operation, int value) => powerText?.Text = operation switch
    {
        Operations.Multiplication => $"x{value}",
        Operations.Plus => $"+{value}",
        _ => throw new ArgumentOutOfRangeException(nameof(operation), operation, null),
    };
}
