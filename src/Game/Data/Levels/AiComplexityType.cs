/*
 * Names the AI difficulties that levels and the adaptive configuration refer to.
 */
namespace Skirmish.Data.Levels;

public enum AiComplexityType { Easy, Normal, Hard }
