namespace Skirmish.AutoBattle.Views;

/// <summary>Throws the gun back at each shot.</summary>
public sealed class RecoilView : Component
{
    private const float Seconds = 0.25f;

    /// <summary>In the units of the gun's parent.</summary>
    public float distance = 0.03f;

    /// <summary>The turret, or the hull of a vehicle without one.</summary>
    public Model gun = null!;

    private Vector3 rest;
    private float remainingTime, duration = Seconds;

    /// <param name="attackInterval">Seconds until the next shot, which shorten the movement.</param>
    public void Play(float attackInterval) => remainingTime = duration = Math.Min(Seconds, attackInterval);

    protected override void OnCreated() => rest = gun.Transform.LocalPosition;

    protected override void OnUpdate()
    {
        if (remainingTime <= 0) return;
        remainingTime = Math.Max(remainingTime - GameTime.Delta, 0);
        var back = Vector3.Transform(-Vector3.UnitZ, gun.Transform.LocalRotation);
        gun.Transform.LocalPosition = rest + back * distance * Ease.InQuad(remainingTime / duration);
    }
}
