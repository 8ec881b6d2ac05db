namespace Skirmish.Templates.Battle;

/// Grows and shrinks a little in breadth, each in a time of its own.
public sealed class Swell(float by, float seconds) : Component
{
    private float phase;

    protected override void Created() => phase = Host.Current.Random.Range(0, MathF.Tau);

    protected override void Frame()
    {
        var size = 1 + by * MathF.Sin((float)GameTime.Now * MathF.Tau / seconds + phase);
        Transform.LocalScale = new Vector3(size, 1, size);
    }
}
