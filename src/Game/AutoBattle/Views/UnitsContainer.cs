using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Views;

/// <summary>Creates the units of a battle with their vehicles. They and all other views of the battle are below one object.</summary>
public sealed class UnitsContainer : Component
{
    /// <summary>Creates a unit that stands at a position.</summary>
    public Func<UpgradedUnitData, int, Vector3, UnitBehaviour> createUnit = null!;

    /// <summary>Creates only the vehicle of a unit.</summary>
    public Func<UpgradedUnitData, int, VehicleView> createView = null!;

    private SceneObject? container;

    public UnitBehaviour Load(UpgradedUnitData unit, int group, Vector3 position) =>
        AddToContainer(createUnit(unit, group, position));

    /// <summary>Creates the vehicle of a unit that is not in the battle. The caller destroys it.</summary>
    public VehicleView Load(UpgradedUnitData unit, int group) => AddToContainer(createView(unit, group));

    /// <summary>Removes all views of the battle.</summary>
    public void UnloadUnits()
    {
        container?.Destroy();
        container = null;
    }

    private T AddToContainer<T>(T added) where T : Component
    {
        if (container == null)
        {
            container = new SceneObject("Battle");
            container.SetParent(Object);
        }
        added.Object.SetParent(container);
        return added;
    }
}
