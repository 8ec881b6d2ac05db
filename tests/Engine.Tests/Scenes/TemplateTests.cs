/*
 * Checks how templates, scenes and data files are built, linked, instantiated and reported when
 * broken. The host of each test finds the methods of TestTemplates through their attributes,
 * because this assembly is listed in HostOptions.Assemblies. Those methods fill in trees of Lamp,
 * Street, Bulb and Collector components, whose fields the engine links and validates. The tests
 * then get or instantiate them by key and inspect the trees, links and error messages. Calls such
 * as Load go through host.Run, which drives the host until they complete.
 */
namespace Skirmish.Engine.Tests.Scenes;

public sealed class TemplateTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(TemplateTests).Assembly] });

    public void Dispose() => host.Dispose();

    [Fact]
    public void Each_instance_is_a_separate_tree_with_resolved_links()
    {
        var template = host.Assets.Get<Lamp>("Test/Lamp.prefab");
        // Getting a template builds its tree without running the creation callbacks.
        Assert.False(template.WasCreated);
        Assert.Equal("Lamp", template.Object.Name);

        var instantiated = new List<(SceneObject, bool)>();
        // Records whether the event comes before OnCreated. An instance without a Lamp counts as
        // created, which makes the comparison below fail.
        host.Assets.Instantiating += instance => instantiated.Add((instance, instance.GetComponent<Lamp>()?.WasCreated ?? true));
        var a = template.Instantiate();
        var b = template.Instantiate(a.Object);
        Assert.Equal([(a.Object, false), (b.Object, false)], instantiated);
        Assert.NotSame(a.bulb, b.bulb);
        // The link was set on the template, but in the instance it must lead to the bulb of the
        // instance's own tree.
        Assert.Same(a.bulb, a.Object.FindChild("Shade/Bulb")!.GetComponent<Bulb>());
        // The template assigns just bulb; the array is filled with the tree's three bulbs. b hangs
        // below a by now, and its bulbs must not be counted.
        Assert.Equal(3, a.bulbs.Length);
        // A nullable link is optional and stays null, even though bulbs are available.
        Assert.Null(a.spare);
        Assert.True(a.WasCreated && a.IsActive);
    }

    [Fact]
    public void Only_template_roots_can_be_instantiated()
    {
        var lamp = host.Assets.Instantiate<Lamp>("Test/Lamp.prefab");
        var error = Assert.Throws<InvalidOperationException>(() => lamp.bulb.Instantiate());
        Assert.StartsWith("Lamp/Shade/Bulb is not the root of a template.", error.Message);
        // The bulb sits on the root object here, but it was added to the instance and belongs to
        // no template.
        Assert.Throws<InvalidOperationException>(() => lamp.Object.AddComponent<Bulb>().Instantiate());
        // The failed calls must leave nothing behind in the scene.
        Assert.Single(host.Scenes.Active.Roots);
    }

    [Fact]
    public void Nested_and_linked_templates_are_instantiated_without_the_outer_tree()
    {
        var street = host.Assets.Instantiate<Street>("Test/Street.prefab");
        Assert.Same(street.Object, street.first.Object.Parent);
        // The nested lamp is part of the street and was created with it, while itemTemplate still
        // refers to the template itself.
        Assert.True(street.first.WasCreated);
        Assert.False(street.itemTemplate.WasCreated);

        foreach (var lamp in new[] { street.first.Instantiate(), street.itemTemplate.Instantiate() })
        {
            Assert.Null(lamp.Object.Parent);
            Assert.True(lamp.bulb.Object.IsDescendantOf(lamp.Object));
        }
        // Built counts the runs of Street's constructor, so 1 shows that copying a nested lamp did
        // not build the street again.
        Assert.Equal(1, Street.Built.Value);
    }

    [Fact]
    public void Instance_starts_inactive_if_the_template_root_is_inactive()
    {
        var template = host.Assets.Get<Lamp>("Test/Lamp.prefab");
        // Changes the template held by this test's host, so the lamps of other tests are not
        // affected.
        template.Object.SetActive(false);
        Assert.False(template.Instantiate().IsActive);
    }

    [Theory]
    [InlineData("Test/NoBulb.prefab", "Template \"Test/NoBulb.prefab\": Lamp.bulb is not set.")]
    [InlineData("Test/TwoBulbs.prefab",
        "Template \"Test/TwoBulbs.prefab\": Lamp.bulb is not set, and the tree has more than one Bulb.")]
    [InlineData("Test/ForeignLink.prefab", "Template \"Test/ForeignLink.prefab\": Lamp.bulb points outside the tree.")]
    [InlineData("Test/Broken.prefab", "Template \"Test/Broken.prefab\" cannot be built: No wire.")]
    [InlineData("Test/Recursive.prefab", "Template \"Test/Recursive.prefab\" contains itself.")]
    [InlineData("Test/Broken.mesh", "\"Test/Broken.mesh\" cannot be created: No clay.")]
    [InlineData("Lamp.prefab", "There is no asset \"Lamp.prefab\". Did you mean \"Test/Lamp.prefab\"?")]
    [InlineData("Test/Scene", "\"Test/Scene\" is a scene; use Scenes.Load.")]
    public void Load_error_names_the_key_and_the_problem(string key, string message)
    {
        var error = Assert.Throws<AssetException>(() => host.Run(() => host.Assets.Load<Lamp>(key)));
        Assert.Equal(message, error.Message);
        // TryGet reports the same problem by its result instead of an exception, also after a load
        // of that key has failed.
        Assert.False(host.Assets.TryGet<Lamp>(key, out _));
    }

    [Fact]
    public void Scenes_load_replacing_or_additively()
    {
        var scene = host.Run(() => host.Scenes.Load("Test/Scene"));
        var lamp = host.Scenes.Find<Lamp>()!;
        Assert.True(lamp.WasCreated);
        Assert.Same(lamp.Object, host.Scenes.FindObjectsWithTag("light").Single());
        host.Run(() => host.Scenes.Load("Test/Scene", additive: true));
        Assert.Equal(2, host.Scenes.FindAll<Lamp>().Count());
        // Replaces both loaded scenes, so one lamp remains instead of three.
        host.Run(() => host.Scenes.Load("Test/Scene"));
        host.Step();
        Assert.False(scene.IsLoaded || lamp.IsAlive());
        Assert.Single(host.Scenes.FindAll<Lamp>());
    }

    [Fact]
    public void Root_can_reparent_and_destroy_other_roots_during_scene_load()
    {
        host.Run(() => host.Scenes.Load("Test/Collection"));
        // The collector takes two lamps as children and destroys the third, so it is the only root
        // left.
        var collector = Assert.Single(host.Scenes.Active.Roots).GetComponent<Collector>()!;
        Assert.Equal(2, collector.Object.Children.Count);
        // The collector comes first in the scene and moves the lamps during its own creation. They
        // must still get their creation callback afterwards.
        Assert.All(collector.Object.FindAllInChildren<Lamp>(), lamp => Assert.True(lamp.WasCreated));
    }

    [Fact]
    public void Data_files_load_by_key_and_keys_cannot_escape_the_folder()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            Directory.CreateDirectory(Path.Combine(folder.FullName, "content", "Settings"));
            // This file exists just outside the content folder, so the check of "../secret" cannot
            // succeed merely because nothing is there.
            File.WriteAllText(Path.Combine(folder.FullName, "secret.json"), "{}");
            File.WriteAllText(Path.Combine(folder.FullName, "content", "Settings", "Power.json"), """{ "Watts": 40 }""");
            File.WriteAllText(Path.Combine(folder.FullName, "content", "Settings", "Bad.json"), "{ \"Watts\":\n  forty }");
            using var other = new Host(new HostOptions { ContentFolder = Path.Combine(folder.FullName, "content") });

            // The extension in the key need not match the file: Power.asset and plain Power both
            // find Power.json. The requested type decides between parsed data and raw text.
            Assert.Equal(40, other.Assets.Get<PowerSettings>("Settings/Power.asset").Watts);
            Assert.Contains("Watts", other.Assets.Get<string>("Settings/Power"));
            // The folder name serves as the label. The broken file is listed too, because its
            // contents matter only when it is read.
            Assert.Equal(["Settings/Bad.json", "Settings/Power.json"], other.Assets.KeysWithLabel("Settings"));
            Assert.False(other.Assets.Contains("../secret"));
            var error = Assert.Throws<AssetException>(() => other.Assets.Get<PowerSettings>("Settings/Bad"));
            Assert.Contains("\"Settings/Bad\" cannot be read", error.Message);
            Assert.Contains("line 2", error.Message);
        }
        finally { folder.Delete(recursive: true); }
    }

    private sealed record PowerSettings(int Watts);
}

