/*
 * Runs the benchmarks one after another and prints each result beside its budget. A value above
 * the budget is only marked in its line; the program goes on. An argument can narrow the run to
 * the start, the entry screen or the battle frame, and each of these branches returns before the
 * full list. Benchmarks return seconds, milliseconds, bytes or ratios, so the factor 1000 stands
 * wherever seconds are reported as milliseconds.
 */
using Skirmish.Bench;
using Skirmish.Engine.Device;

// Checks the performance budgets: dotnet run -c Release --project bench
// With the argument "battle", it only measures the frame of a large battle.

// The game does the same when it starts.
JitProfile.Start(AppContext.BaseDirectory);
// What follows the first argument is collected in userFolder, and only its first item is used;
// without one, Run gets null.
if (args is [StartBenchmark.Argument, .. var userFolder])
{
    StartBenchmark.Run(userFolder.FirstOrDefault());
    return;
}
// Here the first opening is measured in a process in which no other benchmark has run, unlike in
// the full list.
if (args is ["entry"])
{
    MeasureEntryScreen();
    return;
}
if (args is ["battle"])
{
    MeasureBattleFrame();
    return;
}
var (firstFrame, battlefield) = StartBenchmark.Measure();
Measure.Report("start to the first frame, headless", firstFrame, "s", budget: 1);
Measure.Report("start to the battlefield, headless", battlefield, "s", budget: 2);
// The best of three runs, because other processes can only add time.
var crossing = Enumerable.Range(0, 3).Min(_ => OverlapBenchmark.Run(steps: 7200));
Measure.Report("7,200 steps of 300 moving bodies with overlap events", crossing, "s", budget: 1);

Measure.Report("map of 600 tiles and 40 buildings from warm pools", MapBenchmark.MeasureBuild(times: 20) * 1000, "ms",
    budget: 50);
Measure.Report("100 path searches across that map", MapBenchmark.MeasurePathfinding(times: 200) * 1000, "ms", budget: 10);

// LongestFrame gives the worst frame of one run, and the minimum over 20 runs removes the spikes
// that other work on the machine causes.
var saving = Enumerable.Range(0, 20).Min(_ => SaveBenchmark.LongestFrame());
Measure.Report("longest frame while saving 14 chunks of 100 KB", saving * 1000, "ms", budget: 2);
var uploading = Enumerable.Range(0, 20).Min(_ => SyncBenchmark.LongestFrame());
Measure.Report("longest frame while uploading them to a game server", uploading * 1000, "ms", budget: 2);

// With a budget of 0, a single allocated byte per frame is reported as over.
Measure.Report("garbage per frame of an idle screen with 200 stateful views", ToolkitBenchmark.MeasureIdleGarbage(), "bytes",
    budget: 0);
var (cellViews, scrolling) = ToolkitBenchmark.MeasureScrolling();
Measure.Report("cell views created to scroll through 10,000 rows", cellViews, "", budget: 12);
Measure.Report("logic of a frame that scrolls two of those rows", scrolling, "ms", budget: 2);
var (firstOpening, cachedOpening) = ScreenBenchmark.Run();
Measure.Report("first opening of a popup, headless", firstOpening, "ms", budget: 100);
Measure.Report("opening a popup whose template is cached, headless", cachedOpening, "ms", budget: 16);
var (arenaOpening, arenaDay) = ArenaBenchmark.Run();
Measure.Report("first opening of the arena's screen, headless", arenaOpening, "ms", budget: 100);
Measure.Report("a day of its ladder", arenaDay, "ms", budget: 5);
MeasureEntryScreen();

// One run yields four figures: two times, and two ratios of which 1.1 allows a growth of a tenth
// between battle 10 and battle 100.
var loop = GameLoopBenchmark.Run();
Measure.Report("start to the menu after 100 battles, headless", loop.StartToMenu, "s", budget: 2);
Measure.Report("work from the result screen to the menu (median)", loop.ResultToMenu, "s", budget: 0.3);
Measure.Report("live components after 100 battles, relative to 10", loop.ComponentRatio, "", budget: 1.1);
Measure.Report("managed memory after 100 battles, relative to 10", loop.MemoryRatio, "", budget: 1.1);

