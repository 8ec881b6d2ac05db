using Skirmish.Engine.Canvas;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering.Effects;

public enum ParticleStopAction { None, Deactivate, Destroy }

/// <summary>
/// A particle system. Playing, stopping and clearing also affect the systems on descendants. On a canvas, the style's lengths are
/// in page units.
/// </summary>
public sealed class Particles(ParticleStyle style) : WorldEffect
{
    private bool isStarted;

    public ParticleStyle Style => Simulation.Style;

    /// <summary>Starts playing at every activation.</summary>
    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>What happens to the object after the last particle has expired.</summary>
    public ParticleStopAction StopAction { get; set; }

    /// <summary>True while this system or a descendant is emitting or has live particles.</summary>
    public bool IsPlaying => IsPlayingInTree(Object);

    /// <summary>The transform from simulation space to world space, and the factor for particle sizes.</summary>
    internal (Matrix4x4 ToWorld, float Scale) SimulationSpace =>
        Style.IsLocal ? (Transform.WorldMatrix, Transform.Scale.Y) : (Matrix4x4.Identity, 1);

    // Particles on a canvas are drawn by the canvas painter instead.
    private bool IsOnCanvas => Object.Transform is RectTransform;

    internal ParticleSimulation Simulation { get; } = new(style, Host.Current.World.Random);

    public void Play() => ForEachInTree(Object, includeInactive: false, static system => system.Start());

    /// <summary>Stops emitting; live particles finish their lifetime.</summary>
    public void Stop() => ForEachInTree(Object, includeInactive: true, static system => system.Simulation.Stop());

    public void Clear() => ForEachInTree(Object, includeInactive: true, static system => system.Simulation.Clear());

    /// <summary>Removes all live particles and plays from the start.</summary>
    public void Restart()
    {
        Clear();
        Play();
    }

    /// <summary>
    /// Emits the bursts of this system and its children at any position, so that one system can show any number of short effects.
    /// </summary>
    public void Emit(in Emission emission)
    {
        Simulation.Emit(emission);
        isStarted = true;
        foreach (var child in Object.ChildList) child.GetComponent<Particles>()?.Emit(emission);
    }

    protected override void OnEnabled()
    {
        if (PlaysOnEnable) Start();
    }

    protected override void OnDisabled()
    {
        Simulation.Stop();
        Simulation.Clear();
        isStarted = false;
    }

    internal override bool IsEmpty => Simulation.Alive.Length == 0 || IsOnCanvas;

    internal override void Step(Clock clock)
    {
        if (!isStarted) return;
        Simulation.Step(Style.IgnoresPause ? clock.FrameDelta : clock.GameDelta,
            Style.IsLocal ? Matrix4x4.Identity : Transform.WorldMatrix);
        if (IsPlaying) return;
        isStarted = false;
        if (StopAction == ParticleStopAction.Destroy) Object.Destroy();
        if (StopAction == ParticleStopAction.Deactivate) Object.SetActive(false);
    }

    internal override void Draw(EffectList list, in CameraView view)
    {
        if (Style.Mesh != null) return;
        list.Begin(0, IsOnTop);
        var (toWorld, scale) = SimulationSpace;
        var style = Style;
        var simulation = Simulation;
        var (shape, glow) = ((EffectShape)style.Shape, style.IsAdditive ? 1 : 0);
        foreach (ref readonly var particle in simulation.Alive)
        {
            if (particle.Age < 0) continue;
            var (right, up) = GetAxes(particle, view);
            var halfSize = simulation.Size(particle) * scale / 2;
            var position = style.IsLocal ? Vector3.Transform(particle.Position, toWorld) : particle.Position;
            list.Add(position, right * (halfSize * style.Stretch), up * halfSize, Byte4.Pack(simulation.Color(particle)), shape,
                glow);
        }
    }

    internal override void CollectOpaque(InstanceList list)
    {
        if (Style.Mesh == null) return;
        list.Begin(Style.Mesh);
        var toWorld = SimulationSpace.ToWorld;
        foreach (ref readonly var particle in Simulation.Alive)
        {
            if (particle.Age < 0) continue;
            var color = Simulation.Color(particle);
            var matrix = Matrix4x4.CreateScale(Simulation.Size(particle) * color.A)
                * Matrix4x4.CreateFromQuaternion(
                    Rotations.FromEuler(new Vector3(particle.Rotation, particle.Rotation * 1.7f, 0)));
            matrix.Translation = particle.Position;
            list.Add(matrix * toWorld, PackedLook.Tinted(color));
        }
    }

    private (Vector3 Right, Vector3 Up) GetAxes(in Particle particle, in CameraView view)
    {
        var (right, up) = Style.Alignment == ParticleAlignment.Ground ? (Vector3.UnitX, -Vector3.UnitZ) : (view.Right, view.Up);
        if (particle.Rotation == 0 && Style.Alignment != ParticleAlignment.Velocity) return (right, up);
        var (sin, cos) = MathF.SinCos(Style.Alignment == ParticleAlignment.Velocity
            ? MathF.Atan2(Vector3.Dot(particle.Velocity, up), Vector3.Dot(particle.Velocity, right))
            : particle.Rotation * MathF.PI / 180);
        return (right * cos + up * sin, up * cos - right * sin);
    }

    private void Start()
    {
        Simulation.Start();
        isStarted = true;
    }

    // Does not allocate, because muzzle flashes restart at every shot.
    private static void ForEachInTree(SceneObject sceneObject, bool includeInactive, Action<Particles> action)
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is Particles system) action(system);
        foreach (var child in sceneObject.ChildList)
            if (includeInactive || child.IsActiveSelf) ForEachInTree(child, includeInactive, action);
    }

    private static bool IsPlayingInTree(SceneObject sceneObject)
    {
        if (sceneObject.GetComponent<Particles>()?.Simulation is { IsEmitting: true } or { Alive.Length: > 0 }) return true;
        foreach (var child in sceneObject.ChildList)
            if (IsPlayingInTree(child)) return true;
        return false;
    }
}
