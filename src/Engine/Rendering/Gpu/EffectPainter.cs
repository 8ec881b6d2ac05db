using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>Draws transparent effects after the opaque pass.</summary>
internal sealed unsafe class EffectPainter : IDisposable
{
    private readonly ShaderProgram program = new(["Effect.vert"], ["Effect.frag"]);
    private readonly uint vertexArray = Rlgl.LoadVertexArray();
    private uint vertexBuffer;
    private int capacity;

    public void Paint(in CameraView view, EffectList effects, WorldEnvironment environment)
    {
        if (effects.Vertices.Length == 0) return;
        OpenGl.SetBlendMode(BlendMode.AlphaPremultiply);
        Upload(effects.Vertices);
        program.Use();
        program.Set("viewProjection", view.ViewProjection);
        program.Set("cameraPosition", view.Position);
        program.Set("hazeColor", environment.HazeColor);
        program.Set("hazeRange", environment.HazeRange(view));
        program.Set("spriteTexture", 0);

        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        Rlgl.EnableVertexArray(vertexArray);
        foreach (ref readonly var batch in effects.Batches)
        {
            if (batch.IsOnTop) Rlgl.DisableDepthTest();
            else Rlgl.EnableDepthTest();
            Rlgl.EnableTexture(batch.Texture);
            Rlgl.DrawVertexArray(batch.First, batch.Count);
        }
        Rlgl.DisableTexture();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadVertexArray(vertexArray);
        if (vertexBuffer != 0) Rlgl.UnloadVertexBuffer(vertexBuffer);
    }

    private void Upload(ReadOnlySpan<EffectVertex> vertices)
    {
        if (vertices.Length > capacity) Grow(vertices.Length);
        fixed (EffectVertex* data = vertices)
            Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * sizeof(EffectVertex), 0);
    }

    private void Grow(int vertices)
    {
        if (vertexBuffer != 0) Rlgl.UnloadVertexBuffer(vertexBuffer);
        capacity = (int)BitOperations.RoundUpToPowerOf2((uint)vertices);
        Rlgl.EnableVertexArray(vertexArray);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, capacity * sizeof(EffectVertex), true);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(EffectVertex), 0);
        Rlgl.SetVertexAttribute(1, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(EffectVertex), 12);
        Rlgl.SetVertexAttribute(2, 2, Rlgl.FLOAT, false, sizeof(EffectVertex), 16);
        Rlgl.SetVertexAttribute(3, 2, Rlgl.FLOAT, false, sizeof(EffectVertex), 24);
        Rlgl.SetVertexAttribute(4, 1, Rlgl.FLOAT, false, sizeof(EffectVertex), 32);
        for (uint i = 0; i < 5; i++) Rlgl.EnableVertexAttribute(i);
    }
}
