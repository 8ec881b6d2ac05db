/*
 * Assembles the world of the preview: a camera, a road with its camps, and clouds. The follow
 * point ties them together: the camera follows it, the bend of the world is set from it, the
 * clouds are its children and the roadmap view holds it. Preview therefore creates it first and
 * hands the same object to each part. The window's shape changes only the offsets of the camera,
 * never the road.
 */
using Skirmish.AutoBattle.Preview;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The world of the auto-battle's entry screen: camps of the coming enemy squads on a road over the horizon.</summary>
internal static class Roadmap
{
    /// <summary>Far from the level below the menu, which stays loaded.</summary>
    private const float DistanceFromLevel = 1000;

    /// <summary>
    /// The camp already passed comes on top of these, so Preview builds six camps in all.
    /// </summary>
    private const int CampCount = 5;

    /// <summary>
    /// The wide pose is nearer and lower: 23.5 * sin 42° is about 15.7 units of height over its
    /// target, against 31 * sin 45° or about 21.9 for the narrow one.
    /// </summary>
    private static readonly CameraPose
        narrow = new(Yaw: 180, Pitch: 45, Distance: 31, Target: new Vector3(0, 0, 0.4f)),
        wide = new(Yaw: 180, Pitch: 42, Distance: 23.5f, Target: new Vector3(0, 0, -1));

    [Template("AutoBattler/Preview.prefab")]
    private static void Preview(AutoBattlerPreview preview)
    {
        var followPoint = new Model().Named("FollowPoint");
        preview.autoBattlerCamera = CreateCamera(followPoint.Object);
        preview.floorHeight = RoadmapCamps.FloorHeight;
        preview.roadmapView = new RoadmapView
        {
            modelsConfig = RoadmapCamps.Models,
            land = new RoadmapLand
            {
                campDistance = RoadmapParts.CampDistance,
                getRoadX = RoadmapParts.RoadX,
                createRegions = [RoadmapScenery.Meadow, RoadmapScenery.Desert, RoadmapScenery.Snowfield],
            },
            roadmapItemViews = [.. Enumerable.Range(0, CampCount).Select(_ => RoadmapCamps.Camp())],
            passedItemView = RoadmapCamps.Camp(),
            followPoint = followPoint.Object,
        };
        // The view and its land must be set before this line, because the road takes both as
        // components from the preview's fields.
        var road = new Model().Named("Road").With(preview.roadmapView, preview.roadmapView.land);
        // All parts are children of the preview, so they share its distance from the level. It
        // starts inactive and has to be switched on to be seen.
        preview.At(DistanceFromLevel, 0, 0).Inactive().Has(
            preview.autoBattlerCamera,
            followPoint.Has([.. Clouds()]),
            road.Has(preview.roadmapView.roadmapItemViews).Has(preview.roadmapView.passedItemView));
    }

    /// <summary>
    /// Works like CameraPose.CreateCamera, but writes the pose to the offsets of CameraFollow
    /// instead of the camera's transform, which has to move along with the target.
    /// </summary>
    private static Camera CreateCamera(SceneObject followPoint)
    {
        var follow = new CameraFollow { target = followPoint };
        // Sets the narrow offsets at once, as a starting pose; WhenWide then calls Arrange with
        // the shape of the window. Arrange uses only the follow component, so it can run before
        // the camera exists.
        Arrange(isWide: false);
        var camera = new Camera { Environment = Environment() }.Tagged("MainCamera");
        // Each time the camera is enabled, its field of view narrows from 47 to 40 within 0.8
        // seconds, which looks like a short move forward.
        return camera.WhenWide(Arrange).With(follow,
            new ShaderGlobalsUpdater { bendPointTransform = followPoint, bendAngle = 2.6f },
            new Timeline(_ => Tween.To(47, 40, 0.8, angle => camera.FieldOfView = angle).Eased(Ease.OutCubic)).PlayOnEnable());

        void Arrange(bool isWide)
        {
            var pose = isWide ? wide : narrow;
            follow.angleOffset = new Vector3(pose.Pitch, pose.Yaw, 0);
            // Position already includes the pose's target, so the follow point takes the place of
            // the pose's origin.
            follow.targetOffset = pose.Position;
        }
    }

    private static WorldEnvironment Environment() => new()
    {
        WaterColor = Color.Clear,
        HazeColor = Color.Hex("#B5E8FF"),
        ZenithColor = Color.Hex("#2A86EE"),
        HazeDepth = 5,
        SunDirection = new Vector3(-0.95f, 1, 0.35f),
    };

    private static IEnumerable<Component> Clouds()
    {
        // The distance is negated because a camera with a yaw of 180 looks towards negative z: the
        // first cloud, at distance 20, stands at (-10, 7, -20) from the follow point.
        foreach (var (distance, x, height, scale) in ((float, float, float, float)[])
            [(20, -10, 7, 0.9f), (23, 9, 8, 1.2f), (19, 22, 7, 1.1f), (21, -25, 8, 1.4f), (24, -40, 9, 1.4f), (23, 38, 9, 1.4f)])
            yield return Shape("Roadmap/Cloud", new Look { Flash = 0.35f }).At(x, height, -distance).Scaled(scale)
                .Bobbing(0.3f, seconds: 9);
    }
}
