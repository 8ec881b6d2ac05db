using Skirmish.Templates.Kit;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

internal static class ThreatMarks
{
    [Template("Effects/BossSpawnMark.prefab")]
    private static void BossSpawn(Model mark) => mark.Has(
        Airstrike.SpinningMark().Scaled(1.35f),
        AbilityEffects.Area(Danger).Scaled(2.2f).At(0, 0.1f, 0),
        AbilityEffects.Pulses(5.5f, Danger).At(0, 0.14f, 0),
        new Sign { MinScale = 1 }.At(0, 0.4f, 0)
            .Has(UiKit.BossBadge(96).With(TimelinePresets.Pulse(from: 0.75f).PlayOnEnable())));

    [Template("Effects/LastTargetMark.prefab")]
    private static void LastTarget(Model mark) =>
        mark.Has(Airstrike.SpinningMark().Scaled(1.25f), AbilityEffects.Pulses(4, Snow.WithAlpha(0.7f)).At(0, 0.14f, 0));
}
