using Skirmish.AutoBattle.Simulation;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Views;

/// <summary>The views of a battle's units. They and all other views of the battle are below one object.</summary>
public sealed class UnitsContainer
{
    private readonly Dictionary<UnitWrapper, UnitBehaviour> units = [];
    private readonly SceneObject container = new("Battle");
    private readonly Func<UnitWrapper, UnitBehaviour> createUnit;

    public UnitsContainer(EcsManager battle, SceneObject parent, Func<UnitWrapper, UnitBehaviour> createUnit)
    {
        (Battle, this.createUnit) = (battle, createUnit);
        container.SetParent(parent);
    }

    public EcsManager Battle { get; }
    public IReadOnlyDictionary<UnitWrapper, UnitBehaviour> Units => units;

    /// <summary>Removes the views of units that have left the field, and creates the missing ones. Returns the new views.</summary>
    public IReadOnlyList<UnitBehaviour> Refresh()
    {
        foreach (var (unit, view) in units)
        {
            if (Battle.Units.Contains(unit)) continue;
            units.Remove(unit);
            view.Object.Destroy();
        }
        if (units.Count == Battle.Units.Count) return [];
        var added = Battle.Units.Where(unit => !units.ContainsKey(unit)).ToArray();
        return Array.ConvertAll(added, unit => units[unit] = Load(unit));
    }

    /// <summary>Creates the view of a unit that is not in the battle. The caller destroys it.</summary>
    public UnitBehaviour Load(UpgradedUnitData unit, int group) =>
        Load(new EcsManager(seed: 0, Host.Current.Log).CreateUnit(unit, group, Vector3.Zero));

    /// <summary>Marks the unit under the pointer; null for none.</summary>
    public void Hover(UnitWrapper? hovered)
    {
        foreach (var (unit, view) in units) view.IsHovered = unit == hovered;
    }

    /// <summary>Returns an instance from <see cref="EffectPool"/> that ends with the battle, or null if too many are active.</summary>
    public T? Rent<T>(T template) where T : Component
    {
        var instance = EffectPool.Rent(template);
        if (instance != null && instance.Object.Parent != container) instance.Object.SetParent(container);
        return instance;
    }

    /// <summary>Shows a text above a unit.</summary>
    public void Popup(NotificationPopupText template, UnitBehaviour unit, string text) =>
        Rent(template)?.Initialize(text, unit.header.Transform);

    /// <summary>Removes all views of the battle.</summary>
    public void UnloadUnits()
    {
        units.Clear();
        container.Destroy();
    }

    private UnitBehaviour Load(UnitWrapper unit)
    {
        var view = createUnit(unit);
        view.Initialize(unit);
        view.Object.SetParent(container);
        return view;
    }
}
