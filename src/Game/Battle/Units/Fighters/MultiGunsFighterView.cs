/*
 * Fire turns one gun, waits for the turn to end, then plays the effect and emits the shot; a tween
 * stored per gun lets several guns aim independently.
 */
using System.Reactive.Subjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>Turns a gun towards its target and plays the muzzle effect. Emits each shot.</summary>
public sealed class MultiGunsFighterView : Component, IObservable<ShotData>
{
    public float gunRotateSpeedSeconds = 0.15f;

    /// <summary>Whether the guns also pitch.</summary>
    public bool canRotateX = true;

    private readonly Dictionary<AdditionGun, Tween> tweens = [];
    private readonly Subject<ShotData> shot = new();

    public async Task Fire(AdditionGun gun, Transform target)
    {
        if (!target.Object.IsAlive()) return;
        tweens.GetValueOrDefault(gun)?.Kill();
        var direction = target.Position - gun.Gun.Position;
        // Without pitch the height difference is dropped: an offset of (3, 2, 4) becomes (3, 0,
        // 4).
        var rotation = Rotations.LookAlong(canRotateX ? direction : direction.SetY(0));
        await (tweens[gun] = gun.Gun.RotateTo(rotation, gunRotateSpeedSeconds).InGameTime()).Completion;
        // The component can become inactive during the turn, and then no shot is emitted.
        if (!IsActive) return;
        gun.FireParticle?.Play();
        shot.OnNext(new ShotData(target, Strikes.None));
    }

    public IDisposable Subscribe(IObserver<ShotData> observer) => shot.Subscribe(observer);
}
