/*
 * Compiles a vertex and a fragment shader from embedded text resources into one program and feeds
 * it uniform values. The constructor joins and compiles the sources; afterwards Use must come
 * before Set, because uniforms go to the program that is currently enabled. All setters find their
 * uniform through Place, which remembers locations by name.
 */
using Raylib_cs;

namespace Skirmish.Engine.Rendering;

/// A pair of shaders, each put together from files of the folder Shaders. Values are set by name while it is in use.
internal sealed unsafe class ShaderProgram : IDisposable
{
    /// <summary>
    /// Uniform locations by name, filled on first use. They stay valid because the program is
    /// linked only once.
    /// </summary>
    private readonly Dictionary<string, int> places = [];
    private readonly uint id;

    public ShaderProgram(ReadOnlySpan<string> vertexFiles, ReadOnlySpan<string> fragmentFiles)
    {
        using var vertex = new Utf8Buffer(Source(vertexFiles));
        using var fragment = new Utf8Buffer(Source(fragmentFiles));
        id = Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
        // What does not compile is reported, and replaced by a shader that cannot draw the world.
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics driver does not accept {string.Join(", ", fragmentFiles.ToArray())}.");
    }

    public void Use() => Rlgl.EnableShader(id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    /// <summary>
    /// Alpha is dropped, so the shader must declare a vec3.
    /// </summary>
    public void Set(string name, Color value) => Set(name, new Vector3(value.R, value.G, value.B));
    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    /// <summary>
    /// System.Numerics keeps the translation in the fourth row, while raylib expects it in the
    /// fourth column.
    /// </summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    public void Dispose() => Rlgl.UnloadShaderProgram(id);

    private void Set(string name, void* value, ShaderUniformDataType type) => Rlgl.SetUniform(Place(name), value, (int)type, 1);

    private int Place(string name)
    {
        if (places.TryGetValue(name, out var place)) return place;
        using var text = new Utf8Buffer(name);
        // A name that the program lacks gives -1, which is cached as well; OpenGL ignores values
        // set there.
        return places[name] = Rlgl.GetLocationUniform(id, text.AsPointer());
    }

    private static string Source(ReadOnlySpan<string> files)
    {
        // GLSL wants the version before any other code, so it is written once here, and files must
        // appear after those they depend on.
        var source = "#version 330 core\n";
        foreach (var file in files)
        {
            using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)
                ?? throw new FileNotFoundException($"There is no shader file \"{file}\".");
            source += new StreamReader(stream).ReadToEnd();
        }
        return source;
    }
}
