using Skirmish.Framework.Conditions;

namespace Skirmish.Data.Settings;

/// <summary>Every condition of a list must hold.</summary>
public sealed class TutorialSettings
{
    public ICondition[] ShopButtonUnlockConditions { get; set => field = value ?? []; } = [];
    public ICondition[] GarageButtonUnlockConditions { get; set => field = value ?? []; } = [];
    public ICondition[] PlayButtonTutorialEnableConditions { get; set => field = value ?? []; } = [];
    public ICondition[] ShopTutorialEnableConditions { get; set => field = value ?? []; } = [];
    public ICondition[] QuestTutorialEnableConditions { get; set => field = value ?? []; } = [];

    /// <summary>How many level chests the tutorial makes the player open.</summary>
    public int ForceLevelChestTutorialAmount { get; set; }

    /// <summary>
    /// The last level before which the play button leads to an unopened level chest. Null stands for the level of the last chest.
    /// </summary>
    public int? LastLevelChestTutorialLevel { get; set; }

    public bool IsAutoAssignEmptyUnits { get; set; }
}