internal sealed class Bulb : Component;

internal sealed class Lamp : Component
{
    public Bulb bulb = null!;
    public Bulb[] bulbs = null!;
    public Bulb? spare = null;

    public bool WasCreated { get; private set; }

    protected override void OnCreated() => WasCreated = true;
}

internal sealed class Street : Component
{
    public static readonly HostLocal<int> Built = new(() => 0);

    public Lamp first = null!;
    /// <summary>
    /// Runs whenever a Street is constructed, so a current host is required. The field refers to a
    /// template outside the street's tree, which is allowed, unlike the link in ForeignLink.
    /// </summary>
    public Lamp itemTemplate = Host.Current.Assets.Get<Lamp>("Test/Lamp.prefab");

    public Street() => Built.Value++;
}

/// <summary>On creation, reparents two of the scene's lamps and destroys the third.</summary>
internal sealed class Collector : Component
{
    protected override void OnCreated()
    {
        // Relies on all three lamps being findable in the scene before their own creation
        // callbacks have run.
        var lamps = Object.Scene!.FindAll<Lamp>();
        lamps[0].Object.SetParent(Object);
        lamps[1].Object.SetParent(Object);
        lamps[2].Object.DestroyNow();
    }
}

internal static class TestTemplates
{
    /// <summary>
    /// A bulb that belongs to no template tree, so linking to it must be rejected.
    /// </summary>
    private static readonly HostLocal<Bulb> foreignBulb = new(() => new Bulb().Named("Foreign"));

