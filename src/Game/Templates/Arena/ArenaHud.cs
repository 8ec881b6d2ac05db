/*
 * Builds two arena layouts, the one shown during a fight and the pause dialog. Core fills the
 * fields of its layout while it builds the tree, and Presentation returns its timeline through an
 * out parameter so that the layout can hold it. Texts that vary carry a role instead of a value,
 * and the portraits, names and points come from ArenaParts.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Arena.ArenaParts;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

internal static class ArenaHud
{
    [Template("Layouts/ArenaCoreLayout")]
    private static void Core(ArenaCoreLayout screen)
    {
        screen.openAudioKey = "";
        // The bar is built ahead of the tree because its Fill is also stored in
        // playerProgressImage; the panel below must hold this same instance.
        var progress = ProgressBar(Blue, height: 40);
        screen.playerProgressImage = progress.Fill;
        // The wide placement multiplies its offset of 80 by BarScale, the factor that also scales
        // the panel, so the offset keeps its proportion to the panel's size.
        screen.view = screen.At(Stretch()).With(new Toolbar()).AsView(
            Panel(BarSurface with { Radius = 34 }, Top(96).Sized(840, 150).AtWindow(),
                    progress.At(Bottom(34)).WithWidth(420),
                    SmallSide(-1).As(InnerComponentRole.Player),
                    SmallSide(1).As(InnerComponentRole.Enemy),
                    Art("Swords", Top(44).Sized(84, 84)))
                .Wide(Top(80 * BarScale).AtWindow(), BarScale),
            IconButton(Grey, "DoorOpen", 84).Cancels().As(ButtonRole.Close).At(TopRight(70, 64).AtWindow())
                .Wide(TopRight(50, 44).AtWindow(), 0.8f),
            screen.threatsView = BattleHud.Threats(top: 216),
            Presentation(out screen.playableDirector));
    }

    /// <summary>Both sides meet in the middle of the window before the fight.</summary>
    private static Control Presentation(out Timeline timeline)
    {
        var group = new ControlGroup { Alpha = 0 };
        var (player, enemy) =
            (Side(Blue, -1, TextRole.ArenaPoints, Power(Large)), Side(Red, 1, TextRole.ArenaPoints, Power(Large)));
        // Each side stretches over a slot of its own size, 460 by 356. Anchored position zero is
        // therefore its resting place, and the timeline can slide it without disturbing Versus.
        var sides = Versus(Center().Sized(1024, 356), Group(Box(460, 356), player.At(Stretch()).As(InnerComponentRole.Inner1)),
            Group(Box(460, 356), enemy.At(Stretch()).As(InnerComponentRole.Inner2)));
        var content = Group(Stretch(), Dim(), sides).Inactive();
        // Content must be activated before the fade, or there would be nothing to see. The slides
        // start 900 units to the left and right and run beside the fade, so the opening lasts 0.4
        // s; with the 1.4 s wait and the 0.3 s fade-out the whole takes 2.1 s.
        timeline = new Timeline(_ => new Sequence()
            .ThenCall(() => content.Object.SetActive(true))
            .Then(group.FadeTo(1, 0.2))
            .Join(player.Transform.MoveAnchoredTo(Vector2.Zero, 0.4).From(new(-900, 0)))
            .Join(enemy.Transform.MoveAnchoredTo(Vector2.Zero, 0.4).From(new(900, 0)))
            .ThenWait(1.4).Then(group.FadeTo(0, 0.3))
            .ThenCall(() => content.Object.SetActive(false)));
        // The fade group and the timeline sit on the outer control, so deactivating content leaves
        // their own object active.
        return Group(Stretch(), content).With(group, timeline);
    }

    /// <param name="direction">-1 puts the portrait at the left end, 1 at the right end.</param>
    private static StatefulComponent SmallSide(int direction) => View(Center(direction * 306).Sized(228, 150),
        Face(124).At(Center(direction * 44)),
        Username(Center(direction * -126, 42).Sized(226, 44), Small),
        Power().Explained("explain_base_power").At(Center(direction * -124, 0).Sized(180, 50)));

    /// <summary>
    /// The green button shares the Close role with the dialog's close button, while the red one
    /// carries Apply.
    /// </summary>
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
