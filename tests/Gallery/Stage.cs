/*
 * Puts one asset into the running host so that it can be looked at. Show tries the key as a level,
 * then as a mesh, and last as a template, whose root decides between loading a scene, placing an
 * object before a camera and putting UI on a canvas. Keys supplies the list to choose from; false
 * sorts before true, so keys that begin with a digit end up last.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Flow;

namespace Skirmish.Gallery;

/// <summary>Shows one asset: UI on a canvas, world objects in front of a camera.</summary>
internal static class Stage
{
    /// <summary>The biome of the sample scenes; null selects the first.</summary>
    public static readonly HostLocal<string?> Biome = new(() => null);

    /// <summary>Keys of all templates, models and levels. Those that are only an id come last.</summary>
    public static IEnumerable<string> Keys(AssetCatalog assets) =>
        assets.Templates.Select(template => template.Key).Concat(assets.Keys.Where(key => key.StartsWith("Models/")))
            .Concat(assets.Keys.Where(key => key.StartsWith("levels/") && key.EndsWith(".json"))
            .Select(key => Path.GetFileNameWithoutExtension(key))).OrderBy(key => char.IsAsciiDigit(key[0]));

    public static void Show(Host host, string key, string? biome = null, IReadOnlyList<string>? units = null)
    {
        if (host.Assets.Contains($"levels/{key}"))
        {
            SingleLevel.Open(key, biome, setup: new SingleLevelSetup { PlayerUnits = units ?? [], EnemyUnits = units ?? [] })
                .Forget();
            return;
        }
        if (host.Assets.TryGet<Mesh>(key, out var mesh))
        {
            FrameWithCamera(host, host.Scenes.Active.Add(new Model(mesh) { Tint = Color.Hex("#3B8CF5") }).Object);
            return;
        }
        // Set before the template is looked up and built, so that code running during either step
        // already finds the value. The level branch hands its biome over as an argument instead.
        Biome.Value = biome;
        var template = host.Assets.GetTemplate(key);
        // A prototype that brings its own CanvasRoot is placed as it is; other UI gets a new
        // canvas as its parent.
        if (template.RootType == typeof(Scene)) host.Scenes.Load(key).Forget();
        else if (template.Prototype.Transform is not RectTransform) FrameWithCamera(host, template.Instantiate());
        else if (template.Prototype.GetComponent<CanvasRoot>() != null) template.Instantiate();
        else template.Instantiate(host.Scenes.Active.Add(new CanvasRoot()).Object);
    }

    // Frames the object from the upper front left.
    private static void FrameWithCamera(Host host, SceneObject target)
    {
        var corners = target.FindAllInChildren<Model>().Where(model => model.Mesh != null)
            .SelectMany(model => new[] { model.Mesh!.BoundsMin, model.Mesh.BoundsMax }.Select(model.Transform.ToWorld)).ToList();
        // Without a mesh there is nothing to measure, so a cube from -1 to 1 stands in.
        var (min, max) = corners.Count == 0
            ? (-Vector3.One, Vector3.One)
            : (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        var camera = new Camera { FieldOfView = 30 }.Tagged("MainCamera").Rotated(205, 30);
        // Steps back from the centre by three diagonals of the box. At 30 degrees the view there
        // spans 2 * 3 * tan(15°), about 1.6 diagonals.
        camera.Transform.Position = (min + max) / 2 - camera.Transform.Forward * Vector3.Distance(min, max) * 3;
        host.Scenes.Active.Add(camera);
        host.World.WorldEnvironment = host.World.WorldEnvironment with { WaterLevel = min.Y - 0.01f, HazeDepth = 1000 };
    }
}