var wholeBattle = Enumerable.Range(0, 3).Min(_ => WholeBattleBenchmark.MeasureBattle());
Measure.Report("two minutes of battle, headless", wholeBattle, "s", budget: 0.5);
var decision = Enumerable.Range(0, 3).Min(_ => WholeBattleBenchmark.MeasureSlowestDecision());
Measure.Report("slowest AI decision on 600 tiles", decision * 1000, "ms", budget: 2);

var autoBattle = Enumerable.Range(0, 30).Min(_ => AutoBattleBenchmark.MeasureBattle());
Measure.Report("30 s of auto-battle, 5 against 5", autoBattle * 1000, "ms", budget: 40);
var largeStep = Enumerable.Range(0, 3).Min(_ => AutoBattleBenchmark.MeasureLargeStep());
Measure.Report("a step of auto-battle, 24 against 24", largeStep * 1000, "ms", budget: 0.5);
// The paths of units, and the targets of abilities that last.
Measure.Report(
    "garbage of 30 s of auto-battle without spawns", AutoBattleBenchmark.MeasureGarbage(), "bytes", budget: 200_000);

MeasureBattleFrame();

static void MeasureEntryScreen()
{
    var (first, later) = AutoBattleScreenBenchmark.Run();
    Measure.Report("first opening of the auto-battle's entry screen, headless", first, "ms", budget: 150);
    Measure.Report("opening it again", later, "ms", budget: 16);
}

static void MeasureBattleFrame()
{
    // The block disposes this headless battle before Draw opens another one in a window.
    using (var battle = BattleBenchmark.Open(() => new HeadlessDisplay(180, 320)))
    {
        var time = Enumerable.Range(0, 20).Min(_ => BattleBenchmark.Run(battle));
        Console.WriteLine($"{battle.Scenes.Find<SquadSender>()!.FightingShare:P0} of the squads are fighting.");
        Measure.Report("logic of a frame with 600 tiles, 40 buildings, 200 squads", time, "ms", budget: 2);
    }
    // The drawing part needs a window and calls libGL.so.1 directly, so it runs only on Linux with
    // DISPLAY set.
    if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") != null) Draw();
    else Console.WriteLine("No X display: drawing is not measured.");
}

static void Draw()
{
    // The battle with its window is disposed when this method returns, before the page benchmark
    // opens its own window, in which draws are not discarded.
    MeasureSubmission();
    Measure.Report("a frame of the loading page, relative to the battle below", PageBenchmark.Run(), "", budget: 0.2);
}

static void MeasureSubmission()
{
    using var battle = BattleBenchmark.Open(() =>
    {
        var window = new Window("Bench", 180, 320);
        // OpenGL calls need a current context, so this has to follow the creation of the window.
        // From here on draws are submitted but not rasterized, for the game and the baseline
        // alike.
        NoDrawing.Begin();
        return window;
    });
    // In turns, so that a change of the machine's speed affects both.
    var baseline = new BaselineRenderer(battle.Scenes.Active, Camera.Main!);
    // Starting at the largest double lets the first round replace both values; after that each
    // keeps its own minimum.
    var (time, plainTime) = (double.MaxValue, double.MaxValue);
    for (var i = 0; i < 50; i++)
        (time, plainTime) = (Math.Min(time, BattleBenchmark.Run(battle)), Math.Min(plainTime, baseline.Run()));
    Measure.Report("that frame with draw submission", time, "ms", budget: 2);
    var garbage = BattleBenchmark.MeasureGarbage(battle);
    Measure.Report("its average garbage while squads walk and fight", garbage.Steady, "bytes", budget: 4096);
    Measure.Report("and its median while one spawns, dies or arrives", garbage.WithSpawnOrDeath, "bytes", budget: 5120);
    // Below 1 the whole frame, logic included, costs less than the plain loop: 1.5 ms against 2 ms
    // gives 0.75.
    Measure.Report("ratio to a plain loop with one draw call per mesh", time / plainTime, "", budget: 1);
}
