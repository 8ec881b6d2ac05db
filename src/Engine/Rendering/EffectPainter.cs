/*
 * Uploads a picture's effect corners into one vertex buffer and draws them batch by batch, in list
 * order. Paint sets blending, shader values and render state, then lets each batch choose its
 * texture and depth test. The buffer is created at the first upload and replaced only when the
 * corners outgrow it.
 */
using Raylib_cs;

namespace Skirmish.Engine.Rendering;

/// Draws all that may be seen through, on top of what is solid.
internal sealed unsafe class EffectPainter : IDisposable
{
    private readonly ShaderProgram program = new(["Effect.vert"], ["Effect.frag"]);
    private readonly uint array = Rlgl.LoadVertexArray();
    private uint buffer;
    private int room;

    public void Paint(in Eye eye, EffectList effects, Surroundings around)
    {
        if (effects.Corners.Length == 0) return;
        // The shader's color is added as it is, and only what lies behind is scaled by 1 - alpha.
        OpenGl.Blend(BlendMode.AlphaPremultiply);
        Load(effects.Corners);
        program.Use();
        program.Set("viewProjection", eye.ToClip);
        program.Set("cameraPosition", eye.Position);
        program.Set("hazeColor", around.Haze);
        program.Set("hazeRange", around.HazeRange(eye));
        program.Set("spriteTexture", 0);

        Rlgl.DisableBackfaceCulling();
        // Effects write no depth, so one drawn earlier cannot hide a later one behind it.
        Rlgl.DisableDepthMask();
        Rlgl.EnableVertexArray(array);
        foreach (ref readonly var batch in effects.Batches)
        {
            if (batch.IsOnTop) Rlgl.DisableDepthTest();
            else Rlgl.EnableDepthTest();
            Rlgl.EnableTexture(batch.Texture);
            Rlgl.DrawVertexArray(batch.First, batch.Count);
        }
        // Culling and depth writes are switched back on for whatever is drawn next.
        Rlgl.DisableTexture();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadVertexArray(array);
        if (buffer != 0) Rlgl.UnloadVertexBuffer(buffer);
    }

    private void Load(ReadOnlySpan<EffectCorner> corners)
    {
        if (corners.Length > room) MakeRoom(corners.Length);
        fixed (EffectCorner* data = corners) Rlgl.UpdateVertexBuffer(buffer, data, corners.Length * sizeof(EffectCorner), 0);
    }

    private void MakeRoom(int corners)
    {
        if (buffer != 0) Rlgl.UnloadVertexBuffer(buffer);
        // Rounding up, 1500 corners to 2048 for example, keeps slowly growing effects from
        // replacing the buffer at every picture.
        room = (int)BitOperations.RoundUpToPowerOf2((uint)corners);
        // The vertex array records the buffer and layout set below, so it must be bound first, and
        // a new buffer needs them set again.
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, room * sizeof(EffectCorner), true);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(EffectCorner), 0);
        // Offsets follow EffectCorner's fields: 12 bytes of position, 4 of color, 8 of spot, 8 of
        // pattern, 4 of shape. Color bytes reach the shader as 0 to 1.
        Rlgl.SetVertexAttribute(1, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(EffectCorner), 12);
        Rlgl.SetVertexAttribute(2, 2, Rlgl.FLOAT, false, sizeof(EffectCorner), 16);
        Rlgl.SetVertexAttribute(3, 2, Rlgl.FLOAT, false, sizeof(EffectCorner), 24);
        Rlgl.SetVertexAttribute(4, 1, Rlgl.FLOAT, false, sizeof(EffectCorner), 32);
        for (uint i = 0; i < 5; i++) Rlgl.EnableVertexAttribute(i);
    }
}
