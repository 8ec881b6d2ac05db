using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Arena.ArenaParts;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

internal static class ArenaHud
{
    private const float StartOffset = -560, StartScale = 1.35f;

    /// <summary>Both sides come together in the middle of the window, and move to its top edge when the fight starts.</summary>
    [Template("Layouts/ArenaCoreLayout")]
    private static void Core(ArenaCoreLayout screen)
    {
        screen.openAudioKey = "";
        screen.progressBar = ProgressBar(Blue, height: 40);
        var (sides, dim) = (Group(Stretch()), new ControlGroup { Alpha = 0 });
        screen.view = screen.At(Stretch()).AsView(
            Dim().With(dim, new ControlGroup()),
            Group(Top(96).Sized(860, 150).AtWindow(), sides.Has(
                    Panel(BarSurface with { Radius = 34 }, Stretch(),
                        screen.progressBar.At(Bottom(34)).WithWidth(440)),
                    Side(-1).As(InnerComponentRole.Player),
                    Side(1).As(InnerComponentRole.Enemy),
                    Art("Swords", Top(44).Sized(84, 84))))
                .Wide(Top(96 * HudScale).AtWindow(), HudScale),
            IconButton(Grey, "Pause", 84).As(ButtonRole.Close).At(TopRight(70, 64).AtWindow())
                .Wide(TopRight(50, 44).AtWindow(), 0.8f));
        screen.With(screen.playableDirector = Presentation(sides, dim));
    }

    private static Timeline Presentation(Control sides, ControlGroup dim) => new(_ => new Sequence()
        .ThenCall(() =>
        {
            sides.Transform.AnchoredPosition = new Vector2(0, StartOffset);
            sides.Scaled(StartScale);
        })
        .Then(dim.FadeTo(1, 0.2)).Join(sides.Transform.PopIn(from: 0.5f, seconds: 0.35))
        .ThenWait(1.1)
        .Then(sides.Transform.MoveAnchoredTo(Vector2.Zero, 0.35)).Join(sides.Transform.ScaleTo(1, 0.35)).Join(dim.FadeTo(0, 0.35)));

    /// <param name="direction">-1 puts the portrait at the left end, 1 at the right end.</param>
    private static StatefulComponent Side(int direction) => View(Center(direction * 320).Sized(220, 150),
        Face(124).At(Center(direction * 44)),
        Username(Center(direction * -120, 42).Sized(200, 44), Small),
        Power().At(Center(direction * -120, 0).Sized(180, 50)));

    [Template("Layouts/ArenaPauseLayout")]
    private static void Pause(ArenaPauseLayout screen) => screen.view = screen.Overlay().AsView(
        Dialog(Blue, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Showcase(Indigo, Box(ContentWidth, 300), Rays(Left(170).Sized(760, 760), Cyan)).Has(
                Face(210).At(Left(170)),
                Username(Left(600, 60).Sized(540, 80), Heading).AlignLeft(),
                Points(Heading).StartingLeft().At(Left(450, -30).Sized(240, 80)),
                Text(Heading, Left(720, -30).Sized(200, 80)).Colored(Worse).As(TextRole.Cost)),
            Paragraph(Text().As(TextRole.Description)),
            Row(Button(Red, Text().As(TextRole.CloseText)).As(ButtonRole.Apply),
                Button(Green, Text().As(TextRole.ApplyText)).As(ButtonRole.Close))));
}