    [Template("Test/Lamp.prefab")]
    private static void Lamp(Lamp lamp) => lamp.Has(
        new Shade().Named("Shade").Has(
            lamp.bulb = new Bulb().Named("Bulb"),
            new Bulb().Named("Second"),
            new Bulb().Named("Third")));

    [Template("Test/Street.prefab")]
    private static void Street(Street street) =>
        street.Has(street.first = Template.Nest<Lamp>("Test/Lamp.prefab"), Template.Nest<Lamp>("Test/Lamp.prefab"));

    [Template("Test/Recursive.prefab")]
    private static void Recursive(Lamp lamp) => lamp.Has(Template.Nest<Lamp>("Test/Recursive.prefab"));

    [Template("Test/NoBulb.prefab")]
    private static void NoBulb(Lamp lamp) => lamp.Has(new Shade());

    [Template("Test/TwoBulbs.prefab")]
    private static void TwoBulbs(Lamp lamp) => lamp.Has(new Bulb(), new Bulb());

    [Template("Test/ForeignLink.prefab")]
    private static void ForeignLink(Lamp lamp) => lamp.bulb = foreignBulb.Value;

    [Template("Test/Broken.prefab")]
    private static void Broken(Lamp lamp) => throw new InvalidOperationException("No wire.");

    [Asset("Test/Broken.mesh")]
    private static object BrokenMesh() => throw new InvalidOperationException("No clay.");

    [Template("Test/Scene")]
    private static void Scene(Scene scene) => scene.Has(new Lamp().Tagged("light").Has(new Bulb()));

    [Template("Test/Collection")]
    private static void Collection(Scene scene) =>
        scene.Has(new Collector(), new Lamp().Has(new Bulb()), new Lamp().Has(new Bulb()), new Lamp().Has(new Bulb()));

    private sealed class Shade : Component;
}
