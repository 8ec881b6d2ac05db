using Skirmish.Framework.Conditions;

namespace Skirmish.AutoBattle;

/// <summary>Met once the player has won this many levels of the auto-battle.</summary>
public sealed class AfterAutoBattlerLevelCondition : ICondition<AfterAutoBattlerLevelCondition>
{
    public string Key => "after_autobattler_level";

    public int Level { get; set; }
}
