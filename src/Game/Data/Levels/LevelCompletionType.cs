/*
 * Lists how a level attempt can end; an unset value reads as Win, not Unknown.
 */
namespace Skirmish.Data.Levels;

public enum LevelCompletionType { Win, Lose, Restart, LoseRestart, Unknown }
