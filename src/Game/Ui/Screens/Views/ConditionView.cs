/*
 * Pairs a kind of unlock condition with the view that can display it. IsApply tells whether a view
 * fits; the shared Render checks this again, localizes the fixed texts and passes the cast
 * condition to the typed Render of the subclass.
 */
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Conditions;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Screens.Views;

public sealed record ConditionViewData(ICondition OpenCondition, CommonUiData CommonUiData) : BaseViewData(CommonUiData);

public sealed record ConditionViews(IReadOnlyList<ConditionView> Views) : BaseViewsAsset<ConditionView>(Views);

/// <summary>Shows what unlocks an item.</summary>
public abstract class ConditionView : BaseView<ConditionViewData>
{
    public StatefulComponent view = null!;
}

public abstract class ConditionView<T> : ConditionView where T : ICondition
{
    /// <summary>
    /// The type must match exactly: a condition derived from T is refused, and null data gives
    /// false.
    /// </summary>
    public override bool IsApply(ConditionViewData? data) => data?.OpenCondition.GetType() == typeof(T);

    public override void Render(ConditionViewData data)
    {
        if (!IsApply(data)) throw new ArgumentException($"condition type is not of type {typeof(T).Name}");
        base.Render(data);
        Render((T)data.OpenCondition, data.CommonUiData);
    }

    protected abstract void Render(T condition, CommonUiData commonUiData);
}

public sealed class AfterUserLevelConditionView : ConditionView<AfterUserProfileLevel>
{
    protected override void Render(AfterUserProfileLevel condition, CommonUiData commonUiData) => view.SetText(TextRole.Level,
        commonUiData.LocalizationManager.Format(SHORT_LEVEL_UNIT, condition.UserProfileLevel));
}

public sealed class ProfileIconPurchasedConditionView : ConditionView<IsProfileIconPurchasedCondition>
{
    /// <summary>
    /// Nothing here depends on the condition, so only the fixed texts localized by the base class
    /// are filled in.
    /// </summary>
    protected override void Render(IsProfileIconPurchasedCondition condition, CommonUiData commonUiData)
    {
    }
}
