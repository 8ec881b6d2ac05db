using System.Diagnostics;
using Skirmish.Bench;
using Skirmish.Engine.Device;

// Measures what the game may cost, on one core: dotnet run -c Release --project bench

var (firstPicture, battlefield) = Start();
Measure.Report("start to the first frame, without a window", firstPicture, "s", budget: 1);
Measure.Report("start to the battlefield, without a window", battlefield, "s", budget: 2);
// The best of three: other work on the machine can only lengthen it.
var crossing = Enumerable.Range(0, 3).Min(_ => Crossing.Play(steps: 7200));
Measure.Report("7,200 steps of 300 bodies that move and meet", crossing, "s", budget: 1);

Measure.Report("a map of 600 tiles and 40 buildings, out of warm pools", Landscape.Build(times: 20) * 1000, "ms", budget: 50);
Measure.Report("100 ways across it", Landscape.Cross(times: 200) * 1000, "ms", budget: 10);

Measure.Report("dearest frame while 14 records of 100 KB are saved", Enumerable.Range(0, 20).Min(_ => Saving.DearestFrame()) * 1000, "ms", budget: 2);

using (var battle = Battlefield.Open(() => new HeadlessDisplay(180, 320)))
{
    var (time, garbage) = Battlefield.Play(battle);
    Measure.Report("logic of a frame with 600 tiles, 40 buildings, 200 squads", time, "ms", budget: 2);
    Measure.Report("garbage of such a frame", garbage, "bytes", budget: 0);
}
if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") != null) Draw();
else Console.WriteLine("There is no X display here, so drawing is not measured.");

static void Draw()
{
    using var battle = Battlefield.Open(() =>
    {
        var window = new Window("Bench", 180, 320);
        NoDrawing.Begin();
        return window;
    });
    var (time, garbage) = Battlefield.Play(battle);
    Measure.Report("such a frame handed to the graphics card", time, "ms", budget: 2);
    Measure.Report("garbage of that", garbage, "bytes", budget: 0);
    var byHand = new ByHand(battle.Scenes.Active, Camera.Main!).Play();
    Measure.Report("times a plain loop that draws the same meshes one by one", time / byHand, "", budget: 1.5);
}

// From the beginning of the process, with all that has to be compiled on the way.
static (double FirstPicture, double Battlefield) Start()
{
    using var host = new Host(Skirmish.Program.Options);
    host.Step();
    var firstPicture = SinceStart();
    while (host.Scenes.Named("Core") == null) host.Step();
    return (firstPicture, SinceStart());

    static double SinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
}
