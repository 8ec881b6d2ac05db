/*
 * Ability events of the current battle are collected in a list with an end time, and each drawing
 * first drops the expired ones. A new battle starts with an empty list.
 */
using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;

namespace Skirmish.Debug.Overlay;

/// <summary>Draws a line from the user of an ability to each target.</summary>
public sealed class DebugApplyAbilityView : AutoBattleLines
{
    /// <summary>
    /// Measured in game time, so the lines last shorter in real time when the game is sped up.
    /// </summary>
    private const float Seconds = 0.5f;

    private readonly List<(UnitWrapper Source, UnitWrapper Target, double End)> abilities = [];
    private readonly SerialDisposable subscription = new();

    protected override void Follow(EcsManager started)
    {
        abilities.Clear();
        // Assigning a new subscription disposes the previous one, which ends the events of the old
        // battle.
        subscription.Disposable = started.Events.Subscribe(Add);
    }

    protected override IEnumerable<(Vector3 From, Vector3 To, Color Color)> GetLines(EcsManager current)
    {
        abilities.RemoveAll(ability => GameTime.Now > ability.End);
        // Positions are read at drawing time, so a line follows moving units.
        return abilities.Select(ability => (ability.Source.Pose.Position, ability.Target.Pose.Position, Color.White));
    }

    protected override void OnDestroyed() => subscription.Dispose();

    private void Add(BattleEvent data)
    {
        if (data is { Type: BattleEventType.AbilityView, Source: { } source })
            abilities.Add((source, data.Target, GameTime.Now + Seconds));
    }
}
