/*
 * Lays out the showroom's battle bar and two buttons, and answers their clicks. Make creates the
 * component with its canvas and stores the buttons in the fields that Enabled subscribes to. One
 * button loads the scene again; the other runs Strike, which flies a plane across and times the
 * blasts to it.
 */
using Skirmish.Engine.Canvas;
using Skirmish.Templates.Battle;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Hud;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Showroom;

/// What the buttons of the showroom do: begin anew, and call the commander's plane.
internal sealed class ShowroomPage : Component
{
    public Button restartButton = null!, planeButton = null!;

    private static readonly Vector3 start = new(2, 3, 16), end = new(2, 3, -24), target = new(2, 0, -7);

    public static CanvasRoot Make()
    {
        var buttons = new ShowroomPage();
        return new CanvasRoot().With(buttons).Has(
            BattleBar(Text(OnButton with { Size = 42 }, text: "LEVEL 12"),
                Share(Palette.Owners[0], 4), Share(Palette.Neutral.Times(0.7f), 2.5f), Share(Palette.Owners[1], 2), Share(Palette.Owners[2], 1)),
            buttons.restartButton = Press(Grey with { Radius = 30 }, BottomLeft(125, 135).Sized(130, 110).AtWindow(), Icon("Restart", Middle().Sized(68, 68))),
            buttons.planeButton = Ability(Gold with { Radius = 50 }, BottomRight(170, 190).AtWindow(), Icon("AirplaneTakeoff"),
                Price(Text(OnCard with { Size = 40 }, text: "120"))));
    }

    protected override void Enabled()
    {
        // Both subscriptions end when the component is disabled, so enabling it again does not
        // double them.
        restartButton.Clicked.Subscribe(_ => Host.Current.Scenes.Load("showroom").Forget()).UntilDisabled(this);
        planeButton.Clicked.Subscribe(_ => Strike().Forget()).UntilDisabled(this);
    }

    private async Task Strike()
    {
        const double seconds = 4;
        var plane = Object.Scene!.Add(Units.Plane(new Look { Tint = Palette.Owners[0] }).Scaled(1.8f));
        plane.Transform.Position = start;
        plane.Transform.LookAt(end);
        plane.Transform.MoveTo(end, seconds).Eased(Ease.Linear).WhenDone(plane.Object.Destroy);

        // The flight is linear, 40 units in 4 seconds, so the wait is 4 x 21 / 40 = 2.1 s. The
        // plane is then at Z -5, 2 short of the target.
        await GameTime.Delay(seconds * (start.Z - target.Z - 2) / (start.Z - end.Z), Token);
        for (var i = 0; i < 4; i++)
        {
            // Four blasts follow the flight from Z -5.5 to -8.5, one unit and 0.12 s apart.
            Object.Scene!.Add(Effects.Blast().At(target.X, target.Y, target.Z + 1.5f - i));
            await GameTime.Delay(0.12, Token);
        }
    }
}
