namespace Skirmish.Framework.Haptics;

/// How a device makes itself felt.
public enum HapticPreset
{
    None, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, RigidImpact, SoftImpact,
}
