namespace Skirmish.Framework.Haptics;

public enum HapticPreset
{
    None, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, RigidImpact, SoftImpact,
}
