/*
 * Narrows the battle events for its subclasses: Run looks up the target's unit and calls Show only
 * if the event has the type given to the constructor.
 */
using Skirmish.AutoBattle.Simulation;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>Shows or plays the events of one type.</summary>
public abstract class BattleViewSystem(UnitsContainer units, BattleEventType type)
{
    protected UnitsContainer Units => units;

    public void Run(in BattleEvent change)
    {
        if (change.Type == type) Show(change, units.Units[change.Target]);
    }

    protected abstract void Show(in BattleEvent change, UnitBehaviour target);
}
