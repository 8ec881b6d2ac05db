/*
 * Turns the instances and effects gathered for a camera into draw calls. For a frame, the target's
 * Begin comes first, then Paint for each camera, then Present and RestoreGlState. Paint uploads
 * the instances, fills the shadow map and then draws sky, models, outlined models, water and
 * effects into the target. The passes share OpenGL state, the shadow map and the uniforms of the
 * lit shaders, so their order matters: lighting needs the fitted shadow map, and the outline pass
 * reuses lighting uniforms that Paint has set before.
 */
using Raylib_cs;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>
/// Issues the world's draw calls and owns its GPU resources. It belongs to the display, so it survives a restart.
/// </summary>
internal sealed class WorldPainter : IDisposable
{
    /// <summary>
    /// Slot 0 stays free for Present and for code that binds a texture without choosing a slot.
    /// </summary>
    private const int ShadowSlot = 1, ReliefSlot = 2;
    private const int CullFront = 0, CullBack = 1;

    /// <summary>In normalized device coordinates, where the viewport is 2 high.</summary>
    private const float OutlineWidth = 0.0028f;

    private readonly OpenGl gl = new();
    private readonly MeshStore meshes = new();
    private readonly ShaderProgram shadows = new(["Bend.glsl", "Instance.glsl", "Shadow.vert"], ["Shadow.frag"]);
    private readonly ShaderProgram sky = new(["Sky.vert"], ["Sky.frag"]);
    private readonly ShaderProgram present = new(["Sky.vert"], ["Present.frag"]);
    private readonly ShaderProgram outlines = new(["Bend.glsl", "Instance.glsl", "Outline.vert"], ["Outline.frag"]);
    private readonly GpuCache<Relief, ReliefTexture> reliefs = new(relief => new ReliefTexture(relief));
    private readonly EffectPainter effectPainter = new();
    /// <summary>
    /// OpenGL's core profile does not draw without a bound vertex array, so draws that have no
    /// vertex data bind this empty one.
    /// </summary>
    private readonly uint emptyVertexArray = Rlgl.LoadVertexArray();
    private LitShaders lit = new(isLowDetail: false);
    /// <summary>
    /// Null until the first PaintShadows call, which also replaces it when ShadowMapSize has
    /// changed.
    /// </summary>
    private ShadowMap? shadowMap;

    public WorldPainter()
    {
        ScreenTarget = new RenderTarget(gl);
        PortraitTarget = new RenderTarget(gl);
    }

    /// <summary>The target for the window's image; <see cref="PortraitTarget"/> is the one for portraits.</summary>
    public RenderTarget ScreenTarget { get; }
    public RenderTarget PortraitTarget { get; }

    /// <summary>The side of the shadow map, in pixels.</summary>
    public int ShadowMapSize { get; set; } = Quality.Medium.ShadowMapSize;

    public bool HasShadows { get; set; } = true;

    /// <summary>Changing the value recompiles the model and water shaders.</summary>
    public bool IsLowDetail
    {
        get => lit.IsLowDetail;
        set
        {
            // WorldRenderer assigns this property on each Draw, so without the check the shaders
            // would be recompiled every frame.
            if (value == lit.IsLowDetail) return;
            lit.Dispose();
            lit = new LitShaders(value);
        }
    }

