using Raylib_cs;

namespace Skirmish.Engine.Rendering;

/// How far the sun's light gets, for each place that an eye may see.
internal sealed class ShadowMap : IDisposable
{
    // Shadows end at this distance, and the land with all that stands on it lies between these heights.
    private const float Reach = 70, Lowest = -1, Highest = 4;

    private readonly uint framebuffer, depths;

    public ShadowMap(OpenGl gl, int size)
    {
        Size = size;
        framebuffer = Rlgl.LoadFramebuffer();
        depths = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(framebuffer, depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.TextureParameters(depths, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(depths, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.EnableTexture(depths);
        gl.CompareDepths();
        Rlgl.DisableTexture();
    }

    public int Size { get; }

    /// How much of the world one pixel of the map covers.
    public float PixelSize { get; private set; }

    /// From the world to what the sun sees.
    public Matrix4x4 ToClip { get; private set; }

    /// Turns the sun to all that an eye sees. Shadows keep still while the eye wanders: the map moves by whole pixels.
    public void Aim(in Eye eye, Vector3 towardsSun)
    {
        var toSun = Matrix4x4.CreateLookTo(Vector3.Zero, -towardsSun, Vector3.UnitZ);
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)])
        {
            var ray = eye.RayAt(corner);
            foreach (var height in (ReadOnlySpan<float>)[Lowest, Highest])
            {
                var distance = (height - ray.Origin.Y) / ray.Direction.Y;
                if (!(distance > 0 && distance < Reach)) distance = Reach;
                var seen = Vector3.Transform(ray.At(distance), toSun);
                (least, most) = (Vector2.Min(least, new Vector2(seen.X, seen.Y)), Vector2.Max(most, new Vector2(seen.X, seen.Y)));
            }
        }
        var size = MathF.Ceiling(Math.Max(most.X - least.X, most.Y - least.Y) + 1);
        PixelSize = size / Size;
        var center = (least + most) / 2 / PixelSize;
        center = new Vector2(MathF.Round(center.X), MathF.Round(center.Y)) * PixelSize;
        ToClip = toSun * Matrix4x4.CreateTranslation(-center.X, -center.Y, 0) * Eye.Straight(new Vector2(size), -100, 100);
    }

    /// Whatever is drawn from now on throws a shadow.
    public void Bind()
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
    }

    public void Read(int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(depths);
        Rlgl.ActiveTextureSlot(0);
    }

    // Takes the depths with it.
    public void Dispose() => Rlgl.UnloadFramebuffer(framebuffer);
}
