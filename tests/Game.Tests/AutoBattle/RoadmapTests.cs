/*
 * Checks the road of camps in the auto-battle preview, and the world bend that goes with it. The
 * constructor puts a sample service at level 4 behind an instantiated preview and steps the host
 * once; tests then change the service, call PreviewEnter to rebuild the road, and run
 * TryShowAnimation to glide to the next camp. The preview remembers the level it last showed, so a
 * win is animated once, and ResetPrevLevelIndex makes it forget.
 */
using Skirmish.AutoBattle.Preview;
using Skirmish.Gallery.Samples;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class RoadmapTests : GameTest
{
    private readonly SampleAutoBattlerService service;
    private readonly AutoBattlerPreview preview;

    public RoadmapTests()
    {
        service = new SampleAutoBattlerService { Level = 4 };
        preview = Host.Assets.Instantiate<AutoBattlerPreview>("AutoBattler/Preview.prefab");
        preview.Initialize(service);
        preview.SetCameraObjectsActive(true);
        Host.Step();
    }

    private RoadmapView Road => preview.roadmapView;

    [Fact]
    public void A_win_is_shown_once_and_ends_at_the_next_camp()
    {
        preview.PreviewEnter();
        // Levels are shown counting from one: service level 4 puts LEVEL 5 at the first camp.
        Assert.Equal(["LEVEL 5", "LEVEL 6", "LEVEL 7", "LEVEL 8", "LEVEL 9"], Levels());
        // With no win since the last visit there is nothing to play, so the task is already
        // complete.
        Assert.True(preview.TryShowAnimation(default).IsCompletedSuccessfully);

        service.CompleteLevel();
        preview.PreviewEnter();
        // The won camp is still first after the win, because the glide has to start from it.
        Assert.Equal("LEVEL 5", Levels()[0]);
        var start = Road.followPoint.Transform.Position;
        Host.Run(() => preview.TryShowAnimation(default), maxFrames: 600);
        // The road runs towards smaller Z, so the start minus the end is the positive distance of
        // one camp.
        Assert.Equal(Skirmish.Templates.Models.RoadmapParts.CampDistance, start.Z - Road.followPoint.Transform.Position.Z, 0.1);
        Assert.DoesNotContain(UnitsOf(0), unit => unit.previewUnitDeathView.disableView!.IsActive);

        preview.ResetPrevLevelIndex();
        preview.PreviewEnter();
        Assert.Equal("LEVEL 6", Levels()[0]);
        Assert.True(preview.TryShowAnimation(default).IsCompletedSuccessfully);
    }

    [Fact]
    public void A_cancelled_glide_stops_where_it_is()
    {
        service.CompleteLevel();
        preview.PreviewEnter();
        using var cancellation = new CancellationTokenSource();
        var animation = preview.TryShowAnimation(cancellation.Token);
        // Waits for the first movement, so that the cancellation hits a glide under way and not
        // one that has yet to begin.
        var start = Road.followPoint.Transform.Position;
        while (Road.followPoint.Transform.Position == start) Host.Step();
        cancellation.Cancel();
        Host.Step();
        Assert.True(animation.IsCanceled);
        var position = Road.followPoint.Transform.Position;
        Host.Step(30);
        Assert.Equal(position, Road.followPoint.Transform.Position);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(29)]
    [InlineData(30)]
    [InlineData(100_000)]
    public void The_road_is_endless(int level)
    {
        service.Level = level;
        preview.ResetPrevLevelIndex();
        preview.PreviewEnter();
        Host.Step();
        var distances = Road.roadmapItemViews.Select(camp => camp.Transform.Position.Z).ToArray();
        // Pairs each camp with the next one. A steady gap of about 8.6 must hold even at level
        // 100,000, where large coordinates would cost precision.
        Assert.All(distances.Zip(distances.Skip(1)), pair => Assert.InRange(pair.First - pair.Second, 8.5, 8.7));
        string[] regions = ["Meadow", "Desert", "Snowfield"];
        // Two regions may be active at once, as the visible road can cross a border between them.
        Assert.InRange(Road.land.Object.Children.Count(child => regions.Contains(child.Name) && child.IsActive), 1, 2);
        // At level 0 no camp has been passed, so there is none to show behind the player.
        Assert.Equal(level > 0, Road.passedItemView.Object.IsActive);
        var camera = preview.AutoBattlerCamera.Transform.Position;
        Assert.InRange(Vector3.Distance(camera, Road.followPoint.Transform.Position), 10, 40);
    }

    [Fact]
    public void The_world_is_bent_only_while_the_preview_is_shown()
    {
        preview.PreviewEnter();
        Host.Step();
        Assert.Equal(Road.followPoint.Transform.Position, Host.World.Bend.Point);
        preview.SetCameraObjectsActive(false);
        // Hiding the camera objects clears the bend at once, without another step.
        Assert.Equal(default, Host.World.Bend);
    }

    [Fact]
    public void The_bend_follows_its_point_and_larger_changes_of_the_angle()
    {
        var point = Host.Scenes.Active.Add(new Model()).Object;
        var updater = new ShaderGlobalsUpdater { bendPointTransform = point, bendAngle = 1 };
        Host.Scenes.Active.Add(new Model().With(updater));
        // Clears the bend, so an angle that still reads 0 after a step proves that nothing was
        // written.
        preview.SetCameraObjectsActive(false);
        // A change of 0.005 from the angle 1 is too small to be passed on, while the later 1.02
        // is.
        updater.bendAngle = 1.005f;
        Host.Step();
        Assert.Equal(0, Host.World.Bend.Angle);
        updater.bendAngle = 1.02f;
        Host.Step();
        Assert.Equal(1.02f, Host.World.Bend.Angle);
        point.Transform.Position = new Vector3(1, 2, 3);
        Host.Step();
        Assert.Equal(new Vector3(1, 2, 3), Host.World.Bend.Point);
    }

    private string[] Levels() => [.. Road.roadmapItemViews.Select(camp => camp.environment.levelTexts[0].Text)];

    private IEnumerable<PreviewUnitModel> UnitsOf(int camp) =>
        Road.roadmapItemViews[camp].Object.FindAllInChildren<PreviewUnitModel>();
}
