using Skirmish.Battle.Map;

namespace Skirmish.Gallery;

/// Puts one thing where it can be seen: screens on a page, things of the world under the sun.
internal static class Stage
{
    /// What can be shown.
    public static IEnumerable<string> Keys(AssetCatalogue assets) =>
        assets.Templates.Select(template => template.Key).Concat(assets.Keys.Where(key => key.StartsWith("Models/")))
            .Concat(assets.Keys.Where(key => key.StartsWith("levels/") && key.EndsWith(".json")).Select(key => Path.GetFileNameWithoutExtension(key)));

    public static void Show(Host host, string key, string? biome = null)
    {
        if (host.Assets.Has($"levels/{key}"))
        {
            SingleLevel.Open(key, biome).Forget();
            return;
        }
        if (host.Assets.TryGet<Mesh>(key, out var mesh))
        {
            Exhibit(host, host.Scenes.Active.Add(new Model(mesh) { Tint = Color.Hex("#3B8CF5") }).Object);
            return;
        }
        Samples.Showroom.Biome = biome;
        var template = host.Assets.Template(key);
        if (template.RootType == typeof(Scene)) host.Scenes.Load(key).Forget();
        else if (template.Copy.Transform is not RectTransform) Exhibit(host, template.Instantiate());
        else if (template.Copy.Get<CanvasRoot>() != null) template.Instantiate();
        else template.Instantiate(host.Scenes.Active.Add(new CanvasRoot()).Object);
    }

    // From the front left and above, as far away as the thing is large.
    private static void Exhibit(Host host, SceneObject thing)
    {
        var corners = thing.FindAll<Model>().Where(model => model.Mesh != null)
            .SelectMany(model => new[] { model.Mesh!.Least, model.Mesh.Most }.Select(model.Transform.ToWorld)).ToList();
        var (least, most) = corners.Count == 0
            ? (-Vector3.One, Vector3.One)
            : (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        var camera = new Camera { FieldOfView = 30 }.Tagged("MainCamera").Turned(205, 30);
        camera.Transform.Position = (least + most) / 2 - camera.Transform.Forward * Vector3.Distance(least, most) * 3;
        host.Scenes.Active.Add(camera);
        host.World.Surroundings = host.World.Surroundings with { WaterLevel = least.Y - 0.01f, HazeDepth = 1000 };
    }
}
