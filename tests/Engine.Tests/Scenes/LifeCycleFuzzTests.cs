/*
 * Applies random life cycle operations from inside callbacks and checks that every component still
 * receives its callbacks in a valid order. For each seed the test creates a host with six
 * FuzzComponents and steps it for 12 frames. Each callback may run an operation on any registered
 * component, which can trigger further callbacks and so further operations. After each frame, the
 * recorded histories are compared with the state of the components and with the scene trees.
 */
namespace Skirmish.Engine.Tests.Scenes;

public sealed class LifeCycleFuzzTests
{
    [Fact]
    public void Callback_order_stays_valid_under_random_changes_from_callbacks()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            using var host = new Host(new HostOptions { Seed = seed, Assemblies = [typeof(LifeCycleFuzzTests).Assembly] });
            host.Log.PrintToConsole = false;
            // Warnings are tolerated because random operations may be refused, but any other entry
            // fails the run and names the seed that repeats it.
            host.Log.Written += line => Assert.True(line.Level == LogLevel.Warning, $"Seed {seed}: {line.Text}{line.StackTrace}");
            for (var i = 0; i < 6; i++) host.Scenes.Active.Add(new FuzzComponent());
            for (var frame = 0; frame < 12; frame++)
            {
                // The budget is renewed each frame and ranges from 0 to 24. Seeds divisible by 25
                // therefore run without any changes.
                FuzzComponent.OperationsLeft.Value = seed % 25;
                host.Step();
                var present = host.Scenes.Loaded.Append(host.Scenes.Persistent)
                    .SelectMany(scene => scene.Roots).SelectMany(root => root.SelfAndDescendants())
                        .SelectMany(sceneObject => sceneObject.Components).ToHashSet();
                foreach (var component in FuzzComponent.All.Value)
                {
                    var history = $"{component.History} (seed {seed}, frame {frame})";
                    // The space after the letters anchors the end of the history. An active
                    // component ends with an open e, as in "cede"; a living inactive one has
                    // closed pairs, as in "ced". A dead one is either empty, having never been
                    // created, or complete, as in "cedx"; "cex" fails because the disable is
                    // missing.
                    Assert.Matches(component.IsActive ? "^c(ed)*e " : component.IsAlive() ? "^c(ed)* " : "^(c(ed)*x)? ", history);
                    // Being alive and being reachable from a scene must agree, so neither lost nor
                    // leftover components pass.
                    Assert.True(component.IsAlive() == present.Contains(component), history);
                }
            }
        }
    }

    [Template("Test/FuzzScene")]
    private static void FuzzScene(Scene scene) =>
        scene.Has(new FuzzComponent(), new FuzzComponent().Has(new FuzzComponent()), new FuzzComponent());
}

/// <summary>Applies a random operation to a random component in every callback.</summary>
internal sealed class FuzzComponent : Component
{
    public static readonly HostLocal<List<FuzzComponent>> All = new(() => []);
    public static readonly HostLocal<int> OperationsLeft = new(() => 0);
    private static readonly HostLocal<Pool<FuzzComponent>> pool =
        new(() => new Pool<FuzzComponent>(() => Host.Current.Scenes.Active.Add(new FuzzComponent())));

    /// <summary>
    /// Registering in the constructor also covers components that are destroyed before any callback
    /// reaches them.
    /// </summary>
    public FuzzComponent() => All.Value.Add(this);

    /// <summary>
    /// Gives components passed to Has an object of their own, so that operations build deeper
    /// trees. AddComponent in case 6 covers several components on one object.
    /// </summary>
    protected internal override bool HasOwnObject => true;

    /// <summary>One letter per callback received: c = created, e = enabled, d = disabled, x = destroyed.</summary>
    public string History { get; private set; } = "";

    protected override void OnCreated() => Record('c');
    protected override void OnEnabled() => Record('e');
    protected override void OnDisabled() => Record('d');
    protected override void OnDestroyed() => Record('x');
    protected override void OnUpdate() => RunRandomOperation();
    protected override void OnLateUpdate() => RunRandomOperation();

    private void Record(char letter)
    {
        // The letter is recorded first, because the operation may cause more callbacks on this
        // same component.
        History += letter;
        RunRandomOperation();
    }

    private void RunRandomOperation()
    {
        var random = Host.Current.Random;
        var target = random.Pick(All.Value);
        // Only the object must be alive. The component may already be destroyed, so operations
        // also reach dead components on living objects.
        if (OperationsLeft.Value <= 0 || random.Chance(0.5f) || !target.Object.IsAlive()) return;
        // Counted before the operation runs, since its callbacks come back here; this bounds the
        // recursion.
        OperationsLeft.Value--;
        switch (random.Range(0, 13))
        {
            case 0: target.Object.SetActive(!target.Object.IsActiveSelf); break;
            case 1: target.IsEnabled = !target.IsEnabled; break;
            case 2: target.Object.Destroy(); break;
            case 3: target.Object.DestroyNow(); break;
            case 4: target.Destroy(); break;
            case 5: target.Has(new FuzzComponent().Has(new FuzzComponent())); break;
            case 6: target.Object.AddComponent(new FuzzComponent()); break;
            case 7: target.Object.SetParent(null); break;
            case 8: Host.Current.Scenes.Persistent.Add(target); break;
            case 9: pool.Value.Return(target); break;
            case 10: pool.Value.Rent(); break;
            // Loading replaces the scene contents, so a second draw makes it five times rarer than
            // the other operations.
            case 11: if (random.Chance(0.2f)) Host.Current.Scenes.Load("Test/FuzzScene"); break;
            case 12:
                // This callback may be OnDestroyed, so the own object can be dead. The other two
                // conditions prevent a cycle in the tree.
                if (Object.IsAlive() && target.Object != Object && !target.Object.IsDescendantOf(Object))
                    Object.SetParent(target.Object);
                break;
        }
    }
}
