/*
 * Lets a collected bonus be shown again without disabling and enabling the component.
 */
namespace Skirmish.Battle.Map.Views.Bonuses;

public sealed class BuildingDefenderCollectableBonusView : CollectableBonusView
{
    public void OnReset() => container.SetActive(true);
}
