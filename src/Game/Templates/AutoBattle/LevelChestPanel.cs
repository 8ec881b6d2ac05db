/*
 * Builds the level chest from the kit's panel of the same name and gives its view the progress bar
 * that is in the tree. The whole panel is one button, and the view switches between Locked and
 * Active.
 */
using Skirmish.Templates.Kit;
using Skirmish.Ui.AutoBattle.Chests;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The level chest on the entry screen, which sets its place and size.</summary>
internal static class LevelChestPanel
{
    /// <summary>
    /// The entry screen repeats this width in its narrow place, so the two have to change together.
    /// </summary>
    private const float Width = 1016;

    [Template("Items/LevelChestView")]
    private static void Panel(LevelChestView view) => view.component = view.At(Box(Width, 168)).AsView(
            UiKit.LevelChestPanel("EpicChest", Text().As(TextRole.Requirements),
                    view.progressBar = ProgressBar(Green, height: 50), Text().As(TextRole.Claim), Width)
                .As(ButtonRole.Action).At(Stretch()))
        .WithStates(StateRole.Locked, StateRole.Active);
}
