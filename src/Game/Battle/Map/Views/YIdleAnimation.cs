namespace Skirmish.Battle.Map.Views;

/// <summary>Bobs the object up and down with a random phase.</summary>
public sealed class YIdleAnimation(float amplitude, float seconds) : Component
{
    private Vector3 restPosition;
    private float phase;

    protected override void OnCreated()
    {
        restPosition = Transform.LocalPosition;
        phase = Host.Current.Random.Range(0, MathF.Tau);
    }

    protected override void OnUpdate() =>
        Transform.LocalPosition =
            restPosition + Vector3.UnitY * amplitude * MathF.Sin((float)GameTime.Now * MathF.Tau / seconds + phase);
}
