/*
 * Builds and owns the two shader programs for one level of detail, fixed at construction. Low
 * detail adds a source file before the lighting code for models, but swaps the fragment shader for
 * water.
 */
namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>The model and water shaders of one level of detail.</summary>
internal sealed class LitShaders(bool isLowDetail) : IDisposable
{
    public bool IsLowDetail => isLowDetail;

    public ShaderProgram Models { get; } = new(["Bend.glsl", "Instance.glsl", "Model.vert"],
        isLowDetail ? ["LowDetail.glsl", "Light.glsl", "Model.frag"] : ["Light.glsl", "Model.frag"]);

    public ShaderProgram Water { get; } = new(["Water.vert"], ["Light.glsl", isLowDetail ? "WaterLowDetail.frag" : "Water.frag"]);

    public void Dispose()
    {
        Models.Dispose();
        Water.Dispose();
    }
}
