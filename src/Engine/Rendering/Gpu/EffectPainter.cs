/*
 * Draws one view's effect quads over the opaque image, batch by batch in list order. The
 * constructor prepares a vertex array whose attributes advance once per quad. Paint uploads all
 * quads into one buffer, and for each non-empty batch BindQuads points those attributes at the
 * batch's first quad before the draw.
 */
using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>Draws transparent effects after the opaque pass.</summary>
internal sealed unsafe class EffectPainter : IDisposable
{
    private readonly ShaderProgram program = new(["Bend.glsl", "Effect.vert"], ["Effect.frag"]);
    private readonly uint vertexArray = Rlgl.LoadVertexArray();
    private readonly InstanceBuffer<EffectQuad> quads = new();

    public EffectPainter()
    {
        Rlgl.EnableVertexArray(vertexArray);
        // With a divisor of 1, the six vertices of a quad all read the same attribute values.
        for (uint i = 0; i < 8; i++)
        {
            Rlgl.EnableVertexAttribute(i);
            Rlgl.SetVertexAttributeDivisor(i, 1);
        }
    }

    public void Paint(in CameraView view, EffectList effects, WorldEnvironment environment)
    {
        if (effects.Quads.Length == 0) return;
        OpenGl.SetBlendMode(BlendMode.AlphaPremultiply);
        quads.Upload(effects.Quads);
        program.Use();
        program.Set("viewProjection", view.ViewProjection);
        program.Set(view.Bend);
        program.Set("cameraPosition", view.Position);
        program.Set("hazeColor", environment.HazeColor);
        program.Set("hazeRange", environment.HazeRange(view));
        program.Set("spriteTexture", 0);

        Rlgl.DisableBackfaceCulling();
        // Quads leave the depth buffer untouched, so a transparent quad can't hide one drawn
        // later.
        Rlgl.DisableDepthMask();
        Rlgl.EnableVertexArray(vertexArray);
        // SetVertexAttribute records the buffer bound at that moment, so this must come before
        // BindQuads.
        Rlgl.EnableVertexBuffer(quads.Id);
        for (var i = 0; i < effects.Batches.Length; i++)
        {
            var batch = effects.Batches[i];
            var count = effects.EndOf(i) - effects.Batches[i].First;
            if (count == 0) continue;
            if (batch.IsOnTop) Rlgl.DisableDepthTest();
            else Rlgl.EnableDepthTest();
            Rlgl.EnableTexture(batch.Texture);
            BindQuads(batch.First);
            Rlgl.DrawVertexArrayInstanced(0, 6, count);
        }
        Rlgl.DisableTexture();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadVertexArray(vertexArray);
        quads.Dispose();
    }

    // OpenGL 3.3 cannot start an instanced draw at an offset, so the attributes start there instead.
    private static void BindQuads(int first)
    {
        // A quad takes 64 bytes: four rows of a Vector3 and a four-byte value. With first = 10 the
        // rows start at 640, 656, 672 and 688, and Glow lies at 700.
        var offset = first * sizeof(EffectQuad);
        for (uint row = 0; row < 4; row++, offset += sizeof(Vector4))
        {
            Rlgl.SetVertexAttribute(row, 3, Rlgl.FLOAT, false, sizeof(EffectQuad), offset);
            // Rows 0 and 1 end in colors, normalized to [0, 1]. Row 2 ends in Shape, whose bytes
            // keep their whole values, and row 3 in a float.
            var (type, size) = row == 3 ? (Rlgl.FLOAT, 1) : (Rlgl.UNSIGNED_BYTE, 4);
            Rlgl.SetVertexAttribute(4 + row, size, type, row < 2, sizeof(EffectQuad), offset + sizeof(Vector3));
        }
    }
}
