using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>Plays the sounds of shots that hit.</summary>
internal sealed class HitAudioSystem(World world) : ISystem
{
    // Shared by all hits: a builder ignores Play while its sound is playing, so simultaneous hits are heard once.
    private readonly Dictionary<AudioKey, GlobalAudioBuilder> sounds = [];
    private readonly Filter entities = world.With<EffectComponent>().With<ProjectileDamageEventComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<HitAudioComponent> hitAudios = world.GetPool<HitAudioComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            if (!world.TryUnpack(effects.Get(entity).Target, out var target) || !hitAudios.Has(target)) continue;
            var key = hitAudios.Get(target).Value;
            if (!sounds.TryGetValue(key, out var sound)) sounds.Add(key, sound = new GlobalAudioBuilder(key));
            sound.PlayWithIndex(0);
        }
    }
}
