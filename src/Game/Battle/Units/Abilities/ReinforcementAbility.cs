/*
 * Counts game time in Update, and at the end of each cooldown heals the squad and then notifies
 * the subscribers. The timer starts at zero, so the first members arrive only after a full
 * cooldown.
 */
using System.Reactive.Subjects;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>Adds members to the squad once per cooldown, and emits each time.</summary>
public sealed class ReinforcementAbility(Reinforcement reinforcement, ISquad squad)
    : PermanentEffect, IAbility, IUpdateableUnitEffect, IObservable<System.Reactive.Unit>, IDisposable
{
    private readonly Subject<System.Reactive.Unit> reinforcementReloaded = new();
    private double timeFromLastReinforce;

    public void Update()
    {
        if (GameTime.Delta == 0) return;
        timeFromLastReinforce += GameTime.Delta;
        if (timeFromLastReinforce < reinforcement.ReinforcementCooldown) return;
        timeFromLastReinforce = 0;
        squad.Heal(reinforcement.ReinforcementAmount);
        reinforcementReloaded.OnNext(default);
    }

    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) => reinforcementReloaded.Subscribe(observer);

    /// <summary>
    /// Only restarts the cooldown. The subject stays open, so subscribers remain and the ability
    /// can go on.
    /// </summary>
    public void Dispose() => timeFromLastReinforce = 0;
}
