/*
 * Uploads a relief's baked pixels once, on construction, and binds the texture to a chosen slot
 * for shaders until it is disposed.
 */
using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>A baked <see cref="Relief"/> as a half-float texture.</summary>
internal sealed unsafe class ReliefTexture : IDisposable
{
    private readonly uint id;

    public ReliefTexture(Relief relief)
    {
        fixed (Half* pixels = relief.Bake())
            id = Rlgl.LoadTexture(pixels, Relief.Resolution, Relief.Resolution, PixelFormat.UncompressedR16G16B16A16, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    }

    public void BindTexture(int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(id);
        // Later EnableTexture calls that choose no slot then bind to slot 0 and leave this binding
        // intact.
        Rlgl.ActiveTextureSlot(0);
    }

    public void Dispose() => Rlgl.UnloadTexture(id);
}
