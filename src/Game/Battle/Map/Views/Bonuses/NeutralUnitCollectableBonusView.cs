/*
 * Shows the bonus's value as a bare number, or nothing if the view has no label.
 */
using Skirmish.Battle.Map.Bonuses;

namespace Skirmish.Battle.Map.Views.Bonuses;

public sealed class NeutralUnitCollectableBonusView : CollectableBonusView
{
    public Label? powerText;

    public void UpdateView(NeutralUnitBonusSettings settings) => powerText?.Text = $"{settings.NeutralUnitValue}";
}
