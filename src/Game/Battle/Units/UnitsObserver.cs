/*
 * Subscribes to each factory's kills and to its added and removed units, and sorts the units into
 * one Group per type. Adding, removing and every frame all lead to Group.UpdateSound, which
 * compares the group's movement with its last known state and switches the sound only on a change.
 * Kills pass straight through a subject, while the type count is sent after the group has been
 * updated.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units;

/// <summary>
/// Tracks the units of all factories of a level. Emits their kills, and the number of unit types seen so far whenever a unit
/// appears or leaves. Plays one movement sound per unit type while a unit of that type moves.
/// </summary>
public sealed class UnitsObserver : IObservable<int>, IObservable<KillData>, IDisposable
{
    private readonly OrderedDictionary<UnitType, Group> unitsByType = [];
    private readonly Subject<int> countUnitsChanged = new();
    private readonly Subject<KillData> kill = new();
    private readonly CompositeDisposable compositeDisposable = [];

    public UnitsObserver(IEnumerable<IUnitFactory> factories)
    {
        foreach (var factory in factories)
        {
            factory.Subscribe(kill).AddTo(compositeDisposable);
            factory.CreatedUnits.Added.Subscribe(item => Add(item.Value, factory.UnitType)).AddTo(compositeDisposable);
            factory.CreatedUnits.Removed.Subscribe(item => Remove(item.Value, factory.UnitType)).AddTo(compositeDisposable);
        }

        Frames.Every.Subscribe(_ => UpdateSounds()).AddTo(compositeDisposable);
    }

    /// <summary>Grouped by type, each type in spawn order.</summary>
    public IEnumerable<Unit> Units => unitsByType.Values.SelectMany(group => group.Units);

    public IDisposable Subscribe(IObserver<int> observer) => countUnitsChanged.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => kill.Subscribe(observer);

    public void Dispose()
    {
        // Subscriptions go first, so that no later frame or unit event can restart a sound that
        // the loop below stops.
        compositeDisposable.Dispose();
        foreach (var group in unitsByType.Values) group.Sound.Stop();
    }

    private void Add(Unit unit, UnitType type)
    {
        // The group is created with the type's first unit and stays when it empties, which keeps
        // its sound and its place in the order. With two types seen, losing the last unit of one
        // still emits 2.
        if (!unitsByType.TryGetValue(type, out var group)) unitsByType[type] = group = new Group(type);
        group.Units.Add(unit);
        group.UpdateSound();
        countUnitsChanged.OnNext(unitsByType.Count);
    }

    private void Remove(Unit unit, UnitType type)
    {
        if (!unitsByType.TryGetValue(type, out var group)) return;
        group.Units.Remove(unit);
        group.UpdateSound();
        countUnitsChanged.OnNext(unitsByType.Count);
    }

    private void UpdateSounds()
    {
        foreach (var (_, group) in unitsByType) group.UpdateSound();
    }

    private sealed class Group(UnitType type)
    {
        private bool wasMoving;

        public List<Unit> Units { get; } = [];
        public GlobalAudioBuilder Sound { get; } = new($"unit_{type.ToString().ToLowerInvariant()}_move");

        public void UpdateSound()
        {
            // A frame with zero delta counts as standing still, so the sound stops while time
            // does, even with living units.
            var isMoving = GameTime.Delta > 0 && Units.Exists(static unit => unit is { IsAlive: true, IsPaused: false });
            // Without this check, Play would be called again in each frame of a movement.
            if (isMoving == wasMoving) return;
            wasMoving = isMoving;
            if (isMoving) Sound.Play();
            else Sound.Stop();
        }
    }
}
