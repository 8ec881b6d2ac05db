/*
 * Sets the horizontal scale from a sine of game time, so an amplitude of 0.04 swings between 0.96
 * and 1.04, and overwrites LocalScale at each update.
 */
namespace Skirmish.Templates.Battle.Map;

/// <summary>Pulses the object's horizontal scale with a random phase.</summary>
public sealed class ScalePulse(float amplitude, float seconds) : Component
{
    private float phase;

    protected override void OnCreated() => phase = Host.Current.Random.Range(0, MathF.Tau);

    protected override void OnUpdate()
    {
        var scale = 1 + amplitude * MathF.Sin((float)GameTime.Now * MathF.Tau / seconds + phase);
        Transform.LocalScale = new Vector3(scale, 1, scale);
    }
}
