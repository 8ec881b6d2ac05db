/*
 * Names the three ways in which a stage can end.
 */
namespace Skirmish.Events.Race.Stages;

public enum RaceEventResultType { Win, TimeOver, BotsWin }
