/*
 * Draws a sprite with Skia into a bitmap in main memory, uploads it with mipmaps and returns the
 * texture's id. The cache owns the textures, so callers must not unload an id they receive.
 */
using Raylib_cs;
using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Sprites;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>Rasterizes sprites to textures for <see cref="WorldImage"/> and caches them.</summary>
internal sealed class SpriteTextureCache : IDisposable
{
    private readonly GpuCache<Sprite, Texture> textures = new(sprite => new Texture(sprite));

    public uint GetTexture(Sprite sprite)
    {
        textures.EvictUnused();
        return textures.GetOrCreate(sprite).Id;
    }

    public void Dispose() => textures.Dispose();

    private sealed unsafe class Texture : IDisposable
    {
        private const int Height = 256;

        public readonly uint Id;

        public Texture(Sprite sprite)
        {
            // The width follows the sprite's proportions: 100 by 50 becomes 512 by 256. A sprite
            // without height gets a square and avoids the division by zero.
            var width = sprite.Size.Y > 0 ? (int)(Height * sprite.Size.X / sprite.Size.Y) : Height;
            // SkiaSharp defaults to premultiplied alpha here, so the uploaded colors are already
            // multiplied by their alpha.
            using var bitmap = new SKBitmap(new SKImageInfo(width, Height, SKColorType.Rgba8888));
            using var canvas = new SKCanvas(bitmap);
            // A transparent one-pixel border antialiases the edges.
            sprite.Paint(canvas, new SKRect(1, 1, width - 1, Height - 1), Tint.None);

            var levels = 1;
            Id = Rlgl.LoadTexture((void*)bitmap.GetPixels(), width, Height, PixelFormat.UncompressedR8G8B8A8, levels);
            Rlgl.GenTextureMipmaps(Id, width, Height, PixelFormat.UncompressedR8G8B8A8, &levels);
            Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
            Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            // Clamping keeps linear filtering from mixing in pixels of the opposite edge.
            Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
            Rlgl.TextureParameters(Id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        }

        public void Dispose() => Rlgl.UnloadTexture(Id);
    }
}
