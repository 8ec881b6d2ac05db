namespace Skirmish.Battle.Map.Views;

/// Rocks up and down a little, each in a time of its own.
public sealed class YIdleAnimation(float height, float seconds) : Component
{
    private Vector3 rest;
    private float phase;

    protected override void Created()
    {
        rest = Transform.LocalPosition;
        phase = Host.Current.Random.Range(0, MathF.Tau);
    }

    protected override void Frame() =>
        Transform.LocalPosition = rest + Vector3.UnitY * height * MathF.Sin((float)GameTime.Now * MathF.Tau / seconds + phase);
}
