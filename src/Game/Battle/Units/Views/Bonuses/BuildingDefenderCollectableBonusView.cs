/*
 * Reactivates the inherited container object when OnReset is called.
 */
namespace Skirmish.Battle.Units.Views.Bonuses;

public sealed class BuildingDefenderCollectableBonusView : CollectableBonusView
{
    public void OnReset() => container.SetActive(true);
}
