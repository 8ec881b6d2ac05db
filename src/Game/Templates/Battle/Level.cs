/*
 * Assembles the battle scenes, their camera and its fit settings. Core and Arena are two names for
 * the same scene, built by Battle. Explained gives a map entity its hover text and returns the
 * entity for chaining; it passes a function, so the text is localized when asked for and not while
 * the template is built.
 */
using Skirmish.Battle.Input;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle;

/// <summary>The battle scenes and their camera.</summary>
internal static class Level
{
    [Template("Core")]
    private static void Core(Scene scene) => Battle(scene);

    [Template("Arena")]
    private static void Arena(Scene scene) => Battle(scene);

    /// <summary>
    /// Besides filling the scene, this replaces the environment of the current world, which is
    /// state outside the scene.
    /// </summary>
    private static void Battle(Scene scene)
    {
        // For a game without biomes.
        Host.Current.World.WorldEnvironment = new() { WaterLevel = CoreConstants.WATER_LINE_Y };
        // The trigger is created before the scene tree because two branches need it: the level
        // branch fills in its map, and the canvas branch attaches it and shows its area. Arguments
        // are evaluated in order, so the map is set before the trigger is attached.
        var explanations = new MapExplanationTrigger { area = new Control().At(Center()) };
        scene.Has(
            new LevelBehaviour().With(new CameraMovementPlayable(new Vector3(0, 12, 8), seconds: 0.8, new Curve()))
                .Has(explanations.map = new MapBehaviour().Named("Map"), new ConnectionViewBehaviour().Named("ConnectionView")),
            new LightQualitySettings().Named("Sun"),
            new CanvasRoot().Named("Explanations").With(explanations).Has(explanations.area));
    }

    /// <summary>Adds a text that is shown while the mouse rests on the object.</summary>
    public static T Explained<T>(this T entity, string key) where T : BaseHexEntity =>
        entity.With(new Explanation(() => Localize(key)));

    [Template("Cameras/BattleCamera.prefab")]
    private static void BattleCamera(TouchCamera camera) =>
        camera.With(new Camera(), new TouchCameraZoom()).Tagged("MainCamera").At(0, 34, 0).Rotated(180, 54);

    [Asset("Settings/CameraFitSettings.asset")]
    private static CameraFitSettings CameraFit() => new()
    {
        MinAspect = 0.65f,
        SideMargin = 30,
        BuildingSideMargin = 70,
        TopMargin = (Landscape: 186, Portrait: 380),
        BottomMargin = (Landscape: 56, Portrait: 320),
        IdleBottomMargin = (Landscape: 290, Portrait: 790),
        IdleSideMargin = 265,
        TilesAcross = (Min: 4.2f, Max: 13),
        StartTilesAcross = 17,
        LandscapePitch = 48,
        Headroom = (Building: new Vector3(0, 2.6f, -0.6f), Obstacle: new Vector3(0, 1.8f, 0)),
    };
}
