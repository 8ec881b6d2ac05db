using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Rendering;

public enum AtEnd { Rest, SwitchOff, Destroy }

/// <summary>
/// A particle system. Playing, stopping and clearing also affect the systems on descendants. On a canvas, the style's lengths are
/// in page units.
/// </summary>
public sealed class Particles(ParticleStyle style) : WorldEffect
{
    private ParticleCloud? cloud;
    private bool isStarted;

    public ParticleStyle Style
    {
        get;
        set => (field, cloud) = (value, null);
    } = style;

    /// <summary>Starts playing at every activation.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>What happens to the object after the last particle has expired.</summary>
    public AtEnd AtEnd { get; set; }

    /// <summary>True while this system or a descendant is emitting or has live particles.</summary>
    public bool IsPlaying => IsPlayingInTree(Object);

    /// <summary>The transform from simulation space to world space, and the factor for particle sizes.</summary>
    internal (Matrix4x4 ToWorld, float Scale) Space =>
        Style.IsLocal ? (Transform.World, Transform.Scale.Y) : (Matrix4x4.Identity, 1);

    // Particles on a canvas are drawn by the canvas painter instead.
    private bool IsOnCanvas => Object.Transform is RectTransform;

    internal ParticleCloud Cloud => cloud ??= new ParticleCloud(Style, Host.Current.World.Random);

    public void Play()
    {
        foreach (var system in Object.FindAll<Particles>()) system.Start();
    }

    /// <summary>Stops emitting; live particles finish their lifetime.</summary>
    public void Stop()
    {
        foreach (var system in Object.FindAll<Particles>(includeInactive: true)) system.Cloud.Stop();
    }

    public void Clear()
    {
        foreach (var system in Object.FindAll<Particles>(includeInactive: true)) system.Cloud.Clear();
    }

    protected override void Enabled()
    {
        if (PlaysAtOnce) Start();
    }

    protected override void Disabled()
    {
        Cloud.Stop();
        Cloud.Clear();
        isStarted = false;
    }

    internal override void Step(Clock clock)
    {
        if (!isStarted) return;
        Cloud.Step(Style.IgnoresPause ? clock.FrameDelta : clock.GameDelta, Style.IsLocal ? Matrix4x4.Identity : Transform.World);
        if (IsPlaying) return;
        isStarted = false;
        if (AtEnd == AtEnd.Destroy) Object.Destroy();
        if (AtEnd == AtEnd.SwitchOff) Object.SetActive(false);
    }

    internal override void Draw(EffectList list, in Eye view)
    {
        if (Style.Mesh != null || Cloud.Alive.Length == 0 || IsOnCanvas) return;
        list.Begin(0, IsOnTop);
        var (toWorld, scale) = Space;
        var glow = new Vector2(Style.Glows ? 1 : 0, 0);
        foreach (ref readonly var particle in Cloud.Alive)
        {
            var (sin, cos) = MathF.SinCos(particle.Turn * MathF.PI / 180);
            var halfSize = Cloud.Size(particle) * scale / 2;
            list.Add(Vector3.Transform(particle.Position, toWorld), (view.Right * cos + view.Up * sin) * halfSize,
                (view.Up * cos - view.Right * sin) * halfSize, Cloud.Color(particle), (EffectShape)Style.Shape, glow);
        }
    }

    internal override void Gather(InstanceList list)
    {
        if (Style.Mesh == null || Cloud.Alive.Length == 0 || IsOnCanvas) return;
        list.Begin(Style.Mesh);
        var toWorld = Space.ToWorld;
        foreach (ref readonly var particle in Cloud.Alive)
        {
            var color = Cloud.Color(particle);
            var matrix = Matrix4x4.CreateScale(Cloud.Size(particle) * color.A)
                * Matrix4x4.CreateFromQuaternion(Rotations.FromAngles(new Vector3(particle.Turn, particle.Turn * 1.7f, 0)));
            matrix.Translation = particle.Position;
            list.Add(matrix * toWorld, PackedLook.Tinted(color));
        }
    }

    private void Start()
    {
        Cloud.Start();
        isStarted = true;
    }

    private static bool IsPlayingInTree(SceneObject sceneObject)
    {
        if (sceneObject.Get<Particles>() is { cloud: { } cloud } && (cloud.IsEmitting || cloud.Alive.Length > 0)) return true;
        foreach (var child in sceneObject.ChildList)
            if (IsPlayingInTree(child)) return true;
        return false;
    }
}
