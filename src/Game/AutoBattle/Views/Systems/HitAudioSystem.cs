using Skirmish.AutoBattle.Simulation;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views.Systems;

internal sealed class HitAudioSystem(UnitsContainer units) : BattleViewSystem(units, BattleEventType.Hit)
{
    // Shared by all hits: a builder ignores Play while its sound is playing, so simultaneous hits are heard once.
    private readonly Dictionary<AudioKey, GlobalAudioBuilder> sounds = [];

    // Area damage and burning have sounds of their own.
    protected override void Show(in BattleEvent change, UnitBehaviour target)
    {
        if (change.IsAbility || target.GetComponent<HitAudioComponent>() is not { value: var key }) return;
        if (!sounds.TryGetValue(key, out var sound)) sounds.Add(key, sound = new GlobalAudioBuilder(key));
        sound.Play();
    }
}
