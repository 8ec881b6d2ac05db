namespace Skirmish.Battle.Map.Views;

/// <summary>Bobs the object up and down with a random phase.</summary>
public sealed class YIdleAnimation(float amplitude, float seconds) : Component
{
    private Vector3 restPosition;
    private float phase;

    protected override void Created()
    {
        restPosition = Transform.LocalPosition;
        phase = Host.Current.Random.Range(0, MathF.Tau);
    }

    protected override void Frame() =>
        Transform.LocalPosition =
            restPosition + Vector3.UnitY * amplitude * MathF.Sin((float)GameTime.Now * MathF.Tau / seconds + phase);
}
