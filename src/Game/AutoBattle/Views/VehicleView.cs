using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Views;

/// <summary>
/// The vehicle of a unit on the field. It follows its unit in the simulation. The damage that it emits drives the hit reactions of
/// the hex battle.
/// </summary>
public sealed class VehicleView : Component, IObservable<DamageData>
{
    public UnitViewBehaviour header = null!;
    public BaseDeathView deathView = null!;

    /// <summary>The root of the vehicle. It is above the ground for a flying unit.</summary>
    public Model body = null!;

    public Model turret = null!;
    public SceneObject muzzle = null!;

    /// <summary>Plays while the unit moves.</summary>
    public Particles? dust;

    /// <summary>Left on the ground during the battle.</summary>
    public SceneObject? tracks;

    /// <summary>Shown until the battle starts.</summary>
    public Model plate = null!;

    public UpgradedUnitData data = null!;

    /// <summary>The height from which a unit drops to its place, and that of a unit under the pointer.</summary>
    private const float DropHeight = 1.2f, HoverHeight = 0.35f;

    /// <summary>How fast a unit slides to its place before the battle, as a part of the distance per second.</summary>
    private const float SlideRate = 16;

    private readonly Subject<DamageData> damage = new();
    private bool isMoving, isStarted;

    /// <summary>Null while the player drags a unit that is not on the field yet.</summary>
    public UnitWrapper? Unit { get; private set; }

    public string Id => data.Id;

    /// <summary>Where the player holds the unit while dragging it; null to let it stand on its place.</summary>
    public Vector3? DragPosition { get; set; }

    /// <summary>Before the battle, a unit under the pointer stands a little higher.</summary>
    public bool IsHovered { get; set; }

    /// <summary>The middle of the vehicle.</summary>
    public Vector3 Center =>
        Transform.Position + data.AutoBattlerBody.ViewCenter + new Vector3(0, data.AutoBattlerBody.FlightHeight, 0);

    public void Initialize(UnitWrapper unit)
    {
        Unit = unit;
        Transform.Position = unit.Pose.Position + new Vector3(0, DropHeight, 0);
        Follow(unit);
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
        ShowDust(false);
        (body.Look.Burning, body.Look.Freezing) = (0, 0);
        deathView.Show();
    }

    public IDisposable Subscribe(IObserver<DamageData> observer) => damage.Subscribe(observer);

    protected override void OnLateUpdate()
    {
        if (Unit == null) Transform.Position = DragPosition ?? Transform.Position;
        // The parts of a wreck move by themselves.
        else if (Unit.IsAlive) Follow(Unit);
    }

    private void Follow(UnitWrapper unit)
    {
        var pose = unit.Pose;
        var position = DragPosition ?? pose.Position + new Vector3(0, IsHovered && !isStarted ? HoverHeight : 0, 0);
        if (!isStarted && DragPosition == null && Vector3.DistanceSquared(Transform.Position, position) > 1e-5f)
            position = Vector3.Lerp(Transform.Position, position, 1 - MathF.Exp(-SlideRate * RealTime.Delta));
        ShowDust(isStarted && Vector3.DistanceSquared(position, Transform.Position) > 1e-6f);
        (Transform.Position, Transform.Rotation) = (position, pose.Rotation);
        if (data.AutoBattlerBody.Turret != null) turret.Transform.Rotation = unit.TurretRotation;
    }

    private void ShowDust(bool isOn)
    {
        if (isOn == isMoving) return;
        isMoving = isOn;
        if (isOn) dust?.Play();
        else dust?.Stop();
    }
}

/// <summary>Holds the vehicle of a unit.</summary>
public sealed class UnitViewContainer : Component
{
    public SceneObject viewParent = null!;

    public VehicleView View { get; private set; } = null!;

    public void SetView(VehicleView view)
    {
        View = view;
        view.Object.SetParent(viewParent, keepWorld: false);
        view.Transform.LocalPosition = Vector3.Zero;
    }
}

/// <summary>Colors the models of a unit for its side.</summary>
public sealed class GroupColorBehaviour : Component
{
    public Model[] renderers = [];
    public GroupMaterials[] materials = [];

    public void Init(int group)
    {
        var material = materials.First(entry => entry.Group == group).Material;
        foreach (var renderer in renderers) renderer.Look.Tint = material;
    }

    public sealed record GroupMaterials(int Group, Color Material);
}

internal static class VehicleViewExtensions
{
    public static VehicleView GetView(this UnitWrapper unit) => unit.Behaviour.GetComponent<UnitViewContainer>()!.View;

    public static VehicleView GetView(this World world, int entity) => world.GetUnit(entity).GetView();
}