    /// <summary>Renders one view into a target. Only the first view draws the water; later ones draw over the earlier.</summary>
    public void Paint(RenderTarget target, in CameraView view, InstanceList instances, EffectList effects,
        WorldEnvironment environment, float time)
    {
        // Sets the state explicitly, because RestoreGlState leaves blending on and depth testing
        // off after the previous frame.
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        // Must come before PaintShadows, because the shadow pass already draws from the uploaded
        // instances.
        meshes.UploadInstances(instances.Instances);
        reliefs.EvictUnused();
        PaintShadows(view, instances, environment);

        // Both flags must be read before BindForNextCamera, which sets IsEmpty to false; read
        // later, they would be false for every view. An alpha of 0 turns the water or the sky off.
        var hasWater = target.IsEmpty && environment.WaterColor.A > 0;
        var hasSky = target.IsEmpty && environment.ZenithColor.A > 0;
        // Also leaves the shadow map's framebuffer, which PaintShadows keeps bound.
        target.BindForNextCamera();
        if (hasSky) PaintSky(environment);
        UseWithLighting(lit.Models, view, environment, time);
        lit.Models.Set(view.Bend);
        lit.Models.Set("occlusionColor", environment.OcclusionColor);
        // Uniforms keep their values between draws, so this undoes the offset that PaintOutlined
        // left in the same program for an earlier view.
        lit.Models.Set("depthOffset", Vector3.Zero);
        // Outlined batches are drawn after their outlines.
        foreach (ref readonly var batch in instances.Batches)
            if (!batch.HasOutline) meshes.Draw(batch);
        if (instances.HasOutlines) PaintOutlined(view, instances, target.Aspect);
        if (hasWater) PaintWater(view, environment, time);
        effectPainter.Paint(view, effects, environment);
    }

