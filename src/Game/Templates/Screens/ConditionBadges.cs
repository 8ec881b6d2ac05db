/*
 * Builds two condition badges, a lock chip with a level text and a cart emblem, and the
 * ConditionViews asset that collects both by template key.
 */
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class ConditionBadges
{
    /// <summary>
    /// Each key must equal a Template key below, so rename a template in both places.
    /// </summary>
    [Asset("ConditionViews")]
    private static ConditionViews All() => new(
        [Host.Current.Assets.Get<ConditionView>("Conditions/Level"),
            Host.Current.Assets.Get<ConditionView>("Conditions/Purchase")]);

    [Template("Conditions/Level")]
    private static void Level(AfterUserLevelConditionView badge) =>
        badge.view = badge.At(Box(180, 52)).AsView(Chip("Lock", Text().As(TextRole.Level), Small).At(Stretch()));

    [Template("Conditions/Purchase")]
    private static void Purchase(ProfileIconPurchasedConditionView badge) =>
        badge.view = badge.At(Box(64, 64)).AsView(Emblem(Green, "Cart", 64));
}
