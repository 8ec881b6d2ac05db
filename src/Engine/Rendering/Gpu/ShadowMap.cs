using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>The sun's depth map, fitted to a camera's view.</summary>
internal sealed class ShadowMap : IDisposable
{
    private const float MaxDistance = 70;

    private readonly uint framebuffer, depthTexture;

    public ShadowMap(OpenGl gl, int size)
    {
        Size = size;
        framebuffer = Rlgl.LoadFramebuffer();
        depthTexture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(framebuffer, depthTexture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.TextureParameters(depthTexture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(depthTexture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.EnableTexture(depthTexture);
        gl.EnableDepthComparison();
        Rlgl.DisableTexture();
    }

    public int Size { get; }

    /// <summary>The size of one texel in world units.</summary>
    public float TexelSize { get; private set; }

    /// <summary>The sun's view-projection matrix.</summary>
    public Matrix4x4 ViewProjection { get; private set; }

    /// <summary>
    /// Fits the map to the view. It moves in whole texels so that shadows do not shimmer when the camera moves.
    /// </summary>
    public void FitToView(in CameraView view, WorldEnvironment environment)
    {
        var sunView = Matrix4x4.CreateLookTo(Vector3.Zero, -environment.SunDirection, Vector3.UnitZ);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)])
        {
            var ray = view.NdcToRay(corner);
            foreach (var height in (ReadOnlySpan<float>)[environment.ShadowHeights.X, environment.ShadowHeights.Y])
            {
                var distance = (height - ray.Origin.Y) / ray.Direction.Y;
                if (!(distance > 0 && distance < MaxDistance)) distance = MaxDistance;
                var point = Vector3.Transform(ray.GetPoint(distance), sunView);
                (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
            }
        }
        var size = MathF.Ceiling(Math.Max(max.X - min.X, max.Y - min.Y) + 1);
        TexelSize = size / Size;
        var center = (min + max) / 2 / TexelSize;
        center = new Vector3(MathF.Round(center.X), MathF.Round(center.Y), MathF.Round(center.Z)) * TexelSize;
        ViewProjection =
            sunView * Matrix4x4.CreateTranslation(-center) * CameraView.Orthographic(new Vector2(size), -100, 100);
    }

    /// <summary>Binds and clears the map for the shadow pass.</summary>
    public void Bind()
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
    }

    public void BindTexture(int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(depthTexture);
        Rlgl.ActiveTextureSlot(0);
    }

    // Also deletes the depth texture.
    public void Dispose() => Rlgl.UnloadFramebuffer(framebuffer);
}
