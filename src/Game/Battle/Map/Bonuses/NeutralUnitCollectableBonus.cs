using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Views.Bonuses;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>Releases a squad of fixed power for the owner who collects it.</summary>
public sealed class NeutralUnitCollectableBonus : CollectableBonus, IPreLoadUnitFactory
{
    public NeutralUnitCollectableBonusView view = null!;
    public UnitsFactory unitFactory = null!;
    public AudioKey captureAudio;

    private Owner currentOwner;

    public NeutralUnitBonusSettings Settings { get; private set; } = new(0, 0);
    public UnitType UnitType => unitFactory.UnitType;
    public IReadOnlyReactiveList<Unit> CreatedUnits => unitFactory.CreatedUnits;

    public void Initialize(NeutralUnitBonusSettings settings)
    {
        (Settings, currentOwner) = (settings, default);
        view.UpdateView(settings);
    }

    public override void OnCollect(Unit unit)
    {
        currentOwner = unit.Owner;
        base.OnCollect(unit);
        HapticFeedback.Play(HapticPreset.MediumImpact);
        captureAudio.Play();
        view.OnCollect();
    }

    /// <summary>The collector's owner, so that the released squad's path may lead through that owner's buildings.</summary>
    public override Owner GetOwner() => currentOwner;

    /// <summary>Returns the collector's template, whatever the argument.</summary>
    public override Unit? GetUnitTemplate(Owner owner) => GetPrefab(owner);

    /// <inheritdoc cref="GetUnitTemplate"/>
    public Unit? GetPrefab(Owner owner) => unitFactory.GetPrefab(currentOwner);

    public Task Load(IReadOnlyDictionary<Owner, UpgradedUnitData> units) => unitFactory.Load(units);
    public override void Attack(IAttackPathEnumerable paths) => unitFactory.Attack(paths);
    public void Attack(int power, Owner owner, IAttackPathEnumerable paths) => unitFactory.Attack(power, owner, paths);
    public void Stop() => unitFactory.Stop();
    public void Return() => unitFactory.Return();
    public override void Dispose() => Stop();
    public IDisposable Subscribe(IObserver<Unit> observer) => unitFactory.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => unitFactory.Subscribe(observer);
}
