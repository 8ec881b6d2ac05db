namespace Skirmish.LiveOps.Activities.Conditions;

/// <summary>Marks a condition whose result can change when the player record changes.</summary>
public interface IUserConditionUpdater;

/// <summary>Marks a condition whose result can change with time alone.</summary>
public interface ITimeConditionUpdater;
