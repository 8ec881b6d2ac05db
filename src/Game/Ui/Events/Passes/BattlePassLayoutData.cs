using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;

namespace Skirmish.Ui.Events.Passes;

public abstract record BaseBattlePassLayoutData(IBattlePass BattlePass);

/// <param name="Placement">Where the screen was opened from, for the analytics of claims and purchases.</param>
public sealed record BattlePassLayoutData(IBattlePass BattlePass, string Placement) : BaseBattlePassLayoutData(BattlePass);

public sealed record BattlePassFirstLaunchLayoutData(IBattlePass BattlePass) : BaseBattlePassLayoutData(BattlePass);

/// <param name="PurchaseId">The store's product id, or empty if the column has another kind of price.</param>
/// <param name="PurchaseAction">Run by the buy button, with the offer screen and the placement.</param>
public sealed record BattlePassColumnOfferLayoutData(
    Sprite ColumnSprite, int ColumnIndex, string PurchaseId, string CurrentPlacement,
    Func<BattlePassColumnOfferLayout, string, Task>? PurchaseAction, BattlePassRewardColumn RewardColumn, IBattlePass BattlePass)
    : BaseBattlePassLayoutData(BattlePass);

public sealed record LastChanceBattlePassLayoutData(IBattlePass BattlePass, IReadOnlyList<IBattlePassRewardColumn> Columns);
