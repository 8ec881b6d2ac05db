/*
 * Provides a bonus that changes the power of the squad that collects it. Its level data places it
 * and passes on the settings, which the bonus keeps and shows as text. At collection OnCollect
 * plays the feedback, while the processor works out the new power and applies it to the unit as a
 * difference.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views.Bonuses;
using Skirmish.Battle.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Bonuses;

[JsonObject(MemberSerialization.OptIn)]
public sealed record UnitPowerBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("pbv")] int PowerBonusValue,
    [property: JsonProperty("op")] Operations Operation) : ICollectableBonusData
{
    public void Place(MapBehaviour map) => map.PlaceBonus<UnitPowerCollectableBonus>(this)
        ?.Initialize(new UnitPowerBonusSettings(PowerBonusValue, Operation, CanCollectMask));
}

/// <summary>How a bonus value is applied to a squad's power.</summary>
public enum Operations { Plus, Multiplication }

public sealed record UnitPowerBonusSettings(int PowerBonusValue, Operations Operation, int CanCollectMask)
    : CollectableBonusSettings(CanCollectMask);

/// <summary>Adds to or multiplies the power of the squad that collects it.</summary>
public sealed class UnitPowerCollectableBonus : CollectableBonus
{
    public UnitPowerCollectableBonusView view = null!;
    public AudioKey captureAudio;

    public UnitPowerBonusSettings Settings { get; private set; } = new(0, Operations.Plus, 0);

    /// <summary>
    /// Stores the settings and redraws the text together, so that the shown value matches the one
    /// applied at collection.
    /// </summary>
    public void Initialize(UnitPowerBonusSettings settings)
    {
        Settings = settings;
        view.UpdatePowerText(settings.Operation, settings.PowerBonusValue);
    }

    public override ICollectableBonusProcessor CreateProcessor(Pathfinding pathfinding, IReadOnlyList<Building> buildings) =>
        new UnitPowerBoosterProcessor();

    public override void OnCollect(Unit unit)
    {
        base.OnCollect(unit);
        HapticFeedback.Play(HapticPreset.MediumImpact);
        captureAudio.Play();
        view.OnCollect();
    }
}

public sealed class UnitPowerBoosterProcessor : ICollectableBonusProcessor<UnitPowerCollectableBonus>
{
    public void TryCollect(UnitPowerCollectableBonus bonus, Unit unit)
    {
        // The power is read once, because the difference given to Raise must start from the same
        // number as the calculation.
        var power = unit.Power.Value;
        var value = bonus.Settings.PowerBonusValue;
        // With power 10 and value 5, Plus gives 15 and Multiplication 50, so Raise receives 5 or
        // 40. With value -12, Plus gives -2, which is lifted to 1, so Raise receives -9. An
        // unknown operation throws before the squad is changed.
        var raised = bonus.Settings.Operation switch
        {
            Operations.Plus => power + value,
            Operations.Multiplication => power * value,
            _ => throw new InvalidOperationException($"No such operation for {bonus.GetType()}"),
        };
        // A squad that is raised to 0 would never report its death, and the level could not end.
        unit.Raise(Math.Max(raised, 1) - power);
    }
}
