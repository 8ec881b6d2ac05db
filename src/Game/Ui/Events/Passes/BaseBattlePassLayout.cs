/*
 * Holds what the battle pass screens share: the pass, the common UI services and a way to bind
 * buttons by role. Initialize must run before UiController, OffersAnalytics or battlePass is used.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Events.Passes;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Passes;

public abstract class BaseBattlePassLayout : BaseLayout, IInitializableLayout<BaseBattlePassLayoutData>
{
    public StatefulComponent view = null!;

    /// <summary>
    /// Replaced by each Initialize, so click actions should read it when they run.
    /// </summary>
    protected IBattlePass battlePass = null!;
    protected CommonUiData cacheCommonUiData = null!;

    public override bool IsIndividual => false;

    protected UiController UiController => cacheCommonUiData.UiController;
    protected IOffersAnalytics OffersAnalytics => cacheCommonUiData.AnalyticFacade.Offers;

    /// <summary>
    /// Subclasses with their own data call this first.
    /// </summary>
    public void Initialize(BaseBattlePassLayoutData data, CommonUiData commonUiData) =>
        (battlePass, cacheCommonUiData) = (data.BattlePass, commonUiData);

    /// <summary>Clicks are ignored once the screen has closed.</summary>
    protected void OnClick(StatefulComponent owner, ButtonRole role, Action action) => owner.GetButtons(role)
        .Select(button => button.OnClick).Merge().Where(_ => !IsClosed).Subscribe(_ => action()).UntilDestroyed(this);
}
