using Raylib_cs;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Rendering;

/// Draws what eyes see. It belongs to the window, with all that it keeps on the graphics card.
internal sealed class WorldPainter : IDisposable
{
    private const int ShadowSlot = 1, ReliefSlot = 2;
    private const int CullFront = 0, CullBack = 1;

    /// In halves of the picture's height.
    private const float OutlineWidth = 0.0028f;

    private readonly OpenGl gl = new();
    private readonly MeshStore meshes = new();
    private readonly ShaderProgram shadows = new(["Instance.glsl", "Shadow.vert"], ["Shadow.frag"]);
    private readonly ShaderProgram outlines = new(["Instance.glsl", "Outline.vert"], ["Outline.frag"]);
    private readonly Copies<Relief, ReliefTexture> reliefs = new(relief => new ReliefTexture(relief));
    private readonly EffectPainter effectPainter = new();
    private readonly uint noCorners = Rlgl.LoadVertexArray();
    private LitShaders lit = new(isLowDetail: false);
    private ShadowMap? shadowMap;

    public WorldPainter() => (Screen, Studio) = (new Film(gl), new Film(gl));

    /// For what the window shows, and for pictures of single things.
    public Film Screen { get; }
    public Film Studio { get; }

    /// The side of the shadow map, in pixels.
    public int ShadowSize { get; set; } = Quality.Medium.ShadowSize;

    /// <summary>Changing the value recompiles the model and water shaders.</summary>
    public bool IsLowDetail
    {
        get => lit.IsLowDetail;
        set
        {
            if (value == lit.IsLowDetail) return;
            lit.Dispose();
            lit = new LitShaders(value);
        }
    }

    /// Adds what one eye sees to a film. The first eye sees the water too; what later ones see lies over everything.
    public void Paint(Film film, in Eye eye, InstanceList seen, EffectList effects, Surroundings around, float time)
    {
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        meshes.Load(seen.Instances);
        reliefs.DropUnused();
        PaintShadows(eye, seen, around);

        var hasWater = film.IsEmpty && around.Water.A > 0;
        film.Continue();
        Light(lit.Models, eye, around, time);
        lit.Models.Set("occlusionColor", around.Shade);
        lit.Models.Set("depthOffset", Vector3.Zero);
        foreach (ref readonly var batch in seen.Batches) meshes.Draw(batch);
        if (seen.HasOutlines) PaintOutlined(eye, seen, film.Aspect);
        if (hasWater) PaintWater(eye, around, time);
        effectPainter.Paint(eye, effects, around);
    }

    /// Leaves everything as raylib likes to find it.
    public static void Finish(Display window)
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.Viewport(0, 0, window.Width, window.Height);
    }

    public void Dispose()
    {
        Screen.Dispose();
        Studio.Dispose();
        shadowMap?.Dispose();
        foreach (var program in new[] { shadows, outlines }) program.Dispose();
        lit.Dispose();
        Rlgl.UnloadVertexArray(noCorners);
        effectPainter.Dispose();
        meshes.Dispose();
        reliefs.Dispose();
        gl.Dispose();
    }

    private void PaintShadows(in Eye eye, InstanceList seen, Surroundings around)
    {
        if (shadowMap?.Size != ShadowSize)
        {
            shadowMap?.Dispose();
            shadowMap = new ShadowMap(gl, ShadowSize);
        }
        shadowMap.Aim(eye, around.SunDirection);
        shadowMap.Bind();
        shadows.Use();
        shadows.Set("viewProjection", shadowMap.ToClip);
        foreach (ref readonly var batch in seen.Batches) meshes.Draw(batch);
    }

    // What has an outline is drawn once more over its own grown shadow, and both stand a step before their surroundings.
    private void PaintOutlined(in Eye eye, InstanceList seen, float aspect)
    {
        var nearer = eye.Forward * -0.4f;
        // Only the far side of the grown shape shows.
        Rlgl.SetCullFace(CullFront);
        outlines.Use();
        outlines.Set("viewProjection", eye.ToClip);
        outlines.Set("depthOffset", nearer);
        outlines.Set("outlineWidth", new Vector2(1 / aspect, 1) * OutlineWidth);
        DrawOutlined(seen);

        Rlgl.SetCullFace(CullBack);
        lit.Models.Use();
        lit.Models.Set("depthOffset", nearer);
        DrawOutlined(seen);
    }

    private void DrawOutlined(InstanceList seen)
    {
        foreach (ref readonly var batch in seen.Batches)
            if (batch.HasOutline) meshes.Draw(batch);
    }

    private void PaintWater(in Eye eye, Surroundings around, float time)
    {
        Light(lit.Water, eye, around, time);
        lit.Water.Set("waterColor", Linear(around.Water));
        lit.Water.Set("shallowsColor", Linear(around.Shallows));
        lit.Water.Set("beachColor", Linear(around.Beach));
        lit.Water.Set("center", new Vector3(eye.Position.X, around.WaterLevel, eye.Position.Z));
        Rlgl.EnableVertexArray(noCorners);
        Rlgl.DrawVertexArray(0, 6);
    }

    private void Light(ShaderProgram program, in Eye eye, Surroundings around, float time)
    {
        shadowMap!.Read(ShadowSlot);
        reliefs.Of(around.Relief).Read(ReliefSlot);
        program.Use();
        program.Set("reliefMap", ReliefSlot);
        program.Set("reliefBounds", new Vector3(around.Relief.Corner, Relief.Size));
        program.Set("viewProjection", eye.ToClip);
        program.Set("cameraPosition", eye.Position);
        program.Set("time", time);
        program.Set("sunDirection", Vector3.Normalize(around.SunDirection));
        program.Set("isStudio", around.IsStudio ? 1 : 0);
        program.Set("sunColor", around.Sun);
        program.Set("skyColor", around.Sky);
        program.Set("groundColor", around.Ground);
        program.Set("hazeColor", around.Haze);
        program.Set("hazeRange", around.HazeRange(eye));
        program.Set("shadowMatrix", shadowMap.ToClip);
        program.Set("shadowTexelSize", shadowMap.PixelSize);
        // A small map has large pixels, which are soft enough.
        program.Set("pcfRadius", shadowMap.Size > 1024 ? 1 : 0);
        program.Set("shadowMap", ShadowSlot);
    }

    private static Vector3 Linear(Color color) =>
        new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));
}
