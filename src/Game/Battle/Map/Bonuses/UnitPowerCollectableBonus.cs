using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Views.Bonuses;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>Adds to or multiplies the power of the squad that collects it.</summary>
public sealed class UnitPowerCollectableBonus : CollectableBonus
{
    public UnitPowerCollectableBonusView view = null!;
    public AudioKey captureAudio;

    public UnitPowerBonusSettings Settings { get; private set; } = new(0, Operations.Plus, 0);

    public void Initialize(UnitPowerBonusSettings settings)
    {
        Settings = settings;
        view.UpdatePowerText(settings.Operation, settings.PowerBonusValue);
    }

    public override void OnCollect(Unit unit)
    {
        base.OnCollect(unit);
        HapticFeedback.Play(HapticPreset.MediumImpact);
        captureAudio.Play();
        view.OnCollect();
    }
}
