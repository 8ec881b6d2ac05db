using Skirmish.AutoBattle.Simulation;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views.Systems;

internal sealed class HitAudioSystem(UnitsContainer units, AudioKey hitAudio) : BattleViewSystem(units, BattleEventType.Hit)
{
    // Shared by all hits: a builder ignores Play while its sound is playing, so simultaneous hits are heard once.
    private readonly GlobalAudioBuilder sound = new(hitAudio);

    // Area damage and burning have sounds of their own.
    protected override void Show(in BattleEvent change, UnitBehaviour target)
    {
        if (!change.IsAbility) sound.Play();
    }
}
