using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Rendering;

public enum AtEnd { Rest, SwitchOff, Destroy }

/// Smoke, sparks, rain: many small things that come out of this object and live for a moment. What begins and ends here
/// takes along all particles on the objects below. On a canvas their style is measured in units of the page.
public sealed class Particles(ParticleStyle style) : WorldEffect
{
    private ParticleCloud? cloud;
    private bool isUnderWay;

    public ParticleStyle Style
    {
        get;
        set => (field, cloud) = (value, null);
    } = style;

    /// Begins whenever it is switched on.
    public bool PlaysAtOnce { get; set; } = true;

    /// What becomes of the object once the last particle has gone.
    public AtEnd AtEnd { get; set; }

    /// Some are still alive or to come, here or below.
    public bool IsPlaying => IsPlayingBelow(Object);

    /// Where the particles' own space lies in the world, and how large their sizes are there.
    internal (Matrix4x4 ToWorld, float Scale) Space =>
        Style.IsLocal ? (Transform.World, Transform.Scale.Y) : (Matrix4x4.Identity, 1);

    // Then its canvas draws it, in its own order.
    private bool IsOnCanvas => Object.Transform is RectTransform;

    internal ParticleCloud Cloud => cloud ??= new ParticleCloud(Style, Host.Current.World.Random);

    public void Play()
    {
        foreach (var part in Object.FindAll<Particles>()) part.Start();
    }

    /// No new ones come; those that live go on.
    public void Stop()
    {
        foreach (var part in Object.FindAll<Particles>(includeInactive: true)) part.Cloud.Stop();
    }

    public void Clear()
    {
        foreach (var part in Object.FindAll<Particles>(includeInactive: true)) part.Cloud.Clear();
    }

    protected override void Enabled()
    {
        if (PlaysAtOnce) Start();
    }

    protected override void Disabled()
    {
        Cloud.Stop();
        Cloud.Clear();
        isUnderWay = false;
    }

    internal override void Step(Clock clock)
    {
        if (!isUnderWay) return;
        Cloud.Step(Style.IgnoresPause ? clock.FrameDelta : clock.GameDelta, Style.IsLocal ? Matrix4x4.Identity : Transform.World);
        if (IsPlaying) return;
        isUnderWay = false;
        if (AtEnd == AtEnd.Destroy) Object.Destroy();
        if (AtEnd == AtEnd.SwitchOff) Object.SetActive(false);
    }

    internal override void Draw(EffectList into, in Eye eye)
    {
        if (Style.Mesh != null || Cloud.Alive.Length == 0 || IsOnCanvas) return;
        into.Begin(0, IsOnTop);
        var (toWorld, scale) = Space;
        var glow = new Vector2(Style.Glows ? 1 : 0, 0);
        foreach (ref readonly var particle in Cloud.Alive)
        {
            var (sin, cos) = MathF.SinCos(particle.Turn * MathF.PI / 180);
            var half = Cloud.Size(particle) * scale / 2;
            into.Add(Vector3.Transform(particle.Position, toWorld), (eye.Right * cos + eye.Up * sin) * half,
                (eye.Up * cos - eye.Right * sin) * half, Cloud.Color(particle), (EffectShape)Style.Shape, glow);
        }
    }

    internal override void Gather(InstanceList into)
    {
        if (Style.Mesh == null || Cloud.Alive.Length == 0 || IsOnCanvas) return;
        into.Begin(Style.Mesh);
        var toWorld = Space.ToWorld;
        foreach (ref readonly var particle in Cloud.Alive)
        {
            var color = Cloud.Color(particle);
            var place = Matrix4x4.CreateScale(Cloud.Size(particle) * color.A)
                * Matrix4x4.CreateFromQuaternion(Rotations.FromAngles(new Vector3(particle.Turn, particle.Turn * 1.7f, 0)));
            place.Translation = particle.Position;
            into.Add(place * toWorld, PackedLook.Tinted(color));
        }
    }

    private void Start()
    {
        Cloud.Start();
        isUnderWay = true;
    }

    private static bool IsPlayingBelow(SceneObject sceneObject)
    {
        if (sceneObject.Get<Particles>() is { cloud: { } cloud } && (cloud.IsEmitting || cloud.Alive.Length > 0)) return true;
        foreach (var child in sceneObject.ChildList)
            if (IsPlayingBelow(child)) return true;
        return false;
    }
}
