/*
 * Builds an OpenGL program from embedded shader sources and sets its uniforms by name. The
 * constructor joins each stage's files, compiles both stages and throws if that fails. The Set
 * overloads find the uniform through GetLocation, which asks OpenGL once per name and then answers
 * from a dictionary.
 */
using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>
/// A vertex and a fragment shader, each concatenated from files in the Shaders folder. Call <see cref="Use"/> before setting
/// uniforms.
/// </summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly Dictionary<string, int> locations = [];
    private readonly uint id;

    public ShaderProgram(ReadOnlySpan<string> vertexFiles, ReadOnlySpan<string> fragmentFiles)
    {
        using var vertex = new Utf8Buffer(ReadSource(vertexFiles));
        using var fragment = new Utf8Buffer(ReadSource(fragmentFiles));
        id = Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
        // On a compile error, raylib logs it and returns its default shader.
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"Shader failed to compile: {string.Join(", ", fragmentFiles.ToArray())}.");
    }

    /// <summary>
    /// Uniform writes go to the active program, so a Set call made while another program is active
    /// would change that one instead.
    /// </summary>
    public void Use() => Rlgl.EnableShader(id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Color value) => Set(name, new Vector3(value.R, value.G, value.B));
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);
    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    /// <summary>
    /// System.Numerics keeps the translation in the fourth row, raylib in the fourth column, hence
    /// the transpose.
    /// </summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(GetLocation(name), Matrix4x4.Transpose(value));

    /// <summary>Sets the uniforms of Bend.glsl.</summary>
    public void Set(in WorldBend bend)
    {
        Set("_GlobalBendPoint", new Vector4(bend.Point, 0));
        Set("_GlobalBendAngle", bend.Angle);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(id);

    private void Set(string name, void* value, ShaderUniformDataType type) =>
        Rlgl.SetUniform(GetLocation(name), value, (int)type, 1);

    private int GetLocation(string name)
    {
        if (locations.TryGetValue(name, out var location)) return location;
        using var text = new Utf8Buffer(name);
        // An unknown or optimized-out name yields -1, which is cached too. OpenGL ignores writes
        // to that location, so a misspelled name raises no error.
        return locations[name] = Rlgl.GetLocationUniform(id, text.AsPointer());
    }

    private static string ReadSource(ReadOnlySpan<string> files)
    {
        // GLSL wants the version directive before any other code, so the files must not contain
        // their own. They are joined in the given order, so helpers go before the code that calls
        // them.
        var source = "#version 330 core\n";
        foreach (var file in files)
        {
            using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)
                ?? throw new FileNotFoundException($"Shader file \"{file}\" not found.");
            source += new StreamReader(stream).ReadToEnd();
        }
        return source;
    }
}
