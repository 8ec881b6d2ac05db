using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Battle.Units.Damage;

namespace Skirmish.AutoBattle.Views;

/// <summary>
/// A unit on the field. It follows its unit in the simulation and shows the state of it. The damage that it emits drives the hit
/// reactions of the hex battle.
/// </summary>
public sealed class UnitBehaviour : Component, IObservable<DamageData>
{
    public UnitViewBehaviour header = null!;
    public AbilityViewBehaviour abilityIcon = null!;
    public StatusView status = null!;
    public BaseDeathView deathView = null!;

    /// <summary>The root of the vehicle. It is above the ground for a flying unit.</summary>
    public Model body = null!;

    public Model turret = null!;
    public SceneObject muzzle = null!;
    public ProjectileBehaviour shot = null!;
    public RecoilView recoil = null!;

    /// <summary>Plays while the unit moves.</summary>
    public Particles? dust;

    /// <summary>Left on the ground during the battle.</summary>
    public SceneObject? tracks;

    /// <summary>Shown until the battle starts.</summary>
    public Model plate = null!;

    /// <summary>The height from which a unit drops to its place, and that of a unit under the pointer.</summary>
    private const float DropHeight = 1.2f, HoverHeight = 0.35f;

    /// <summary>How fast a unit slides to its place before the battle, as a part of the distance per second.</summary>
    private const float SlideRate = 16;

    private readonly Subject<DamageData> damage = new();
    private bool isMoving, isStarted;

    public UnitWrapper Unit { get; private set; } = null!;
    public string Id => Unit.Id;

    /// <summary>Where the player holds the unit while dragging it; null to let it stand on its place.</summary>
    public Vector3? DragPosition { get; set; }

    /// <summary>Before the battle, a unit under the pointer stands a little higher.</summary>
    public bool IsHovered { get; set; }

    /// <summary>The middle of the vehicle.</summary>
    public Vector3 Center => Transform.Position + Unit.Unit.AutoBattlerBody.ViewCenter
        + new Vector3(0, Unit.Unit.AutoBattlerBody.FlightHeight, 0);

    public void Initialize(UnitWrapper unit)
    {
        Unit = unit;
        Transform.Position = unit.Pose.Position + new Vector3(0, DropHeight, 0);
        Follow();
    }

    /// <summary>Replaces the header by the health bar.</summary>
    public void StartBattle()
    {
        isStarted = true;
        header.SetActiveHeader(false);
        header.SetActiveAbilitiesIcons(false);
        header.SetActiveHealthBar(true);
        plate.Object.SetActive(false);
        tracks?.SetActive(true);
    }

    public void React(DamageData hit) => damage.OnNext(hit);

    public void Die()
    {
        status.Render(UnitStatus.None);
        ShowDust(false);
        abilityIcon.Object.SetActive(false);
        deathView.Show();
    }

    public IDisposable Subscribe(IObserver<DamageData> observer) => damage.Subscribe(observer);

    protected override void OnLateUpdate()
    {
        // The parts of a wreck move by themselves.
        if (!Unit.IsAlive) return;
        Follow();
        status.Render(Unit.Status);
    }

    private void Follow()
    {
        var pose = Unit.Pose;
        var position = DragPosition ?? pose.Position + new Vector3(0, IsHovered && !isStarted ? HoverHeight : 0, 0);
        if (!isStarted && DragPosition == null && Vector3.DistanceSquared(Transform.Position, position) > 1e-5f)
            position = Vector3.Lerp(Transform.Position, position, 1 - MathF.Exp(-SlideRate * RealTime.Delta));
        ShowDust(isStarted && Vector3.DistanceSquared(position, Transform.Position) > 1e-6f);
        (Transform.Position, Transform.Rotation) = (position, pose.Rotation);
        if (Unit.Unit.AutoBattlerBody.Turret != null) turret.Transform.Rotation = Unit.TurretRotation;
    }

    private void ShowDust(bool isOn)
    {
        if (isOn == isMoving) return;
        isMoving = isOn;
        if (isOn) dust?.Play();
        else dust?.Stop();
    }
}
