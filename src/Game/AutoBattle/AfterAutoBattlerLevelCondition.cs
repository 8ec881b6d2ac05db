using Skirmish.Framework.Conditions;

namespace Skirmish.AutoBattle;

/// <summary>Met once the player has won this many levels of the auto-battle. Level 0 never holds.</summary>
public sealed class AfterAutoBattlerLevelCondition : ICondition<AfterAutoBattlerLevelCondition>
{
    public string Key => "after_autobattler_level";

    public int Level { get; set; }
}

public sealed class AfterAutoBattlerLevelConditionProcessor(IAutoBattlerService autoBattlerService)
    : IConditionProcessor<AfterAutoBattlerLevelCondition>
{
    public bool Check(AfterAutoBattlerLevelCondition condition) =>
        condition.Level > 0 && autoBattlerService.IsInitialized && autoBattlerService.GetLevelNumber() >= condition.Level;
}