    /// <summary>Copies the screen target to the window. Without multisampling, a filter softens the edges.</summary>
    public void Present(Display window)
    {
        // Zero means the target is multisampled and has no texture for the filter shader to
        // sample, so the image is blitted instead.
        if (ScreenTarget.ColorTexture == 0)
        {
            ScreenTarget.Present(window);
            return;
        }
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, window.Width, window.Height);
        Rlgl.DisableColorBlend();
        present.Use();
        present.Set("windowSize", new Vector2(window.Width, window.Height));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(ScreenTarget.ColorTexture);
        DrawFullScreen();
        Rlgl.DisableTexture();
    }

    /// <summary>Restores the OpenGL state that raylib expects.</summary>
    public static void RestoreGlState(Display window)
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.Viewport(0, 0, window.Width, window.Height);
    }

    public void Dispose()
    {
        ScreenTarget.Dispose();
        PortraitTarget.Dispose();
        shadowMap?.Dispose();
        foreach (var program in new[] { shadows, outlines, sky, present }) program.Dispose();
        lit.Dispose();
        Rlgl.UnloadVertexArray(emptyVertexArray);
        effectPainter.Dispose();
        meshes.Dispose();
        reliefs.Dispose();
        // Freed last, because the render targets hold this object and its function pointers are
        // invalid once the library is unloaded.
        gl.Dispose();
    }

    private void PaintSky(WorldEnvironment environment)
    {
        sky.Use();
        sky.Set("hazeColor", environment.HazeColor);
        sky.Set("zenithColor", environment.ZenithColor);
        DrawFullScreen();
    }

    private void DrawFullScreen()
    {
        // OpenGL writes no depth while the depth test is off, so whatever is drawn next covers the
        // sky.
        Rlgl.DisableDepthTest();
        Rlgl.EnableVertexArray(emptyVertexArray);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableDepthTest();
    }

    private void PaintShadows(in CameraView view, InstanceList instances, WorldEnvironment environment)
    {
        if (shadowMap?.Size != ShadowMapSize)
        {
            shadowMap?.Dispose();
            shadowMap = new ShadowMap(gl, ShadowMapSize);
        }
        shadowMap.FitToView(view, environment);
        shadowMap.Bind();
        // The map has been fitted and cleared by now, which the lit shaders need even without
        // shadows: they still sample it, and a cleared map holds the farthest depth, so nothing is
        // in shadow.
        if (!HasShadows) return;
        shadows.Use();
        shadows.Set("viewProjection", shadowMap.ViewProjection);
        foreach (ref readonly var batch in instances.Batches)
            if (batch.Mesh.CastsShadow) meshes.Draw(batch);
    }

    // Inverted hull outlines. Hull and model are drawn with a depth offset towards the camera, so that the ground does not hide
    // the outline.
    private void PaintOutlined(in CameraView view, InstanceList instances, float aspect)
    {
        var depthOffset = view.Forward * -0.4f;
        // Draws only the hull's back faces.
        Rlgl.SetCullFace(CullFront);
        outlines.Use();
        outlines.Set("viewProjection", view.ViewProjection);
        outlines.Set(view.Bend);
        outlines.Set("depthOffset", depthOffset);
        // Dividing x by the aspect makes the outline equally thick in both directions. At 1920 by
        // 1080, y is 0.0028 / 2 * 1080 and x is 0.001575 / 2 * 1920, both about 1.5 pixels.
        outlines.Set("outlineWidth", new Vector2(1 / aspect, 1) * OutlineWidth);
        DrawOutlined(instances);

        // Paint enables culling but does not choose the face, so without this line the models here
        // and in later views would show their back faces.
        Rlgl.SetCullFace(CullBack);
        // The lighting uniforms are still set from Paint; only the offset differs. It must equal
        // the hull's, or the two would shift against each other in depth.
        lit.Models.Use();
        lit.Models.Set("depthOffset", depthOffset);
        DrawOutlined(instances);
    }

    private void DrawOutlined(InstanceList instances)
    {
        foreach (ref readonly var batch in instances.Batches)
            if (batch.HasOutline) meshes.Draw(batch);
    }

    private void PaintWater(in CameraView view, WorldEnvironment environment, float time)
    {
        UseWithLighting(lit.Water, view, environment, time);
        lit.Water.Set("waterColor", ToLinear(environment.WaterColor));
        lit.Water.Set("shallowsColor", ToLinear(environment.ShallowsColor));
        lit.Water.Set("beachColor", ToLinear(environment.BeachColor));
        // Follows the camera horizontally at a fixed height, so the six vertices, which have no
        // buffer, can be placed around the viewer.
        lit.Water.Set("center", new Vector3(view.Position.X, environment.WaterLevel, view.Position.Z));
        Rlgl.EnableVertexArray(emptyVertexArray);
        Rlgl.DrawVertexArray(0, 6);
    }

    private void UseWithLighting(ShaderProgram program, in CameraView view, WorldEnvironment environment, float time)
    {
        // Requires an earlier PaintShadows call, which creates the map and fits its matrix to this
        // view.
        shadowMap!.BindTexture(ShadowSlot);
        reliefs.GetOrCreate(environment.Relief).BindTexture(ReliefSlot);
        program.Use();
        program.Set("reliefMap", ReliefSlot);
        // Packs the relief's origin into x and y and its side length into z.
        program.Set("reliefBounds", new Vector3(environment.Relief.Origin, Relief.Size));
        program.Set("viewProjection", view.ViewProjection);
        program.Set("cameraPosition", view.Position);
        program.Set("time", time);
        program.Set("sunDirection", Vector3.Normalize(environment.SunDirection));
        program.Set("isStudio", environment.IsStudio ? 1 : 0);
        program.Set("sunColor", environment.SunColor);
        program.Set("skyColor", environment.SkyColor);
        program.Set("groundColor", environment.GroundColor);
        program.Set("hazeColor", environment.HazeColor);
        program.Set("hazeRange", environment.HazeRange(view));
        program.Set("shadowMatrix", shadowMap.ViewProjection);
        program.Set("shadowTexelSize", shadowMap.TexelSize);
        // A small shadow map's large texels are soft enough without extra filtering.
        program.Set("pcfRadius", shadowMap.Size > 1024 ? 1 : 0);
        program.Set("shadowMap", ShadowSlot);
    }

    /// <summary>
    /// Approximates the conversion from sRGB with a power of 2.2 and drops alpha: 0.5 becomes about
    /// 0.22, while 0 and 1 stay the same.
    /// </summary>
    private static Vector3 ToLinear(Color color) =>
        new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));
}
