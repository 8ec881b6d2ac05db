using Skirmish.Battle.Map;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Power;

/// <summary>Power that allies and bonuses can raise. Emits each gain.</summary>
public interface IRaisedPower : IObservable<RaisePowerData>
{
    Transform Transform { get; }
    Owner Owner { get; }

    void Raise(int value);
}
