/*
 * Registers one layout restriction and the manager of such restrictions, with the arena layout and
 * the auto-battler preview layout given as the restriction's data.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Meta;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.App;

public static class LayoutRestrictionsInstaller
{
    public static void Install(IAppContainer container)
    {
        container.RegisterInstance(
            new InternetReachabilityRestriction.Data(typeof(ArenaLayout), typeof(AutoBattlerPreviewLayout)));
        // One registration serves two roles: a layout restriction, and a source of analytics data
        // about popups.
        container.Register<InternetReachabilityRestriction>().As<ILayoutRestriction, IObservable<PopupInfoAnalyticsData>>();
        container.Register<LayoutRestrictionsManager>().As<ILayoutRestrictionsManager>();
    }
}
