/*
 * Lets components interfere with each other at random and checks that their life callbacks still
 * come in a valid order. The test makes one host per seed, adds six rascals and steps twelve
 * frames. Each callback of a rascal may play a prank on a random victim, and that can set off
 * further callbacks and pranks inside the first one. A rascal records its own callbacks as letters
 * in Life. After each frame the test compares those letters with the rascal's state and with what
 * the scenes contain.
 */
namespace Skirmish.Engine.Tests;

/// Callbacks do whatever they like to each other; life keeps its order all the same.
public sealed class UnrulyLifeTests
{
    [Fact]
    public void Life_keeps_its_order_whatever_callbacks_do()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            using var host = new Host(new HostOptions { Seed = seed, Assemblies = [typeof(UnrulyLifeTests).Assembly] });
            host.Log.IsPrinted = false;
            // Only warnings may be logged. A line of another level fails the test and names the
            // seed, with which the run can be repeated.
            host.Log.Written += line => Assert.True(line.Level == LogLevel.Warning, $"Seed {seed}: {line.Text}{line.Trace}");
            for (var i = 0; i < 6; i++) host.Scenes.Active.Add(new Rascal());
            for (var frame = 0; frame < 12; frame++)
            {
                // The budget is refilled for each frame and runs from 0 to 24. Seeds 0, 25, 50 and
                // so on therefore get no pranks and show the undisturbed order.
                Rascal.PranksLeft.Value = seed % 25;
                host.Step();
                // Collects the components in the trees of the loaded scenes and the kept one, to
                // compare them with IsAlive below.
                var present = host.Scenes.Loaded.Append(host.Scenes.Kept)
                    .SelectMany(scene => scene.Roots).SelectMany(root => root.Tree()).SelectMany(part => part.Components).ToHashSet();
                foreach (var rascal in Rascal.All.Value)
                {
                    var life = $"{rascal.Life} (seed {seed}, frame {frame})";
                    // The space after Life ends each pattern. Active must read like "ce" or
                    // "cede", alive but inactive like "c" or "ced", and dead like "cedx" or "cx".
                    // A dead one may also be empty, if it ended before it was created. "cex"
                    // fails, because the disabling is missing.
                    Assert.Matches(rascal.IsActive ? "^c(ed)*e " : rascal.IsAlive() ? "^c(ed)* " : "^(c(ed)*x)? ", life);
                    Assert.True(rascal.IsAlive() == present.Contains(rascal), life);
                }
            }
        }
    }

    [Template("Test/Rascals")]
    private static void Rascals(Scene scene) => scene.Has(new Rascal(), new Rascal().Has(new Rascal()), new Rascal());
}

/// Plays a prank on another one whenever it is called.
internal sealed class Rascal : Component
{
    /// <summary>
    /// Nothing is removed from this list, so destroyed rascals are still checked, and can still be
    /// picked as victims.
    /// </summary>
    public static readonly HostLocal<List<Rascal>> All = new(() => []);
    public static readonly HostLocal<int> PranksLeft = new(() => 0);
    private static readonly HostLocal<Pool<Rascal>> pool = new(() => new Pool<Rascal>(() => Host.Current.Scenes.Active.Add(new Rascal())));

    public Rascal() => All.Value.Add(this);

    protected internal override bool BringsObject => true;

    /// The first letters of what it went through: created, enabled, disabled, and x for the end.
    public string Life { get; private set; } = "";

    protected override void Created() => Live('c');
    protected override void Enabled() => Live('e');
    protected override void Disabled() => Live('d');
    protected override void Destroyed() => Live('x');
    protected override void Frame() => Prank();
    protected override void Late() => Prank();

    private void Live(char step)
    {
        // The letter is added before the prank, because the prank may call back into this same
        // rascal and add the next letters.
        Life += step;
        Prank();
    }

    private void Prank()
    {
        var random = Host.Current.Random;
        var victim = random.Pick(All.Value);
        // The victim can be the rascal itself. Half of the calls do nothing even when pranks are
        // left.
        if (PranksLeft.Value <= 0 || random.Chance(0.5f) || !victim.Object.IsAlive()) return;
        // Paid before the prank is played, since its callbacks come back to this method. The
        // budget is what ends that recursion.
        PranksLeft.Value--;
        switch (random.Range(0, 13))
        {
            case 0: victim.Object.SetActive(!victim.Object.IsActiveItself); break;
            case 1: victim.IsEnabled = !victim.IsEnabled; break;
            case 2: victim.Object.Destroy(); break;
            case 3: victim.Object.DestroyNow(); break;
            case 4: victim.Destroy(); break;
            case 5: victim.Has(new Rascal().Has(new Rascal())); break;
            case 6: victim.Object.Add(new Rascal()); break;
            case 7: victim.Object.SetParent(null); break;
            case 8: Host.Current.Scenes.Kept.Add(victim); break;
            case 9: pool.Value.Return(victim); break;
            case 10: pool.Value.Rent(); break;
            case 11: if (random.Chance(0.2f)) Host.Current.Scenes.Load("Test/Rascals"); break;
            case 12:
                // An object must not be moved below itself or one of its descendants, as that
                // would close a loop in the tree.
                if (Object.IsAlive() && victim.Object != Object && !victim.Object.IsBelow(Object)) Object.SetParent(victim.Object);
                break;
        }
    }
}
