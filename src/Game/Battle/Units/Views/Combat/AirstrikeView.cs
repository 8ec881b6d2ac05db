namespace Skirmish.Battle.Units.Views.Combat;

/// <summary>
/// The airstrike on one squad: a target mark that follows it, and a plane whose bomb lands when the strike deals its damage. The
/// object destroys itself after the plane has left.
/// </summary>
public sealed class AirstrikeView : Component
{
    private const float PlaneSpeed = 19, PlaneHeight = 2.6f, Climb = 1.6f, FallSeconds = 0.4f, ExitSeconds = 1.2f;
    private const float MarkStartScale = 2.2f, LockSeconds = 0.3f;

    public Model mark = null!, plane = null!, bomb = null!;
    public Particles explosion = EffectPool.Template("AirstrikeBlast");

    private Unit? target;
    private int spawnId;

    /// <summary>Seconds since the impact; negative before it.</summary>
    private float time = -1;

    private float duration = 1;

    public void Launch(Unit squad, float secondsToImpact)
    {
        target = squad;
        spawnId = squad.SpawnId;
        duration = secondsToImpact;
        time = -secondsToImpact;
    }

    protected override void OnUpdate()
    {
        time += GameTime.Delta;
        if (time >= ExitSeconds) Object.Destroy();
        if (time < 0) Aim();
        else if (mark.Object.IsActiveSelf)
        {
            mark.Object.SetActive(false);
            EffectPool.Play(explosion, mark.Transform.Position);
        }
        plane.Transform.LocalPosition = new Vector3(0, PlaneHeight + Climb * time * time, PlaneSpeed * time);
        plane.Transform.LocalEulerAngles = new Vector3(float.RadiansToDegrees(-MathF.Atan2(2 * Climb * time, PlaneSpeed)), 0, 0);
        var fall = 1 + time / FallSeconds;
        bomb.Object.SetActive(fall is > 0 and < 1);
        bomb.Transform.LocalPosition = new Vector3(0, PlaneHeight * (1 - fall * fall), PlaneSpeed * time);
    }

    private void Aim()
    {
        if (target is { IsAlive: true } && target.SpawnId == spawnId)
            Transform.Position = target.Transform.Position;
        var progress = Math.Min((time + duration) / LockSeconds, 1);
        mark.Transform.LocalScale = new Vector3(float.Lerp(MarkStartScale, 1, Ease.OutBack(progress)));
    }
}
