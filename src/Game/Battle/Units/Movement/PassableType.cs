/*
 * Separates ground from air movement; squads follow only leaders of the same type.
 */
namespace Skirmish.Battle.Units.Movement;

public enum PassableType { Ground, Air }
