namespace Skirmish.LiveOps.Activities;

/// <summary>Marks an activity that its feature starts; the condition updaters do not.</summary>
public interface IManualActivate;

/// <summary>Marks an activity that its feature ends; the condition updaters do not.</summary>
public interface IManualDeactivate;
